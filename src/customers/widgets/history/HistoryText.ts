/** What an entry of the history says. */
export interface HistoryText {
  /** Missing where the lines say it themselves. */
  title?: string;
  lines: string[];
  /** The payment that it belongs to. */
  paymentId?: string | undefined;
}
