type LocalizedText = Record<string, string | undefined>;

/** The text for a language among those that a service has written; the closest one where that language is missing. */
export function resolveLocalizedText(
  texts: LocalizedText | null | undefined,
  locale: string,
  defaultLocale?: string,
): string {
  if (!texts) return "";
  const wanted = [...variantsOf(locale), ...(defaultLocale ? variantsOf(defaultLocale) : []), "en"];
  const found = wanted.find((language) => texts[language]);
  return (found === undefined ? Object.values(texts)[0] : texts[found]) ?? "";
}

/** Services write a language as "zh-CN", "zh_CN" or "zh". */
const variantsOf = (locale: string) => [
  locale,
  locale.replace("-", "_"),
  locale.replace("_", "-"),
  locale.replace(/[-_].*/s, ""),
];
