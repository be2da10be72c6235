/*
 * Warns that nothing can be edited, with a text of its own for a demo, and draws nothing when
 * canEdit is true, even if isDemoDisabled is set.
 */
import { useTranslation } from "react-i18next";
import { Toast } from "./Toast.tsx";

export type NoEditWarningBannerProps = {
  /** In a demo nobody can change anything. */
  isDemoDisabled?: boolean;
  canEdit: boolean;
};

export function NoEditWarningBanner({ isDemoDisabled, canEdit }: NoEditWarningBannerProps) {
  const { t } = useTranslation();
  if (canEdit) return null;
  return (
    <Toast toastId="" variant="banner" color="warning" hideClose>
      {isDemoDisabled ? t("DemoModeWarningBanner") : t("NoEditWarningBanner")}
    </Toast>
  );
}
