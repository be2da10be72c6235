// Patterns are written for English. Where a language puts the parts of a date into another order, its own stand here.
import { LANGUAGE } from "../texts/LANGUAGE.ts";

/**
 * From the English pattern, letter for letter, to the one used instead. A pattern that is changed
 * where it is defined must be changed here as well, or its entry no longer applies.
 */
type Patterns = Readonly<Record<string, string>>;

const CHINESE: Patterns = {
  "EEEE, dd MMMM yyyy": "yyyy年M月d日 EEEE",
  "EEEE d MMMM": "M月d日 EEEE",
  "d LLLL y (EEEE)": "yyyy年M月d日 (EEEE)",
  "d LLL y (eee)": "yyyy年M月d日 (eee)",
  "d LLLL y": "yyyy年M月d日",
  "d MMM yyyy": "yyyy年M月d日",
  "d MMM": "M月d日",
  "MMM dd, yyyy": "yyyy年M月d日",
  "LLLL u": "yyyy年M月",
  "LLLL / 'w' w": "M月 / 第w周",
  "MMMM d, yyyy, h:mm aaa": "yyyy年M月d日 aaah:mm",
  "MMMM do, yyyy, hh:mm bbbb": "yyyy年M月d日 bbbbh:mm",
  "MMMM do, hh:mm bbbb": "M月d日 bbbbh:mm",
  "h:mm aa, d MMM yyyy": "yyyy年M月d日 aah:mm",
  "yyyy-MM-dd h:mm aaa": "yyyy-MM-dd aaah:mm",
  "h:mm aaa": "aaah:mm",
  "h:mm aa": "aah:mm",
};

/**
 * The day goes before the month, and the ordinal "do" becomes a plain "d".
 */
const DAY_FIRST: Patterns = {
  "MMM dd, yyyy": "d MMM yyyy",
  "MMMM d, yyyy, h:mm aaa": "d MMMM yyyy, h:mm aaa",
  "MMMM do, yyyy, hh:mm bbbb": "d MMMM yyyy, hh:mm bbbb",
  "MMMM do, hh:mm bbbb": "d MMMM, hh:mm bbbb",
};

/**
 * The word stands in quotes because date-fns would read its letters as parts of a date.
 */
const MALAY: Patterns = { ...DAY_FIRST, "LLLL / 'w' w": "LLLL / 'minggu' w" };

/**
 * English has no entries: its patterns are used as they are written.
 */
export const LOCAL_PATTERNS: Readonly<Record<LANGUAGE, Patterns>> = {
  [LANGUAGE.EN]: {},
  [LANGUAGE.CN]: CHINESE,
  [LANGUAGE.MY]: MALAY,
  [LANGUAGE.TH]: DAY_FIRST,
  [LANGUAGE.ID]: DAY_FIRST,
  [LANGUAGE.VI]: DAY_FIRST,
};
