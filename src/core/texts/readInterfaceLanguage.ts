import { readLocalItem } from "../storage/localItems.ts";
import { LANGUAGE } from "./LANGUAGE.ts";

export const LOCALE_PREFERENCES_KEY = "orvella-locale-preferences";

/** Short names that earlier versions stored. */
const EARLIER_NAMES = new Map<string, LANGUAGE>([
  ["cn", LANGUAGE.CN],
  ["my", LANGUAGE.MY],
]);

/** The language that the person chose last on this device; one that the dashboard does not know is English. */
export function readInterfaceLanguage(): LANGUAGE {
  // Written both as plain text and as JSON.
  const stored = readLocalItem(LOCALE_PREFERENCES_KEY)?.replace(/["']/g, "").trim();
  return findLanguage(stored) ?? LANGUAGE.EN;
}

export const findLanguage = (name: unknown): LANGUAGE | undefined =>
  Object.values(LANGUAGE).find((language) => language === name) ?? EARLIER_NAMES.get(String(name));
