/** In the order that the language's readers expect. */
export function sortByLabel<Option extends { label: string }>(
  options: readonly Option[],
  language: string,
): Option[] {
  const { compare } = new Intl.Collator(language);
  return options.toSorted((one, other) => compare(one.label, other.label));
}
