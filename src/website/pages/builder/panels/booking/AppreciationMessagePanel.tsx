/*
 * Offers the thank-you text as a row whose button makes its id the active dialog.
 */
import { useTranslation } from "react-i18next";
import { DialogRow } from "./DialogRow.tsx";

export function AppreciationMessagePanel() {
  const { t } = useTranslation();
  return (
    <DialogRow
      title={t("AppreciationMessage")}
      description={t("AppreciationMessageDesc")}
      modalId="appreciationMessage"
    />
  );
}
