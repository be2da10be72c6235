/*
 * Draws a row of shortcuts, leaving out those the current person may not open. The list is fixed;
 * permissions filter it at each render, and the branch id is filled into the addresses as the
 * links are drawn.
 */
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { fillBranch } from "../../../core/addresses/branchSettingsLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanOpen } from "../../../core/permissions/useCanOpen.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import styles from "./QuickActionsRow.module.css";

interface QuickAction {
  icon: IconName;
  /**
   * Also the React key of the link, so no two actions may share one.
   */
  labelKey: string;
  /** One with a place for a branch opens the current one's page. */
  href: ROUTES;
  /**
   * More than decoration: "plus" marks an action that adds something, and the permission asked for
   * depends on it.
   */
  badgeIcon?: IconName;
}

/**
 * Drawn in this order.
 */
const QUICK_ACTIONS: readonly QuickAction[] = [
  { icon: "customer", labelKey: "Customer", href: ROUTES.CUSTOMER_CREATE, badgeIcon: "plus" },
  { icon: "calendar", labelKey: "Booking", href: ROUTES.APPOINTMENTS_CREATE, badgeIcon: "plus" },
  { icon: "checkout", labelKey: "Checkout", href: ROUTES.CHECKOUT_MENU, badgeIcon: "plus" },
  { icon: "settings", labelKey: "Settings", href: ROUTES.ALL_SETTINGS },
  { icon: "sales", labelKey: "ZReport", href: ROUTES.REPORTS_DAY, badgeIcon: "report" },
  { icon: "time", labelKey: "Hours", href: ROUTES.SETTINGS_BRANCH_DETAILS, badgeIcon: "edit" },
  { icon: "payments", labelKey: "Payments", href: ROUTES.PAYMENTS },
  {
    icon: "branch",
    labelKey: "Miniprogram",
    href: ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION,
    badgeIcon: "edit",
  },
];

export function QuickActionsRow() {
  const { t } = useTranslation();
  // Falls back to a string while there is no current branch, since fillBranch is called for every
  // link.
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const canOpen = useCanOpen();
  // Customer has a plus, so it needs the right to "add". Hours has an "edit" badge and Settings
  // none, so both ask for "see". Changing a badge to or from "plus" therefore changes who gets the
  // shortcut.
  const open = QUICK_ACTIONS.filter(({ href, badgeIcon }) =>
    canOpen(href, badgeIcon === "plus" ? "add" : "see"),
  );
  return (
    <div className={styles.row}>
      {open.map(({ icon, labelKey, href, badgeIcon }) => (
        <Link key={labelKey} to={fillBranch(href, branchId)} draggable={false} className={styles.tile}>
          <span className={styles.disc}>
            <Icon iconName={icon} color="brand" />
            {badgeIcon && (
              <span className={styles.badge}>
                <Icon iconName={badgeIcon} size="xxsmall" />
              </span>
            )}
          </span>
          {t(labelKey)}
        </Link>
      ))}
    </div>
  );
}
