/*
 * Offers durations as radio buttons, with an amount and a unit to type once Custom is selected.
 * The value belongs to the caller; the one thing kept here is whether Custom is open, which the
 * value alone cannot tell.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useLocalePreferences } from "../../core/preferences/useLocalePreferences.ts";
import { formatDurationText, isSpecialDuration, SPECIAL_DURATION } from "../../core/time/durations.ts";
import { RadioGroup } from "../choices/RadioGroup.tsx";
import { Stack } from "../layout/Stack.tsx";
import { AmountOfTime } from "./AmountOfTime.tsx";
import { DURATION_UNITS, readLargestPart, writePart } from "./durationParts.ts";

export type DurationOptionsProps = {
  /** An ISO 8601 duration, or one of the special ones. */
  value: string | null | undefined;
  onChange: (duration: string) => void;
  /** The durations that are offered. */
  items: readonly string[];
  hideNoneOption?: boolean | undefined;
  hideCustomOption?: boolean | undefined;
  /** What stands in place of "None". */
  i18n?: { none?: string } | undefined;
};

const { NEVER, CUSTOM } = SPECIAL_DURATION;
const UNITS = DURATION_UNITS.map((value) => ({ value, i18nLabel: value }));

export function DurationOptions(props: DurationOptionsProps) {
  const { value, onChange, items, hideNoneOption, hideCustomOption, i18n } = props;
  const { t } = useTranslation();
  const { locale } = useLocalePreferences();
  const offered = [...(hideNoneOption ? [] : [NEVER]), ...items, ...(hideCustomOption ? [] : [CUSTOM])];
  // Decided once, on mounting. With PT30M and PT1H offered, PT1H30M starts as typed, while PT30M
  // or a missing value does not.
  const [isTyped, setTyped] = useState(
    Boolean(value) && !isSpecialDuration(value) && !offered.includes(value ?? ""),
  );
  const selected = isTyped ? CUSTOM : value;
  // With several parts the field starts from the largest: PT1H30M gives 1 hour.
  const part = readLargestPart(value);

  // Custom is not a duration to store, so it just opens the amount. From PT30M the value stays as
  // it is and the field starts at 30 minutes. Another choice closes the amount and is reported.
  function choose(duration: string) {
    setTyped(duration === CUSTOM);
    if (duration !== CUSTOM) onChange(duration);
  }

  return (
    <Stack $size="S_200">
      <RadioGroup
        aria-label={t("Duration")}
        items={offered.map((duration) => ({
          value: duration,
          label: formatDurationText({ duration, t, locale, i18n }),
        }))}
        value={selected ?? null}
        onChange={choose}
      />
      {selected === CUSTOM && (
        <AmountOfTime
          {...part}
          units={UNITS}
          onChange={(amount, unit) => onChange(writePart({ amount, unit }))}
        />
      )}
    </Stack>
  );
}
