import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { FormNumberField } from "../../../design-system/forms/FormNumberField.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { SortableFieldArray } from "../../../design-system/lists/SortableFieldArray.tsx";
import { PillTabs } from "../../../design-system/tabs/PillTabs.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { additionalCharge, chargesSchema, EMPTY_CHARGE, normalizeCharges } from "./checkoutSchemas.ts";
import { DRAG_START } from "./DRAG_START.ts";
import { PosSettingsForm } from "./PosSettingsForm.tsx";

const DEFAULTS: PosSettings = { roundingSettings: "always", defaultTaxRate: 0, additionalCharges: [] };

const FIELD_NAMES = {
  roundingSettings: "RoundingSettings",
  defaultTaxRate: "DefaultTaxRate",
  additionalCharges: "AdditionalCharges",
};

const ROUNDINGS = [
  { value: "never", i18nLabel: "Never" },
  { value: "always", i18nLabel: "Always" },
  { value: "onlyWhenPayByCash", i18nLabel: "OnlyWhenPayByCash" },
];

const VALUE_TYPES = [
  { id: "percentage", i18nLabel: "Percentage" },
  { id: "amount", i18nLabel: "Amount" },
] as const;

export const CheckoutChargesPage = settingsPage(ROUTES.SETTINGS_CHECKOUT_CHARGES, ChargesForm);

function ChargesForm() {
  const { t } = useTranslation();
  return (
    <PosSettingsForm
      href={ROUTES.SETTINGS_CHECKOUT_CHARGES}
      title={t("Charges")}
      defaults={DEFAULTS}
      prepare={normalizeCharges}
      schema={chargesSchema}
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
          <FormNumberField name="defaultTaxRate" i18nLabel="DefaultTaxRate" unit="percent" />
        </Stack>
      </Card>
      <AdditionalChargesCard />
    </PosSettingsForm>
  );
}

function AdditionalChargesCard() {
  const { t } = useTranslation();
  return (
    <Card header={t("AdditionalCharges")}>
      <SortableFieldArray
        fieldArrayName="additionalCharges"
        startAfter={DRAG_START}
        renderHeader={(index) => `${t("AdditionalCharge")} ${index + 1}`}
        renderFields={(index) => <AdditionalChargeFields index={index} />}
        getDefaultValue={() => ({ id: createRandomId(), ...EMPTY_CHARGE })}
      />
    </Card>
  );
}

function AdditionalChargeFields({ index }: { index: number }) {
  const { t } = useTranslation();
  const charge = `additionalCharges.${index}` as const;
  const { value, onChange } = useField<PosSettings, `${typeof charge}.valueType`>(`${charge}.valueType`);
  const { getValues, setValue } = useFormContext<PosSettings>();

  function chooseType(chosen: "percentage" | "amount") {
    // Out of sight, a wrong value would refuse the save without a field to mend.
    const hidden = chosen === "amount" ? "percentage" : "amount";
    if (!additionalCharge.shape[hidden].safeParse(getValues(`${charge}.${hidden}`)).success) {
      setValue(`${charge}.${hidden}`, 0, { shouldDirty: true, shouldValidate: true });
    }
    onChange(chosen);
  }

  return (
    <Stack>
      <FormTextField name={`${charge}.name`} label={t("Name")} />
      <ColumnLayout columns={2} minColumnWidth={220} style={{ alignItems: "center" }}>
        <PillTabs fullWidth items={VALUE_TYPES} selectedItem={value} onItemSelected={chooseType} />
        {value === "amount" ? (
          <FormNumberField key="amount" name={`${charge}.amount`} i18nLabel="Amount" unit="money" />
        ) : (
          <FormNumberField
            key="percentage"
            name={`${charge}.percentage`}
            i18nLabel="Percentage"
            unit="percent"
          />
        )}
      </ColumnLayout>
    </Stack>
  );
}
