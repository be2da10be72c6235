/*
 * Defines the two settings pages for long texts, the booking policy and the data privacy policy,
 * through one shared form. Each page supplies its policy constants, address and form name, and the
 * form reads and saves the text through the policy hook.
 */
import { useTranslation } from "react-i18next";
import type { LongText } from "../../../../contracts/records/LongText.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { FormRichText } from "../../../design-system/forms/FormRichText.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { settingsPage } from "../../../settings/widgets/settingsPage.tsx";
import { BOOKING_POLICY, DATA_PRIVACY, type Policy, policySchema } from "../../records/POLICIES.ts";
import { usePolicySettings } from "../../records/usePolicySettings.ts";
import { WebsiteFormPage } from "./WebsiteFormPage.tsx";

/**
 * The wrapped component is an inline function, so PolicyForm and its hooks run only when the page
 * renders it.
 */
export const WebsiteBookingPolicyPage = settingsPage(ROUTES.SETTINGS_WEBSITE_BOOKING_POLICY, () => (
  <PolicyForm
    {...BOOKING_POLICY}
    href={ROUTES.SETTINGS_WEBSITE_BOOKING_POLICY}
    i18nFormName="BookingPolicy"
    hidesLink
  />
));
export const WebsiteDataPrivacyPage = settingsPage(ROUTES.SETTINGS_WEBSITE_DATA_PRIVACY, () => (
  <PolicyForm {...DATA_PRIVACY} href={ROUTES.SETTINGS_WEBSITE_DATA_PRIVACY} i18nFormName="Policy" />
));

/**
 * The form name is limited to these two text keys, while the title and description come with the
 * policy.
 */
type PolicyFormProps = Policy & {
  href: ROUTES;
  i18nFormName: "BookingPolicy" | "Policy";
  hidesLink?: boolean;
};

/**
 * Unlike the pages for client settings, this one saves all values and not just the changes, since
 * the record is a single text that is replaced as a whole.
 */
function PolicyForm({ href, policy, i18nTitle, i18nDescription, i18nFormName, hidesLink }: PolicyFormProps) {
  const { t } = useTranslation();
  const { policySettings, error, refetch, updatePolicySettings } = usePolicySettings({ policy });
  return (
    <WebsiteFormPage<LongText>
      href={href}
      title={t(i18nTitle)}
      formName={t(i18nFormName)}
      crumb={t(i18nTitle)}
      hidesLink={hidesLink}
      document={policySettings}
      error={error}
      refetch={refetch}
      schema={policySchema}
      save={({ values }) => updatePolicySettings(values)}
    >
      <Text>{t(i18nDescription)}</Text>
      <FormRichText name="text" placeholder={t(i18nTitle)} />
    </WebsiteFormPage>
  );
}
