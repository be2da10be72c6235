import { roundTo2 } from "../../../core/values/numbers.ts";
import { LARGEST_AMOUNT, readNumber } from "../../../design-system/numbers/numberTexts.ts";
import type { NewStoredValue } from "../../records/redeemables/useStoredValueWrite.ts";
import type { StoredValueField } from "./STORED_VALUE_TEXTS.ts";

/** Points are whole. */
export const digitsOf = (field: StoredValueField) => (field === "rewardPts" ? 0 : 2);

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

/**
 * Only a balance may be below 0, typed or by taking away more than there is. An amount may not: the operation says
 * which way it goes.
 */
export function findEntryError(
  { mode, value, amount, operation }: StoredValueEntries,
  field: StoredValueField,
  currentValue: number,
) {
  const number = readNumber(mode === "edit" ? value : amount, {}) ?? 0;
  if ((mode === "math" || field !== "balance") && number < 0) return "AmountBelowZero";
  const isTakenAway = mode === "math" && operation === "subtract" && number > 0;
  if (isTakenAway && field !== "balance" && number > currentValue) return "MoreThanThereIs";
  return Math.abs(number) > LARGEST_AMOUNT ? "AmountTooLarge" : undefined;
}
