/*
 * Turns an older history entry into lines of text. The action picks a row that pairs a text key
 * with a writer, and the key is handed to the writer so that several actions can share one.
 * Writers of changes meet in writeV1Change, which puts the old and the new value behind the
 * translated text.
 */
import type { CustomerHistoryEntryV1 } from "../../../../contracts/records/CustomerHistoryEntry.ts";
import { isKeyOf, type V1_HISTORY_ACTIONS } from "../../records/history/historyKinds.ts";
import type { HistoryText } from "./HistoryText.ts";
import { type HistoryWording, writeChange, writeOldField } from "./historyWords.ts";

type V1Change = NonNullable<CustomerHistoryEntryV1["changes"]>[number];

interface V1HistoryRow {
  i18nText: string;
  /**
   * Gets the key of its own row; the writer for the till uses it only for attributes without a
   * text of their own.
   */
  write: (entry: CustomerHistoryEntryV1, i18nText: string, wording: HistoryWording) => string[];
}

/** The older entries: one line for each, or for each of its changes. */
const V1_HISTORY_ROWS: Record<keyof typeof V1_HISTORY_ACTIONS, V1HistoryRow> = {
  "pos-customer-update": { i18nText: "HistoryPosRewardPts", write: writeChangesAtTill },
  "set-reward-pts": { i18nText: "HistorySetRewardPts", write: writeFirstChange },
  "set-balance": { i18nText: "HistorySetBalance", write: writeFirstChange },
  "set-credit": { i18nText: "HistorySetCredit", write: writeFirstChange },
  "pos-balance": { i18nText: "HistoryPosBalance", write: writeFirstChange },
  "add-item": { i18nText: "AddXFieldd", write: writeAddition },
  "add-package": { i18nText: "AddXFieldd", write: writeAddition },
  "pos-package-use": { i18nText: "HistoryPosUsed", write: writeItems },
  "pos-package-refund": { i18nText: "historyPosRefund", write: writeItems },
  "edit-package": { i18nText: "HistoryPosEdited", write: writeItems },
  "delete-package": { i18nText: "HistoryDeletePackage", write: (_entry, i18nText, { t }) => [t(i18nText)] },
};

/**
 * One update at the till can change several things. Balance and credit have their own texts here,
 * while others, such as "pts", take the one of the row.
 */
const CHANGES_AT_TILL = { balance: "HistoryPosBalance", credit: "HistoryPosCredit" } as const;

export function describeV1HistoryEntry(entry: CustomerHistoryEntryV1, wording: HistoryWording): HistoryText {
  const { action, paymentId } = entry;
  // The check must come before the lookup, since actions are free text. An unknown action gets a
  // general title, no lines and no payment.
  if (!isKeyOf(V1_HISTORY_ROWS, action)) return { title: wording.t("HistoryUnknown"), lines: [] };
  const { i18nText, write } = V1_HISTORY_ROWS[action];
  return { lines: write(entry, i18nText, wording), paymentId };
}

function writeChangesAtTill(
  { changes = [] }: CustomerHistoryEntryV1,
  i18nText: string,
  wording: HistoryWording,
) {
  return changes.map((change) =>
    writeV1Change(
      change,
      isKeyOf(CHANGES_AT_TILL, change.attr) ? CHANGES_AT_TILL[change.attr] : i18nText,
      wording,
    ),
  );
}

/**
 * Writes one line even without changes, because writeV1Change has a default: "Credit set by admin
 * (0 -> 0)".
 */
function writeFirstChange(
  { changes: [change] = [] }: CustomerHistoryEntryV1,
  i18nText: string,
  wording: HistoryWording,
) {
  return [writeV1Change(change, i18nText, wording)];
}

/**
 * The default applies when the change is undefined. Its empty attribute is neither a phone nor an
 * e-mail field, so both missing values are written as 0.
 */
function writeV1Change(change: V1Change = { attr: "" }, i18nText: string, wording: HistoryWording): string {
  const write = (value: V1Change["old"]) => writeOldField(wording, change.attr, value);
  return `${wording.t(i18nText)} (${writeChange(wording.t, write(change.old), write(change.new))})`;
}

function writeAddition({ count, itemName }: CustomerHistoryEntryV1, i18nText: string, { t }: HistoryWording) {
  // A count of 0 is kept and only a missing one becomes "-", while an empty name becomes "-" too.
  return [t(i18nText, { x: count ?? "-", field: itemName || "-" })];
}

function writeItems({ items = [] }: CustomerHistoryEntryV1, i18nText: string, { t }: HistoryWording) {
  const names = items.map(({ count = 0, name = "" }) => `${count} ${name}`);
  // Trimming removes the leading space that is left when there are no items.
  return [`${names.join(", ")} ${t(i18nText)}`.trim()];
}
