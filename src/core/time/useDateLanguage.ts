import i18next from "i18next";
import { useSyncExternalStore } from "react";
import { LANGUAGE } from "../texts/LANGUAGE.ts";

/** The language of the interface; whoever reads it is drawn again when the person switches. */
export const useDateLanguage = (): LANGUAGE => useSyncExternalStore(subscribe, readLanguage);

function subscribe(onChange: () => void) {
  i18next.on("languageChanged", onChange);
  return () => i18next.off("languageChanged", onChange);
}

const readLanguage = () =>
  Object.values(LANGUAGE).find((language) => language === i18next.language) ?? LANGUAGE.EN;
