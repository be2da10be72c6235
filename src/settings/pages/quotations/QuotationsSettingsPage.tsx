/*
 * Lets a branch set the default notes and terms of its quotations. `settingsPage` supplies the
 * branch id, `useQuotationsSettings` reads and writes the record, and `SettingsFormPage` holds the
 * edits in between and hands back `changes` on saving. The card has no props of its own; its
 * fields are tied to the record by their names.
 */
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import {
  QUOTATION_DEFAULTS,
  type QuotationSettings,
  useQuotationsSettings,
} from "../../records/useQuotationsSettings.ts";
import { SettingsFormPage } from "../../widgets/SettingsFormPage.tsx";
import { type SettingsBodyProps, settingsPage } from "../../widgets/settingsPage.tsx";

/**
 * Both texts may be missing or empty. A loose object lets further keys of the record pass through,
 * where a plain one would drop them.
 */
const quotationsSchema = z.looseObject({
  defaultNote: z.optional(z.string()),
  defaultTermsConditions: z.optional(z.string()),
});

export const QuotationsSettingsPage = settingsPage(ROUTES.SETTINGS_QUOTATIONS, QuotationsSettingsForm);

function QuotationsSettingsForm({ branchId }: SettingsBodyProps) {
  const { t } = useTranslation();
  const { quotationsSettings, error, refetch, updateQuotationsSettings } = useQuotationsSettings({
    branchId,
  });
  return (
    <SettingsFormPage<QuotationSettings>
      href={ROUTES.SETTINGS_QUOTATIONS}
      title={t("Quotations")}
      crumb={t("Quotations")}
      formName={t("QuotationsSettings")}
      document={quotationsSettings}
      error={error}
      refetch={refetch}
      defaults={QUOTATION_DEFAULTS}
      schema={quotationsSchema}
      save={({ changes }) => updateQuotationsSettings(changes)}
    >
      <QuotationDefaultValuesCard />
    </SettingsFormPage>
  );
}

/**
 * The names must equal keys of `QuotationSettings`; a misspelt one would leave its field without
 * the stored value.
 */
function QuotationDefaultValuesCard() {
  const { t } = useTranslation();
  return (
    <Card header={t("DefaultValues")}>
      <Stack>
        <FormTextField name="defaultNote" label={t("DefaultNotes")} optional isMultiline />
        <FormTextField name="defaultTermsConditions" label={t("DefaultTnC")} optional isMultiline />
      </Stack>
    </Card>
  );
}
