import { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";
import { writeInstant } from "../../../core/time/writeInstant.ts";

/** An hour of the day, from 0 to 23: "9AM", with a space "9 AM", and in Chinese "9点". */
export const writeHour = (hour: number, language: LANGUAGE, space = ""): string =>
  writeInstant(hour * 3_600_000, "UTC", language === LANGUAGE.CN ? "H点" : `h${space}a`, language);
