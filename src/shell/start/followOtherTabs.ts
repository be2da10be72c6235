import i18next from "i18next";
import { LOCALE_PREFERENCES_KEY, readInterfaceLanguage } from "../../core/texts/readInterfaceLanguage.ts";

const THEME_KEY = "tessaro-theme";

/** A theme or a language that is chosen in one tab shows in all of them. */
export function followOtherTabs(): () => void {
  window.addEventListener("storage", follow);
  return () => window.removeEventListener("storage", follow);
}

function follow({ key, newValue }: StorageEvent) {
  if (key === THEME_KEY) window.__setPreferredTheme?.(newValue ?? "light");
  if (key === LOCALE_PREFERENCES_KEY) void i18next.changeLanguage(readInterfaceLanguage());
}
