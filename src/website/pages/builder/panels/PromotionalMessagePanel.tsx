/*
 * Edits the promotional message as a field of the surrounding form, without state of its own.
 */
import { useTranslation } from "react-i18next";
import { FormRichText } from "../../../../design-system/forms/FormRichText.tsx";

export function PromotionalMessagePanel() {
  const { t } = useTranslation();
  return <FormRichText name="websiteClientSettings.msg_promotion" label={t("PromotionalMessage")} />;
}
