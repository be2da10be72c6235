/*
 * Gives the short text of an entry for one table cell, with one describer for each of the two
 * entry formats. An entry without changes, item name or reason gives an empty text.
 */
import type {
  CustomerHistoryEntry,
  CustomerHistoryEntryV1,
  CustomerHistoryEntryV2,
} from "../../../../contracts/records/CustomerHistoryEntry.ts";
import { isCustomerHistoryV2 } from "../../records/history/historyPipeline.ts";
import { writeDelta } from "./describeV2HistoryEntry.ts";
import { type HistoryWording, writeField, writeWord } from "./historyWords.ts";

/** The gist of an entry for the cell of a table: of several changes the first. */
export const describeHistoryDetails = (entry: CustomerHistoryEntry, wording: HistoryWording): string =>
  isCustomerHistoryV2(entry) ? describeV2(entry, wording) : describeV1(entry, wording);

/**
 * Packages and vouchers are told by name, from the state after the change or, when that has none,
 * from the state before. Points and balances show their delta, as "+30 points"; anything else
 * falls back to the reason.
 */
function describeV2({ changes: [change] = [], context }: CustomerHistoryEntryV2, { t }: HistoryWording) {
  const { category, before, after, delta } = change ?? {};
  if (category === "packages") return String(after?.packageName || before?.packageName || "-");
  if (category === "vouchers") return String(after?.voucherName || before?.voucherName || "-");
  const isNumber = category === "reward-points" || category === "credit-balance";
  return change && delta && isNumber ? writeDelta(change, t) : (context?.reason ?? "");
}

function describeV1(entry: CustomerHistoryEntryV1, wording: HistoryWording): string {
  const { itemName, count, changes: [change] = [] } = entry;
  // A count of 0 is left out like a missing one: 2 gives "2x 5 facials", 0 gives "5 facials".
  if (itemName) return count ? `${count}x ${itemName}` : itemName;
  if (!change) return "";
  const write = (value: typeof change.old) => writeField(wording, change.attr, value);
  return `${writeWord(wording.t, change.attr)}: ${write(change.old)} → ${write(change.new)}`;
}
