import type { LANGUAGE } from "../../core/texts/LANGUAGE.ts";

/** "Mar 5, 2026", as the language has it. The time is in Unix seconds. */
export const writeShortDate = (timestamp: number, timeZone: string, language: LANGUAGE): string =>
  new Intl.DateTimeFormat(language, {
    timeZone,
    year: "numeric",
    month: "short",
    day: "numeric",
  }).format(timestamp * 1000);
