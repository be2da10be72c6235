import { roundedNumberOr, sumOf } from "../../../core/values/numbers.ts";

/** Whole cents. Anything that is no finite amount counts as 0, and 0 never has a minus sign. */
export function toMoney(value: number | null | undefined): number {
  const rounded = roundedNumberOr(value);
  return Number.isFinite(rounded) && rounded !== 0 ? rounded : 0;
}

export const sumMoney: typeof sumOf = (entries, read) => toMoney(sumOf(entries, read));
