import { useTranslation } from "react-i18next";
import { Stack } from "../layout/Stack.tsx";
import { NumberField } from "../numbers/NumberField.tsx";
import { Select } from "../selects/Select.tsx";

export type AmountOfTimeProps<Unit extends string> = {
  amount: number;
  unit: Unit;
  units: readonly { value: Unit; i18nLabel: string }[];
  onChange: (amount: number, unit: Unit) => void;
};

/** With more digits, dates would take seconds to work out. */
const MOST = 9999;

/** A whole number of days, hours or another unit. */
export function AmountOfTime<Unit extends string>(props: AmountOfTimeProps<Unit>) {
  const { amount, unit, units, onChange } = props;
  const { t } = useTranslation();
  return (
    <Stack $direction="horizontal" $size="S_100">
      <NumberField
        $size="medium"
        label={t("Duration")}
        placeholder="1"
        minValue={1}
        maxValue={MOST}
        formatOptions={{ maximumFractionDigits: 0 }}
        value={amount}
        // The field rounds only when it is left, and dates cannot be moved by half a day.
        onChange={(next) => onChange(Math.round(next), unit)}
      />
      <Select
        variant="small"
        label={t("UnitOfTime")}
        items={units}
        selectedKey={unit}
        onSelectionChange={(next) => onChange(amount, next)}
      />
    </Stack>
  );
}
