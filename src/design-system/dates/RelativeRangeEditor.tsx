/*
 * Offers the relative presets as a list and, for the custom one, fields for an amount and a unit.
 * A named preset is resolved to a range in the current time zone, reported to the owner, and the
 * popover closes. Custom merely opens the fields; the range changes when they report an amount.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Item } from "react-stately/Item";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { Stack } from "../layout/Stack.tsx";
import { ListBox } from "../lists/ListBox.tsx";
import { AmountOfTime } from "./AmountOfTime.tsx";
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
  // Kept here because choosing custom reports nothing yet: the owner's presetKey still names the
  // earlier preset until an amount comes in. The value is read for this on the first render alone.
  const [isCustom, setCustom] = useState(value.presetKey === "custom");
  const { amount = 7, unit = "day" } = value;
  const selectedKey = isCustom ? "custom" : value.presetKey;

  // Looking the key up in the list narrows it to a known preset and ignores an empty selection.
  // Choosing the selected preset again also arrives here, so it is resolved anew and the popover
  // closes.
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
        allowDuplicateSelectionEvents
        selectedKeys={selectedKey ? [selectedKey] : []}
        onSelectionChange={(keys) => choose([...keys][0])}
      >
        {({ value: key, i18nLabel }) => <Item key={key}>{t(i18nLabel)}</Item>}
      </ListBox>
      {isCustom && (
        <AmountOfTime
          amount={amount}
          unit={unit}
          units={RELATIVE_RANGE_UNITS}
          onChange={(count, name) => onChange(customRelativeRange(count, name, timeZone))}
        />
      )}
    </Stack>
  );
}
