// Help is written in three languages, whatever the region: "zh-CN" and "zh-TW" are both "zh".
import type { HelpCollection } from "../../../contracts/records/HelpArticle.ts";

const HELP_ARTICLE_LOCALES = ["en", "ms", "zh"];

const toBaseLanguage = (locale: string) => locale.replace(/-.*/s, "");

/** Who reads another language gets English. */
export function toHelpArticleLocale(locale = ""): string {
  const language = toBaseLanguage(locale);
  return HELP_ARTICLE_LOCALES.includes(language) ? language : "en";
}

/** A collection without a language is for everybody. */
export const matchesHelpLocale = ({ locale }: Pick<HelpCollection, "locale">, language: string): boolean =>
  !locale || toBaseLanguage(locale) === toBaseLanguage(language);
