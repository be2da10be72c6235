import i18next from "i18next";
import { saveLocalItem } from "../storage/localItems.ts";
import { LANGUAGE } from "../texts/LANGUAGE.ts";
import { LOCALE_PREFERENCES_KEY } from "../texts/readInterfaceLanguage.ts";

/** Switches every text at once, and lets the next start begin in that language. */
export function switchLanguage(language: LANGUAGE = LANGUAGE.EN): void {
  saveLocalItem(LOCALE_PREFERENCES_KEY, JSON.stringify(language));
  void i18next.changeLanguage(language);
}
