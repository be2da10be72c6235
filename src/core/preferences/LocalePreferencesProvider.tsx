import i18next from "i18next";
import { type ReactNode, useEffect, useMemo } from "react";
import { I18nProvider } from "react-aria/I18nProvider";
import { findLanguage } from "../texts/readInterfaceLanguage.ts";
import { useDateLanguage } from "../time/useDateLanguage.ts";
import { changeDevicePreferences, readLocalDevicePreferences } from "./localDevicePreferences.ts";
import { switchLanguage } from "./switchLanguage.ts";
import { LocalePreferencesContext } from "./useLocalePreferences.ts";

export interface LocalePreferencesProviderProps {
  children: ReactNode;
}

/** Gives the interface's language to the texts' readers and to controls, which write numbers and dates in it. */
export function LocalePreferencesProvider({ children }: LocalePreferencesProviderProps) {
  const locale = useDateLanguage();
  useEffect(rememberChoices, []);
  const value = useMemo(() => ({ locale, setLocalePreferences: switchLanguage }), [locale]);
  return (
    <LocalePreferencesContext value={value}>
      <I18nProvider locale={locale}>{children}</I18nProvider>
    </LocalePreferencesContext>
  );
}

/** A language that is picked is a preference, signed in or not; the one that the dashboard starts in is none. */
function rememberChoices() {
  let current: string | undefined = i18next.language;
  const remember = (name: string) => {
    const isSwitch = current !== undefined && current !== name;
    current = name;
    const locale = findLanguage(name);
    if (isSwitch && locale && locale !== readLocalDevicePreferences()?.locale)
      changeDevicePreferences({ locale });
  };
  i18next.on("languageChanged", remember);
  return () => i18next.off("languageChanged", remember);
}
