import type { FilledAttribute } from "../../../../contracts/records/CustomerHistoryEntry.ts";

/** What an entry of the history says. */
export interface HistoryText {
  /** Missing where the lines say it themselves. */
  title?: string;
  lines: string[];
  /** The payment that it belongs to. */
  paymentId?: string | undefined;
  /** Signatures and filled forms that the customer has no longer in the profile. */
  attributes?: readonly FilledAttribute[];
}
