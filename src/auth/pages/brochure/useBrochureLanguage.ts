import { useEffect } from "react";
import { useSearchParams } from "react-router";
import { useLocalePreferences } from "../../../core/preferences/useLocalePreferences.ts";
import { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";

/** By their names in the address. */
const LANGUAGES = { en: LANGUAGE.EN, zh: LANGUAGE.CN, ms: LANGUAGE.MY };

/** An address such as /brochure?lang=zh opens the page in that language, which then stays. */
export function useBrochureLanguage() {
  const [search, setSearch] = useSearchParams();
  const { locale, setLocalePreferences } = useLocalePreferences();
  const asked = Object.entries(LANGUAGES).find(([name]) => name === search.get("lang"))?.[1];

  useEffect(() => {
    if (asked !== undefined) setLocalePreferences(asked);
  }, [asked, setLocalePreferences]);

  return {
    currentLocale: asked ?? locale,
    switchLanguage(language: LANGUAGE) {
      const [lang = ""] = Object.entries(LANGUAGES).find(([, known]) => known === language) ?? [];
      setLocalePreferences(language);
      setSearch({ lang }, { replace: true });
    },
  };
}
