/*
 * Offers the languages as radio buttons and stores the choice in the locale preferences as soon as
 * it is made, with no step to confirm it.
 */
import { useTranslation } from "react-i18next";
import { useLocalePreferences } from "../../core/preferences/useLocalePreferences.ts";
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";
import { RadioGroup } from "../../design-system/choices/RadioGroup.tsx";

/**
 * The labels are not translated, so each language reads the same whichever one is set.
 */
const LANGUAGES = [
  { value: LANGUAGE.EN, label: "English (United Kingdom)" },
  { value: LANGUAGE.CN, label: "简体中文 (中国)" },
  { value: LANGUAGE.MY, label: "Malay (Malaysia)" },
];

export interface LanguageChoiceProps {
  variant?: "basic" | "card";
}

/** The interface changes at once, everywhere. */
export function LanguageChoice({ variant }: LanguageChoiceProps) {
  const { t } = useTranslation();
  const { locale, setLocalePreferences } = useLocalePreferences();
  return (
    <RadioGroup
      variant={variant}
      aria-label={t("Language")}
      items={LANGUAGES}
      value={locale}
      onChange={(value) => {
        // The lookup hands on a value from the list itself, and a value that is not in it changes
        // nothing.
        const chosen = LANGUAGES.find((language) => language.value === value);
        if (chosen) setLocalePreferences(chosen.value);
      }}
    />
  );
}
