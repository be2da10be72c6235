import { roundedNumberOr, sumOf } from "../../../core/values/numbers.ts";

/**
 * Whole cents. Anything that is no finite amount counts as 0, and 0 never has a minus sign. Half a cent counts whole both
 * ways, so that what is given back is what was paid.
 */
export function toMoney(value: number | null | undefined): number {
  const rounded = roundedNumberOr(Math.abs(value ?? 0));
  return Number(value) < 0 ? 0 - rounded : rounded;
}

export const sumMoney: typeof sumOf = (entries, read) => toMoney(sumOf(entries, read));
