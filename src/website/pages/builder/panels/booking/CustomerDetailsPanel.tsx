import { useTranslation } from "react-i18next";
import { FormCheckbox } from "../../../../../design-system/forms/FormCheckbox.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../../../design-system/typography/SectionHeader.tsx";

/** These flags are older than the list of fields on the booking experience page, and the site may still read them. */
export function CustomerDetailsPanel() {
  const { t } = useTranslation();
  return (
    <Stack>
      <SectionHeader $preset="h5" description={t("CompCustInfoDesc")}>
        {t("CompCustInfo")}
      </SectionHeader>
      <FormCheckbox name="websiteClientSettings.bf_cPhone">{t("CustomerPhoneNumber")}</FormCheckbox>
      <FormCheckbox name="websiteClientSettings.bf_cName">{t("CustomerName")}</FormCheckbox>
      <FormCheckbox name="websiteClientSettings.bf_cEmail">{t("CustomerEmail")}</FormCheckbox>
    </Stack>
  );
}
