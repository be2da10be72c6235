/*
 * Shows a banner that names the branch being edited and offers a select with the session's
 * branches. Choosing another branch navigates to the same settings route filled with its id; the
 * address thus decides which branch is shown, and no state is kept here. While the form has
 * unsaved changes the select is locked and a hint says why.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { fillBranch } from "../../core/addresses/branchSettingsLinks.ts";
import type { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { Select } from "../../design-system/selects/Select.tsx";
import { Toast } from "../../design-system/toasts/Toast.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./BranchSettingsBanner.module.css";

export interface BranchSettingsBannerProps {
  /** The page's route, which has a place for the branch. */
  href: ROUTES;
  branchId: string;
  isFormDirty?: boolean;
}

/** Says whose settings these are, and leads to those of another branch. The shell's own branch stays. */
export function BranchSettingsBanner({ href, branchId, isFormDirty = false }: BranchSettingsBannerProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Before the branches are known the list is empty; a missing id or name becomes an empty text.
  const items = (useAppContext().branches ?? []).map((branch) => ({
    value: branch.branchId ?? "",
    label: branch.name ?? "",
  }));
  // A dash stands in for a branch that is not in the list, for instance while the list is still
  // empty.
  const branchName = items.find(({ value }) => value === branchId)?.label ?? "-";

  function open(chosen: string) {
    // Choosing the branch that is already open, or an empty value, leads nowhere.
    if (chosen && chosen !== branchId) void navigate(fillBranch(href, chosen));
  }

  return (
    <Toast
      toastId="branch-settings"
      variant="banner"
      color="brand"
      iconName="info"
      hideClose
      style={{ alignItems: "center" }}
    >
      <div className={styles.banner}>
        <div>
          <Text>{t("YouAreViewingBranchSettingss", { branchName })}</Text>
          {isFormDirty && <Text $preset="subtitle">{t("SaveChangesBeforeSwitchingBranches")}</Text>}
        </div>
        <div className={styles.branches}>
          <Select
            variant="small"
            aria-label={t("Branch")}
            items={items}
            selectedKey={branchId}
            onSelectionChange={open}
            isDisabled={isFormDirty}
            popoverWidth={300}
          />
        </div>
      </div>
    </Toast>
  );
}
