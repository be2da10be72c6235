/*
 * A field button that shows the chosen range as text and opens a popover with two tabs above the
 * editor for the current range type. The range belongs to the owner: button text, tabs and editors
 * all read `value`, and every change goes up through onChange, so nothing on screen moves until
 * the owner passes the new value back. The one state kept here is whether the popover is open. A
 * tab change runs through switchRangeType, which needs the time zone to find where a day begins.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { FieldButton } from "../fields/FieldButton.tsx";
import type { FieldSize } from "../fields/FieldSize.ts";
import { Stack } from "../layout/Stack.tsx";
import { ResponsivePopover } from "../popovers/ResponsivePopover.tsx";
import { Tabs } from "../tabs/Tabs.tsx";
import { AbsoluteRangeEditor } from "./AbsoluteRangeEditor.tsx";
import { type DateRangeValue, RELATIVE_RANGE_PRESETS, RELATIVE_RANGE_UNITS } from "./DateRangeValue.ts";
import { RelativeRangeEditor } from "./RelativeRangeEditor.tsx";
import { switchRangeType } from "./switchRangeType.ts";

export type RelativeDateRangePickerProps = {
  value: DateRangeValue;
  onChange: (value: DateRangeValue) => void;
  size?: FieldSize;
};

const TYPES = [
  { id: "absolute", i18nLabel: "AbsoluteRange" },
  { id: "relative", i18nLabel: "RelativeRange" },
] as const;

/** The days of a report: from a calendar, or by their distance from today. */
export function RelativeDateRangePicker({ value, onChange, size = "large" }: RelativeDateRangePickerProps) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const text = useRangeText(value);
  const [isOpen, setOpen] = useState(false);
  return (
    <ResponsivePopover
      trigger={
        <FieldButton
          label={t("SelectDateRange")}
          $size={size}
          fullWidth={false}
          buttonStyle={{ minWidth: 200 }}
        >
          {text}
        </FieldButton>
      }
      isOpen={isOpen}
      setOpen={setOpen}
      width={334}
      placement="bottom start"
    >
      <Stack $size="S_200">
        <Tabs
          variant="pill"
          size="medium"
          fullWidth
          items={TYPES}
          selectedItem={value.type}
          onItemSelected={(type) => onChange(switchRangeType(value, type, timeZone))}
        />
        {value.type === "absolute" ? (
          <AbsoluteRangeEditor value={value} onChange={onChange} />
        ) : (
          <RelativeRangeEditor value={value} onChange={onChange} close={() => setOpen(false)} />
        )}
      </Stack>
    </ResponsivePopover>
  );
}

function useRangeText({ type, presetKey, amount, unit, start, end }: DateRangeValue): string {
  const { t } = useTranslation();
  const { formatZonedDateTime } = useTimeZone();
  if (type === "absolute") {
    const days = [start, end].map((date) => formatZonedDateTime({ date, format: DATE_FORMAT.LEGACY_DATE }));
    // The set drops a repeated day, so a range that starts and ends on the same day reads as one
    // date, not as that date twice.
    return [...new Set(days)].join(" - ");
  }
  const preset = RELATIVE_RANGE_PRESETS.find(({ value }) => value === presetKey);
  const count = RELATIVE_RANGE_UNITS.find(({ value }) => value === unit);
  // An amount of 0 or a unit missing from the list falls through to the plain label below. With 3
  // and a known unit, the text is the word for "Last", then 3, then the unit's label, which gets
  // the count to choose its plural form.
  if (presetKey === "custom" && amount && count) {
    return `${t("Last")} ${amount} ${t(count.i18nLabel, { count: amount })}`;
  }
  // A preset key that is missing or not in the list reads as "Custom".
  return t(preset?.i18nLabel ?? "Custom");
}
