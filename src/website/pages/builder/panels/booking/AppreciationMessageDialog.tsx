/*
 * Edits the thank-you text in a dialog, as a field of the builder's form. Closing the dialog
 * leaves the text in that form, to be stored by the builder's own save, while Cancel takes it
 * back.
 */
import { useTranslation } from "react-i18next";
import { FormRichText } from "../../../../../design-system/forms/FormRichText.tsx";
import { Text } from "../../../../../design-system/typography/Text.tsx";
import { FormPartDialog } from "../FormPartDialog.tsx";
import type { BuilderDialogProps } from "../MiniprogramModalHost.tsx";

export function AppreciationMessageDialog(dialog: BuilderDialogProps) {
  const { t } = useTranslation();
  return (
    <FormPartDialog {...dialog} i18nTitle="AppreciationMessage">
      <Text>{t("AppreciationMessageDesc")}</Text>
      <FormRichText name="websiteClientSettings.msg_confirmed" placeholder={t("AppreciationMessage")} />
    </FormPartDialog>
  );
}
