import i18next from "i18next";
import { LOCALE_PREFERENCES_KEY, readInterfaceLanguage } from "../../core/texts/readInterfaceLanguage.ts";
import {
  getChosenTheme,
  readStoredTheme,
  showTheme,
  THEME_KEY,
} from "../../design-system/theme/showTheme.ts";

/** A theme or a language that is chosen in one tab shows in all of them, also in one that was just starting. */
export function followOtherTabs(): void {
  followTheme();
  followLanguage();
  window.addEventListener("storage", ({ key }) => {
    if (key === THEME_KEY) followTheme();
    if (key === LOCALE_PREFERENCES_KEY) followLanguage();
  });
}

function followTheme() {
  const theme = readStoredTheme();
  if (theme !== getChosenTheme()) showTheme(theme);
}

function followLanguage() {
  const language = readInterfaceLanguage();
  if (language !== i18next.language) void i18next.changeLanguage(language);
}
