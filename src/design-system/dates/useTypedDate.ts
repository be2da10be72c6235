import { useState } from "react";
import type { AriaDateFieldProps, DateValue } from "react-aria/useDateField";

export const FIRST_YEAR = 1900;

/** Keeps a date that is too early from the field's owner. Whoever types "1990" passes the years 1, 19 and 199. */
export function useTypedDate({ value = null, onChange }: AriaDateFieldProps<DateValue>) {
  // An owner may make the same date anew with each drawing, which would wipe out what is half typed.
  const [held, setHeld] = useState({ owned: value, shown: value });
  if (String(held.owned) !== String(value)) setHeld({ owned: value, shown: value });
  return {
    value: held.shown,
    onChange(date: DateValue | null) {
      const isTooEarly = date !== null && date.year < FIRST_YEAR;
      setHeld({ owned: value, shown: isTooEarly ? date : value });
      if (!isTooEarly) onChange?.(date);
    },
  };
}
