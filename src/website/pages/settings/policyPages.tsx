// The two texts that customers agree to: one editor, described twice.
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import { LONG_TEXT_PURPOSE, type LongText } from "../../../../contracts/records/LongText.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { FormRichText } from "../../../design-system/forms/FormRichText.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { settingsPage } from "../../../settings/widgets/settingsPage.tsx";
import { usePolicySettings } from "../../records/usePolicySettings.ts";
import { WebsiteFormPage } from "./WebsiteFormPage.tsx";

const policySchema = z.looseObject({ text: z.optional(z.string()) });

const BOOKING_POLICY = {
  href: ROUTES.SETTINGS_WEBSITE_BOOKING_POLICY,
  policy: LONG_TEXT_PURPOSE.orvellaClientBookingPolicy,
  i18nTitle: "BookingPolicy",
  i18nDescription: "BookingPolicyDesc",
  i18nFormName: "BookingPolicy",
  hidesLink: true,
} as const;

const DATA_PRIVACY = {
  href: ROUTES.SETTINGS_WEBSITE_DATA_PRIVACY,
  policy: LONG_TEXT_PURPOSE.orvellaClientPrivacyNotice,
  i18nTitle: "DataPrivacy",
  i18nDescription: "DataPrivacyDesc",
  i18nFormName: "Policy",
  hidesLink: false,
} as const;

export const WebsiteBookingPolicyPage = settingsPage(BOOKING_POLICY.href, () => (
  <PolicyForm {...BOOKING_POLICY} />
));
export const WebsiteDataPrivacyPage = settingsPage(DATA_PRIVACY.href, () => <PolicyForm {...DATA_PRIVACY} />);

type PolicyFormProps = typeof BOOKING_POLICY | typeof DATA_PRIVACY;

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
