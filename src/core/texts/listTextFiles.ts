import { LANGUAGE } from "./LANGUAGE.ts";

export const TEXT_SETS = ["app", "help", "migration"];

/** The others write dates, but have no texts of their own. */
const WITH_TEXTS: string[] = [LANGUAGE.EN, LANGUAGE.CN, LANGUAGE.MY];

/** The addresses of a language's texts; none where it has no texts. */
export const listTextFiles = (language: string): string[] =>
  WITH_TEXTS.includes(language) ? TEXT_SETS.map((set) => `/locales/${language}/${set}.json`) : [];
