/*
 * Shows a duration on a field button and opens the options in a popover. The stored value is
 * checked first, and the button's text and the options both get the checked one. Changes go
 * straight from the options to the caller's `onChange`, so the button follows when the caller
 * passes the new value back.
 */
import { useTranslation } from "react-i18next";
import { useLocalePreferences } from "../../core/preferences/useLocalePreferences.ts";
import { formatDurationText, isSpecialDuration, readDuration } from "../../core/time/durations.ts";
import { loadOnDemand } from "../behaviour/loadOnDemand.tsx";
import { FieldButton, type FieldButtonProps } from "../fields/FieldButton.tsx";
import { PartNotLoaded } from "../loader/PartNotLoaded.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";
import { PopoverCard } from "../popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../popovers/PopoverTrigger.tsx";
import { OVERLAY_Z_INDEX } from "../tokens/OVERLAY_Z_INDEX.ts";
import type { DurationOptionsProps } from "./DurationOptions.tsx";

export type DurationPickerProps = DurationOptionsProps &
  Pick<
    FieldButtonProps,
    "placeholder" | "label" | "optional" | "description" | "isInvalid" | "errorMessage" | "hotspot"
  >;

/**
 * Loaded by a dynamic import, with a skeleton in its place until then. Importing the component
 * statically here would undo the split; the import of its props above is a type and leaves no code
 * behind.
 */
const DurationOptions = loadOnDemand(async () => (await import("./DurationOptions.tsx")).DurationOptions, {
  fallback: <Skeleton skeletonMinHeight={200} />,
  Failure: PartNotLoaded,
});

/** A length of time, from a list or typed. */
export function DurationPicker(props: DurationPickerProps) {
  const { value: stored, onChange, items, hideNoneOption, hideCustomOption, i18n, ...field } = props;
  // A stored "60" is neither a special duration nor readable, so it counts as no value. Passed on,
  // it would be taken for a typed duration and open Custom.
  const value = isSpecialDuration(stored) || readDuration(stored) ? stored : undefined;
  const { t } = useTranslation();
  const { locale } = useLocalePreferences();
  return (
    <PopoverTrigger
      trigger={
        <FieldButton {...field} iconName="time">
          {formatDurationText({ duration: value, t, locale, i18n })}
        </FieldButton>
      }
      placement="bottom start"
      popoverStyle={{ zIndex: OVERLAY_Z_INDEX.selectOptionPopover }}
    >
      <PopoverCard style={{ width: 360 }}>
        <DurationOptions
          value={value}
          onChange={onChange}
          items={items}
          hideNoneOption={hideNoneOption}
          hideCustomOption={hideCustomOption}
          i18n={i18n}
        />
      </PopoverCard>
    </PopoverTrigger>
  );
}
