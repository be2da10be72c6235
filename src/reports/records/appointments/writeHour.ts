import { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";
import { writeInstant } from "../../../core/time/writeInstant.ts";

/** An hour of the day, from 0 to 23: "9AM", or with a space between them "9 AM". */
export const writeHour = (hour: number, language: LANGUAGE, space = ""): string =>
  // Chinese names the half of the day first.
  writeInstant(hour * 3_600_000, "UTC", language === LANGUAGE.CN ? "aah点" : `h${space}a`, language);
