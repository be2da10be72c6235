import { DAY_INDEX_TO_NAME } from "../../core/time/weekDays.ts";

/** The locale with weeks that start on a day from 0, which is Sunday, to 6. Any other number is Sunday. */
export const withWeekStartLocale = (locale: string, weekStart: number): string =>
  `${locale.replace(/-u-fw-\w+/, "")}-u-fw-${DAY_INDEX_TO_NAME[weekStart] ?? "sun"}`;

/** Some browsers know the week of a region only, and pass over what the locale itself says. */
export const findWeekStart = (locale: string) =>
  DAY_INDEX_TO_NAME.find((name) => locale.includes(`-fw-${name}`));
