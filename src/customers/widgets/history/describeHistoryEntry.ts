/*
 * Turns an entry of either format into the same HistoryText by handing it to the describer of that
 * format, so callers need not tell the two apart.
 */
import type { CustomerHistoryEntry } from "../../../../contracts/records/CustomerHistoryEntry.ts";
import { isCustomerHistoryV2 } from "../../records/history/historyPipeline.ts";
import { describeV1HistoryEntry } from "./describeV1HistoryEntry.ts";
import { describeV2HistoryEntry } from "./describeV2HistoryEntry.ts";
import type { HistoryText } from "./HistoryText.ts";
import type { HistoryWording } from "./historyWords.ts";

export const describeHistoryEntry = (entry: CustomerHistoryEntry, wording: HistoryWording): HistoryText =>
  isCustomerHistoryV2(entry)
    ? describeV2HistoryEntry(entry, wording)
    : describeV1HistoryEntry(entry, wording);
