/*
 * Builds the page on which a branch sets the language, the location and the custom messages of its
 * WhatsApp templates. `settingsPage` ties the route to `WhatsappSettingsForm`, which loads the
 * record for the given branch and hands it, with its error and `refetch`, to `SettingsFormPage`.
 * On saving, the form gives back `changes`, and these go to `updateWhatsappSettings`. The fields
 * find their values by name, so a name must be a key of the settings record.
 */
import { useTranslation } from "react-i18next";
import type { WhatsappTemplateSettings } from "../../../../contracts/records/WhatsappTemplateSettings.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { PillTabs } from "../../../design-system/tabs/PillTabs.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { DEFAULT_WHATSAPP_SETTINGS, useWhatsappSettings } from "../../records/useWhatsappSettings.ts";
import { SettingsFormPage } from "../../widgets/SettingsFormPage.tsx";
import { type SettingsBodyProps, settingsPage } from "../../widgets/settingsPage.tsx";
import { WhatsappCustomMessagesCard } from "./WhatsappCustomMessagesCard.tsx";
import { whatsappSettingsSchema } from "./whatsappTexts.ts";

/**
 * The form function can be passed before it is declared because function declarations are hoisted.
 * `LANGUAGES` is not, but it is read only on rendering, when the module has long been evaluated.
 */
export const WhatsappSettingsPage = settingsPage(
  ROUTES.SETTINGS_COMMUNICATIONS_WHATSAPP,
  WhatsappSettingsForm,
);

function WhatsappSettingsForm({ branchId }: SettingsBodyProps) {
  const { t } = useTranslation();
  const { whatsappSettings, error, refetch, updateWhatsappSettings } = useWhatsappSettings({ branchId });
  return (
    <SettingsFormPage<WhatsappTemplateSettings>
      href={ROUTES.SETTINGS_COMMUNICATIONS_WHATSAPP}
      title={t("WhatsAppTemplate")}
      document={whatsappSettings}
      error={error}
      refetch={refetch}
      defaults={DEFAULT_WHATSAPP_SETTINGS}
      schema={whatsappSettingsSchema}
      fieldNames={{ language: "Language", branch_link: "BranchLocation" }}
      save={({ changes }) => updateWhatsappSettings(changes)}
    >
      <Card header={t("General")}>
        <Stack>
          <LanguageField />
          <FormTextField
            name="branch_link"
            label={t("BranchLocation")}
            placeholder="https://maps.example/your-branch"
            isMultiline
          />
        </Stack>
      </Card>
      <WhatsappCustomMessagesCard branchId={branchId} />
    </SettingsFormPage>
  );
}

/**
 * The ids are the stored values and must match the `language` enum of `whatsappSettingsSchema`, or
 * the form would not validate. `fillApprovedTemplate` takes the Chinese texts for whatever is not
 * "en", so a third language needs a change there too.
 */
const LANGUAGES = [
  { id: "en", i18nLabel: "English" },
  { id: "zh-CN", i18nLabel: "Chinese" },
] as const;

function LanguageField() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // The value comes from the surrounding form and not from props, so this field has to be rendered
  // inside `SettingsFormPage`.
  const { value, onChange } = useField<WhatsappTemplateSettings, "language">("language");
  return (
    <Stack $size="S_100" style={{ alignItems: "flex-start" }}>
      <Text>{t("Language")}:</Text>
      <PillTabs
        aria-label={t("Language")}
        items={LANGUAGES}
        selectedItem={value}
        onItemSelected={onChange}
        fullWidth={isSmallScreen}
      />
    </Stack>
  );
}
