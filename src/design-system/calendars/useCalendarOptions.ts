import { today } from "@internationalized/date";
import type { CalendarPropsBase } from "react-stately/useCalendarState";
import { useLocalePreferences } from "../../core/preferences/useLocalePreferences.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { DAY_INDEX_TO_NAME } from "../../core/time/weekDays.ts";
import { createGregorianCalendar } from "./createGregorianCalendar.ts";
import { findWeekStart, withWeekStartLocale } from "./withWeekStartLocale.ts";

const DAY_NAMES: readonly string[] = DAY_INDEX_TO_NAME;

type CalendarChoices = Omit<CalendarPropsBase, "firstDayOfWeek"> & {
  /** "sun" to "sat", any other name is Sunday. Without one it is the day that the person chose. */
  firstDayOfWeek?: string | undefined;
  value?: unknown;
  defaultValue?: unknown;
};

/** What every calendar tells the toolkit: the language, the week, and the day on which an empty one opens. */
export function useCalendarOptions<Choices extends CalendarChoices>(props: Choices) {
  const { firstDayOfWeek, defaultFocusedValue, value, defaultValue } = props;
  const { locale: language } = useLocalePreferences();
  const { timeZone, weekStartsAt } = useTimeZone();
  const weekStart = firstDayOfWeek === undefined ? weekStartsAt : DAY_NAMES.indexOf(firstDayOfWeek);
  const locale = withWeekStartLocale(language, weekStart);
  return {
    ...props,
    locale,
    firstDayOfWeek: findWeekStart(locale),
    createCalendar: createGregorianCalendar,
    // The toolkit would take the day of the device.
    defaultFocusedValue: defaultFocusedValue ?? (value || defaultValue ? undefined : today(timeZone)),
  };
}
