import { LANGUAGE } from "./LANGUAGE.ts";

/** What a start brings along. Pages ask for any other set by its name. */
export const TEXT_SETS = ["app", "help", "migration"];

/** The others write dates, but have no texts of their own. */
const WITH_TEXTS: string[] = [LANGUAGE.EN, LANGUAGE.CN, LANGUAGE.MY];

/** Empty for a language without texts. */
export const addressTextFile = (language: string, set: string): string =>
  WITH_TEXTS.includes(language) ? `/locales/${language}/${set}.json` : "";

/** What a start fetches in a language. */
export const listTextFiles = (language: string): string[] =>
  TEXT_SETS.map((set) => addressTextFile(language, set)).filter(Boolean);
