import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Item } from "react-stately/Item";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { Stack } from "../layout/Stack.tsx";
import { ListBox } from "../lists/ListBox.tsx";
import { NumberField } from "../numbers/NumberField.tsx";
import { Select } from "../selects/Select.tsx";
import {
  customRelativeRange,
  type DateRangeValue,
  RELATIVE_RANGE_PRESETS,
  RELATIVE_RANGE_UNITS,
  resolveRelativeRange,
} from "./DateRangeValue.ts";

export type RelativeRangeEditorProps = {
  value: DateRangeValue;
  onChange: (value: DateRangeValue) => void;
  /** Called when a preset is chosen. */
  close: () => void;
};

/** Chooses a preset, or an amount of days, weeks, months or years back. */
export function RelativeRangeEditor({ value, onChange, close }: RelativeRangeEditorProps) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const [isCustom, setCustom] = useState(value.presetKey === "custom");
  const { amount = 7, unit = "day" } = value;
  const selectedKey = isCustom ? "custom" : value.presetKey;

  function choose(key: unknown) {
    const preset = RELATIVE_RANGE_PRESETS.find((candidate) => candidate.value === key)?.value;
    if (preset === undefined) return;
    setCustom(preset === "custom");
    if (preset === "custom") return;
    onChange(resolveRelativeRange(preset, timeZone));
    close();
  }

  return (
    <Stack $size="S_200">
      <ListBox
        aria-label={t("RelativeRange")}
        items={RELATIVE_RANGE_PRESETS}
        selectionMode="single"
        disallowEmptySelection
        selectedKeys={selectedKey ? [selectedKey] : []}
        onSelectionChange={(keys) => choose([...keys][0])}
      >
        {({ value: key, i18nLabel }) => <Item key={key}>{t(i18nLabel)}</Item>}
      </ListBox>
      {isCustom && (
        <Stack $direction="horizontal" $size="S_100">
          <NumberField
            $size="medium"
            label={t("Duration")}
            minValue={1}
            formatOptions={{ maximumFractionDigits: 0 }}
            value={amount}
            onChange={(count) => onChange(customRelativeRange(count, unit, timeZone))}
          />
          <Select
            variant="small"
            label={t("UnitOfTime")}
            items={RELATIVE_RANGE_UNITS}
            selectedKey={unit}
            onSelectionChange={(name) => onChange(customRelativeRange(amount, name, timeZone))}
          />
        </Stack>
      )}
    </Stack>
  );
}
