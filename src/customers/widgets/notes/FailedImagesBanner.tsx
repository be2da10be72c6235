/*
 * Warns that pictures were not stored; the alert role has screen readers announce it, and with no
 * close button it stays until the caller stops drawing it.
 */
import { useTranslation } from "react-i18next";
import { Toast } from "../../../design-system/toasts/Toast.tsx";

/** Beside the pictures that a saved note still lacks. */
export function FailedImagesBanner() {
  const { t } = useTranslation();
  return (
    <div role="alert">
      <Toast
        toastId="failed-images"
        variant="banner"
        hideClose
        size="small"
        color="warning"
        iconName="error"
        title={t("PicturesNotStored")}
      >
        {t("PicturesNotStoredDesc")}
      </Toast>
    </div>
  );
}
