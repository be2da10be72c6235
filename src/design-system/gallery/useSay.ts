import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";

/** Gives an example its text in the language of the page. */
export function useSay() {
  const { language } = useTranslation().i18n;
  return useCallback(
    (english: string, chinese: string, malay: string) => {
      if (language === LANGUAGE.CN) return chinese;
      return language === LANGUAGE.MY ? malay : english;
    },
    [language],
  );
}
