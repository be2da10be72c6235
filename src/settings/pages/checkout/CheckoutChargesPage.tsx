/*
 * Builds the checkout page for rounding, the default tax rate and a sortable list of additional
 * charges. PosSettingsForm gets the defaults, the preparation, the schema and the field names; the
 * cards inside bind to its fields by name.
 */
import { useTranslation } from "react-i18next";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormNumberField } from "../../../design-system/forms/FormNumberField.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { SortableFieldArray } from "../../../design-system/lists/SortableFieldArray.tsx";
import { ChargeFields } from "../../widgets/ChargeFields.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { chargesSchema, EMPTY_CHARGE, normalizeCharges } from "./checkoutSchemas.ts";
import { DRAG_START } from "./DRAG_START.ts";
import { PosSettingsForm } from "./PosSettingsForm.tsx";

/**
 * The keys here are the fields this page edits, and FIELD_NAMES and the inputs below use the same
 * ones, so a new field has to be added in each place.
 */
const DEFAULTS: PosSettings = { roundingSettings: "always", defaultTaxRate: 0, additionalCharges: [] };

const FIELD_NAMES = {
  roundingSettings: "RoundingSettings",
  defaultTaxRate: "DefaultTaxRate",
  additionalCharges: "AdditionalCharges",
};

/**
 * The values are what the settings store; the labels are just translation keys.
 */
const ROUNDINGS = [
  { value: "never", i18nLabel: "Never" },
  { value: "always", i18nLabel: "Always" },
  { value: "onlyWhenPayByCash", i18nLabel: "OnlyWhenPayByCash" },
];

export const CheckoutChargesPage = settingsPage(ROUTES.SETTINGS_CHECKOUT_CHARGES, ChargesForm);

/**
 * `joins` identifies a charge by its id, not by its place in the list, which changes when charges
 * are sorted.
 */
function ChargesForm() {
  const { t } = useTranslation();
  return (
    <PosSettingsForm
      href={ROUTES.SETTINGS_CHECKOUT_CHARGES}
      title={t("Charges")}
      defaults={DEFAULTS}
      prepare={normalizeCharges}
      schema={chargesSchema}
      joins={{ additionalCharges: { idOf: ({ id }) => id } }}
      fieldNames={FIELD_NAMES}
    >
      <Card header={t("Rounding")}>
        <Stack>
          <FormSelect
            name="roundingSettings"
            i18nName="RoundingSettings"
            label={t("RoundingSettings")}
            items={ROUNDINGS}
          />
          <FormNumberField name="defaultTaxRate" i18nLabel="DefaultTaxRate" unit="percent" isRequired />
        </Stack>
      </Card>
      <AdditionalChargesCard />
    </PosSettingsForm>
  );
}

function AdditionalChargesCard() {
  const { t } = useTranslation();
  // Positions count from 0 in the form and from 1 in the header: the first charge is edited under
  // additionalCharges.0 and headed with 1. The default is a function so that each added charge
  // gets a random id of its own; a shared object would give them all the same one.
  return (
    <Card header={t("AdditionalCharges")}>
      <SortableFieldArray
        fieldArrayName="additionalCharges"
        startAfter={DRAG_START}
        renderHeader={(index) => `${t("AdditionalCharge")} ${index + 1}`}
        renderFields={(index) => <ChargeFields name={`additionalCharges.${index}`} />}
        getDefaultValue={() => ({ id: createRandomId(), ...EMPTY_CHARGE })}
      />
    </Card>
  );
}
