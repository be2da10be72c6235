/*
 * Shares the locale and its setter through a React context whose default is undefined, so that the
 * hook can tell a missing provider and throws there.
 */
import { createContext, useContext } from "react";
import type { LANGUAGE } from "../texts/LANGUAGE.ts";

interface LocalePreferences {
  locale: LANGUAGE;
  /** Without a language it is English. */
  setLocalePreferences: (locale?: LANGUAGE) => void;
}

export const LocalePreferencesContext = createContext<LocalePreferences | undefined>(undefined);

export function useLocalePreferences(): LocalePreferences {
  const value = useContext(LocalePreferencesContext);
  if (!value) throw new Error("useLocalePreferences must be used within a LocalePreferencesProvider");
  return value;
}
