/*
 * Shows the bar above the builder. Page and preview mode are read from the shared store and
 * changed through its actions, while the link dialog is opened and closed by state kept here. In
 * preview mode the page menu disappears, and the other two buttons stay.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../../design-system/buttons/SolidButton.tsx";
import { loadDialog } from "../../../../design-system/overlays/loadDialog.tsx";
import { MenuButton } from "../../../../design-system/popovers/MenuButton.tsx";
import { PAGE_TYPE } from "../pageConfig.ts";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "../state/MiniprogramCustomisationContext.ts";
import styles from "./controls.module.css";

/**
 * Wrapped once at module level, so that the dialog remains the same component across renders.
 */
const LinkDialog = loadDialog(
  async () =>
    (await import("../../../widgets/link/CustomerBookingWebsiteDialog.tsx")).CustomerBookingWebsiteDialog,
);

/** What the menu and its button call each page. */
const PAGES = {
  landing: ["LandingPage", "Landing"],
  "payment-details": ["PaymentDetailsPage", "Payment"],
  completed: ["BookingCompletionPage", "Completion"],
  "v3-payment-details": ["V3PaymentDetailsPage", "V3Payment"],
  "v3-completed": ["V3BookingCompletionPage", "V3Completion"],
} as const satisfies Record<PAGE_TYPE, [string, string]>;

/** Chooses the page, switches to the live preview, and hands out the link to the booking site. */
export function TopControlPanel() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Only the actions are taken from this snapshot. The two values below go through the hook,
  // because the bar must be drawn again when they change.
  const { onPageTypeChanged, setIsPreviewMode } = useMiniprogramCustomisationContext().store.getState();
  // Picks the short second name in `PAGES` for the menu's button. The entries of the menu use the
  // longer first one.
  const pageType = useMiniprogramStore((state) => state.pageType);
  const isPreviewMode = useMiniprogramStore((state) => state.isPreviewMode);
  // The dialog is mounted only while this is true, so each opening starts with fresh state. The
  // dialog gets the setter and can close itself with it.
  const [isLinkOpen, setLinkOpen] = useState(false);
  // Names where a press leads, not the present mode: during the preview the button offers the
  // customisation.
  const toggle = isPreviewMode
    ? ({ iconName: "edit", name: t("Customisation") } as const)
    : ({ iconName: "eye", name: t("Preview") } as const);
  // Also given as the `aria-label`, because on small screens the button shows its icon alone and
  // would otherwise have no name.
  const linkName = t("CustomerBookingWebsite");
  return (
    <div className={styles.bar}>
      {!isPreviewMode && (
        <MenuButton
          $size="small"
          iconName="chevronDown"
          minWidth={200}
          placement="bottom start"
          style={{ maxWidth: 180 }}
          items={Object.values(PAGE_TYPE).map((id) => ({
            id,
            label: t(PAGES[id][0]),
            // Each entry closes over its own id, which is the value that the store expects, such
            // as "completed".
            onClick: () => onPageTypeChanged(id),
          }))}
        >
          {t(PAGES[pageType][1])}
        </MenuButton>
      )}
      <div className={styles.barEnd}>
        <Button
          $size="small"
          iconName={toggle.iconName}
          aria-label={toggle.name}
          onPress={() => setIsPreviewMode(!isPreviewMode)}
        >
          {!isSmallScreen && toggle.name}
        </Button>
        <SolidButton
          $size="small"
          $color="brand"
          iconName="link"
          aria-label={linkName}
          onPress={() => setLinkOpen(true)}
        >
          {!isSmallScreen && linkName}
        </SolidButton>
      </div>
      {isLinkOpen && <LinkDialog isOpen setOpen={setLinkOpen} />}
    </div>
  );
}
