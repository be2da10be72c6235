import { roundTo2 } from "../../../core/values/numbers.ts";
import { LARGEST_AMOUNT, readNumber } from "../../../design-system/numbers/numberTexts.ts";
import type { NewStoredValue } from "../../records/redeemables/useStoredValueWrite.ts";

/** What was entered in both modes; the numbers as they were typed. */
export interface StoredValueEntries {
  mode: "edit" | "math";
  value: string;
  amount: string;
  operation: "add" | "subtract";
}

export const NO_ENTRIES: StoredValueEntries = { mode: "edit", value: "", amount: "", operation: "add" };

/** Nothing when nothing was entered. */
export function getNewStoredValue(entries: StoredValueEntries): NewStoredValue | undefined {
  const { mode, operation } = entries;
  if (mode === "edit") return readNumber(entries.value, { digits: 2 });
  const amount = readNumber(entries.amount, { digits: 2 });
  if (amount === undefined) return undefined;
  return (current) => roundTo2(operation === "add" ? current + amount : current - amount);
}

/** A balance may be below 0. An amount may not: the operation says which way it goes. */
export function findEntryError({ mode, value, amount }: StoredValueEntries) {
  const number = readNumber(mode === "edit" ? value : amount, {}) ?? 0;
  if (mode === "math" && number < 0) return "AmountBelowZero";
  return Math.abs(number) > LARGEST_AMOUNT ? "AmountTooLarge" : undefined;
}
