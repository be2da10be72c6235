import { useTranslation } from "react-i18next";
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";

/** Gives an example its text in the language of the page. */
export function useSay() {
  const { i18n } = useTranslation();
  return (english: string, chinese: string, malay: string) => {
    if (i18n.language === LANGUAGE.CN) return chinese;
    return i18n.language === LANGUAGE.MY ? malay : english;
  };
}
