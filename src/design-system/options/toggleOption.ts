import type { OptionRule } from "./OptionGroup.ts";

/** The ticked values of a row after one of them was ticked or unticked, in the order in which they were ticked. */
export function toggleOption(
  selected: readonly string[],
  value: string,
  isSelected: boolean,
  rules: readonly OptionRule[] = [],
): string[] {
  if (isSelected) {
    const { implies = [], excludes = [] } = rules.find(({ when }) => when === value) ?? {};
    return [...new Set([...selected, value, ...implies])].filter((other) => !excludes.includes(other));
  }
  const gone = rules.filter(({ implies }) => implies?.includes(value)).map(({ when }) => when);
  return selected.filter((other) => other !== value && !gone.includes(other));
}
