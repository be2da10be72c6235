import { useEffect } from "react";
import { useSearchParams } from "react-router";
import { useLocalePreferences } from "../../../core/preferences/useLocalePreferences.ts";
import { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";

/** The languages that the page is offered in, and how its address calls them. */
export const BROCHURE_LANGUAGE_OPTIONS = [
  { value: LANGUAGE.EN, label: "English", param: "en" },
  { value: LANGUAGE.CN, label: "简体中文", param: "zh" },
  { value: LANGUAGE.MY, label: "Bahasa Melayu", param: "ms" },
];

/** An address such as /brochure?lang=zh opens the page in that language, which then stays. */
export function useBrochureLanguage() {
  const [search, setSearch] = useSearchParams();
  const { locale, setLocalePreferences } = useLocalePreferences();
  const asked = BROCHURE_LANGUAGE_OPTIONS.find(({ param }) => param === search.get("lang"))?.value;

  useEffect(() => {
    if (asked !== undefined) setLocalePreferences(asked);
  }, [asked, setLocalePreferences]);

  return {
    currentLocale: asked ?? locale,
    switchLanguage({ value, param }: (typeof BROCHURE_LANGUAGE_OPTIONS)[number]) {
      setLocalePreferences(value);
      setSearch({ lang: param }, { replace: true });
    },
  };
}
