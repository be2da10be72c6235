import { getCurrencyDecimals } from "../../../../rules/currencies.ts";
import { roundTo2 } from "../../../core/values/numbers.ts";
import {
  LARGEST_AMOUNT,
  readNumber,
  toPlainNumberText,
  writeNumber,
} from "../../../design-system/numbers/numberTexts.ts";
import type { NewStoredValue } from "../../records/redeemables/useStoredValueWrite.ts";
import type { StoredValueField } from "./STORED_VALUE_TEXTS.ts";

/** The number that is changed, and the currency of an amount of money. */
export interface StoredValueKind {
  field: StoredValueField;
  currency?: string | undefined;
}

/** What counts of a typed number: points are whole, and money has its currency's decimals. Further ones are cut off. */
export function tidyEntry(text: string, { field, currency }: StoredValueKind): string {
  const digits = field === "rewardPts" ? 0 : getCurrencyDecimals(currency);
  const [whole = "", decimals = ""] = toPlainNumberText(text, digits).split(".");
  const number = readNumber(`${whole}.${decimals.slice(0, digits)}`, {});
  return writeNumber(number);
}

/** What was entered in both modes; the numbers as they were typed. */
export interface StoredValueEntries {
  mode: "edit" | "math";
  value: string;
  amount: string;
  operation: "add" | "subtract";
}

export const NO_ENTRIES: StoredValueEntries = { mode: "edit", value: "", amount: "", operation: "add" };

/** An exact value is a number, a sum says how it follows from the current one. Nothing when nothing was entered. */
export function getNewStoredValue(
  { mode, operation, ...entries }: StoredValueEntries,
  kind: StoredValueKind,
): number | NewStoredValue | undefined {
  if (mode === "edit") return readNumber(tidyEntry(entries.value, kind), {});
  const amount = readNumber(tidyEntry(entries.amount, kind), {});
  if (amount === undefined) return undefined;
  return (current) => roundTo2(operation === "add" ? current + amount : current - amount);
}

/**
 * Only a balance may be below 0, typed or by taking away more than there is. An amount may not: the operation says
 * which way it goes.
 */
export function findEntryError(
  { mode, value, amount, operation }: StoredValueEntries,
  kind: StoredValueKind,
  currentValue: number,
) {
  const number = readNumber(tidyEntry(mode === "edit" ? value : amount, kind), {}) ?? 0;
  if ((mode === "math" || kind.field !== "balance") && number < 0) return "AmountBelowZero";
  const isTakenAway = mode === "math" && operation === "subtract" && number > 0;
  if (isTakenAway && kind.field !== "balance" && number > currentValue) return "MoreThanThereIs";
  return Math.abs(number) > LARGEST_AMOUNT ? "AmountTooLarge" : undefined;
}
