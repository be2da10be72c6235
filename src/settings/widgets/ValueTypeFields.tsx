import { useFormContext } from "react-hook-form";
import { ColumnLayout } from "../../design-system/display/layouts/ColumnLayout.tsx";
import { FormNumberField } from "../../design-system/forms/FormNumberField.tsx";
import { useField } from "../../design-system/forms/useField.ts";
import { PillTabs } from "../../design-system/tabs/PillTabs.tsx";
import type { TabItem } from "../../design-system/tabs/TabItem.ts";

export interface ValueTypeFieldsProps {
  /** "percentage", and whatever means an amount. */
  types: readonly TabItem[];
  /** Where the form around it holds the type and the two numbers. */
  typeName: string;
  percentageName: string;
  amountName: string;
  "aria-label"?: string;
}

/** A percentage or an amount. Both numbers are kept; the type says which one counts. */
export function ValueTypeFields({
  types,
  typeName,
  percentageName,
  amountName,
  ...bar
}: ValueTypeFieldsProps) {
  const { value, onChange } = useField<Record<string, string | undefined>>(typeName);
  const { getValues, setValue } = useFormContext();

  function chooseType(chosen: string) {
    // Out of sight, a wrong number would refuse the save without a field to mend.
    const [hidden, most] = chosen === "percentage" ? [amountName, Infinity] : [percentageName, 100];
    const number: unknown = getValues(hidden) === undefined ? 0 : getValues(hidden);
    const isRight = typeof number === "number" && number >= 0 && number <= most;
    if (!isRight) setValue(hidden, 0, { shouldDirty: true, shouldValidate: true });
    onChange(chosen);
  }

  return (
    <ColumnLayout columns={2} minColumnWidth={220} style={{ alignItems: "center" }}>
      <PillTabs {...bar} fullWidth items={types} selectedItem={value} onItemSelected={chooseType} />
      {value === "percentage" ? (
        <FormNumberField key="percentage" name={percentageName} i18nLabel="Percentage" unit="percent" />
      ) : (
        <FormNumberField key="amount" name={amountName} i18nLabel="Amount" unit="money" />
      )}
    </ColumnLayout>
  );
}
