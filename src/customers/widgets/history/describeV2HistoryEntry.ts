/*
 * Turns a newer history entry into a title, lines, a payment and attributes. The event type picks
 * a describer for the lines in between, and describeV2HistoryEntry adds what all known events
 * share, with the reason as the last line. Describers that need one category go through
 * findChange, which gives an empty object when there is none, so they can read both sides without
 * further checks. writeDelta serves the short table texts as well.
 */
import type {
  CustomerHistoryChange,
  CustomerHistoryEntryV2,
} from "../../../../contracts/records/CustomerHistoryEntry.ts";
import { translateItemName } from "../../../payments/records/paymentTexts.ts";
import {
  getV2HistoryEventLabel,
  isKeyOf,
  type V2_HISTORY_EVENTS,
} from "../../records/history/historyKinds.ts";
import type { HistoryText } from "./HistoryText.ts";
import { type HistoryWording, writeChange, writeField, writeWord } from "./historyWords.ts";

/**
 * Returns the lines alone; title and reason are added by the caller.
 */
type DescribeEvent = (entry: CustomerHistoryEntryV2, wording: HistoryWording) => string[];
/**
 * Partial, so that the empty object from findChange fits.
 */
type Change = Partial<CustomerHistoryChange>;

/** The newer entries, each below its title. */
const V2_HISTORY_ROWS: Record<keyof typeof V2_HISTORY_EVENTS, DescribeEvent> = {
  "pos-checkout": describeCheckout,
  "payment-edit": describePayment,
  "payment-void": describePayment,
  "package-add": describePackage,
  "package-edit": describePackage,
  "package-delete": describePackage,
  "voucher-add": describeVoucher,
  "voucher-edit": describeVoucher,
  "voucher-delete": describeVoucher,
  "balance-adjust": describeNumber("credit-balance", "balance"),
  "credit-adjust": describeNumber("credit-balance", "balance"),
  "points-adjust": describeNumber("reward-points", "points"),
  "profile-update": describeProfile,
  "customers-combine": describeCombining,
};

export function describeV2HistoryEntry(entry: CustomerHistoryEntryV2, wording: HistoryWording): HistoryText {
  const { t } = wording;
  const { eventType, context = {} } = entry;
  const title = t(getV2HistoryEventLabel(eventType));
  // An unknown event keeps its general title, but its reason, payment and attributes are not
  // passed on.
  if (!isKeyOf(V2_HISTORY_ROWS, eventType)) return { title, lines: [] };
  const { before, after } = findChange(entry, "payments");
  // The context goes first, then the state after the change; the state before helps when a change
  // has no other.
  const paymentId = context.paymentId ?? after?.paymentId ?? before?.paymentId;
  return {
    title,
    lines: [
      ...V2_HISTORY_ROWS[eventType](entry, wording),
      ...(context.reason ? [`${t("Reason")}: ${context.reason}`] : []),
    ],
    ...(paymentId && { paymentId: String(paymentId) }),
    ...(context.attributes && { attributes: context.attributes }),
  };
}

/**
 * Lists the items sold, then the points and money that moved. An item without a quantity counts as
 * one: "1x Balance top up".
 */
function describeCheckout({ changes = [], context }: CustomerHistoryEntryV2, { t }: HistoryWording) {
  const items = context?.items?.map(({ quantity, name }) => `${quantity ?? 1}x ${translateItemName(name)}`);
  const numbers = changes.flatMap((change) => {
    // An empty array adds nothing to the result of flatMap, so changes without a delta or of other
    // categories give no line.
    if (change.delta === undefined) return [];
    if (change.category === "reward-points") return `${t("RewardPoints")}: ${writeDelta(change, t)}`;
    if (change.category !== "credit-balance") return [];
    // Balance and credit share a category; a credit value in the state after the change tells them
    // apart.
    return `${t(change.after?.credit === undefined ? "Balance" : "Credit")}: ${writeDelta(change, t)}`;
  });
  return [...(items ?? []), ...numbers];
}

/**
 * Names fall back to the old state even when the new one is empty. The counts are compared with
 * undefined instead, so using up the last session still shows as "5 -> 0".
 */
function describePackage(entry: CustomerHistoryEntryV2, { t }: HistoryWording) {
  const { before = {}, after = {} } = findChange(entry, "packages");
  const [old, left] = [before.remainingCount, after.remainingCount];
  return [
    withAddition(after.packageName || before.packageName, after.variantName || before.variantName),
    ...(isKnown(old, left) ? [`${t("RemainingCount")}: ${writeChange(t, old, left)}`] : []),
  ];
}

/**
 * The status is told only when it differs and both sides have one. A voucher with a code but no
 * name reads "- (MAY)".
 */
function describeVoucher(entry: CustomerHistoryEntryV2, { t }: HistoryWording) {
  const { before = {}, after = {} } = findChange(entry, "vouchers");
  return [
    withAddition(after.voucherName || before.voucherName, after.voucherCode || before.voucherCode),
    ...(before.status === after.status ? [] : describeStatus({ before, after }, t)),
  ];
}

/**
 * Makes a describer for one category and field. It is called while the table above is being built,
 * which works because function declarations are hoisted; as a const arrow it would not exist yet
 * at that point.
 */
function describeNumber(category: string, field: string): DescribeEvent {
  return (entry, { t }) => {
    const change = findChange(entry, category);
    const [old, left] = [change.before?.[field], change.after?.[field]];
    // The currency of the new state is put before both numbers: "MYR50 -> MYR-30".
    const currency = change.after?.currency ?? "";
    return [
      ...(isKnown(old, left) ? [writeChange(t, `${currency}${old}`, `${currency}${left}`)] : []),
      ...(change.delta ? [writeDelta(change, t)] : []),
    ];
  };
}

/**
 * Writes one line for each profile change. writeField masks contacts and turns a cleared value
 * into "-", as in "*******5111 -> -".
 */
function describeProfile({ changes = [] }: CustomerHistoryEntryV2, wording: HistoryWording) {
  return changes
    .filter(({ category }) => category === "profile")
    .map(({ before, after }) => {
      const field = String(after?.field ?? before?.field ?? "-");
      const write = (side: typeof after) => writeField(wording, field, side?.value);
      return `${writeWord(wording.t, field)}: ${writeChange(wording.t, write(before), write(after))}`;
    });
}

/** What the other records said of the customer. */
function describeCombining({ changes = [] }: CustomerHistoryEntryV2, wording: HistoryWording) {
  // Only the state before is read, so each line holds one value and no arrow.
  return changes.map(({ before }) => {
    const field = String(before?.field ?? "-");
    return `${writeWord(wording.t, field)}: ${writeField(wording, field, before?.value)}`;
  });
}

/**
 * Unlike a voucher, a payment shows its status even when it stayed the same, as "Paid -> Paid".
 * The amount needs no status, and 0 is written too.
 */
function describePayment(entry: CustomerHistoryEntryV2, { t }: HistoryWording) {
  const change = findChange(entry, "payments");
  const { amount, currency = "" } = change.after ?? {};
  return [
    ...describeStatus(change, t),
    ...(amount === undefined ? [] : [`${t("Amount")}: ${currency}${amount}`]),
  ];
}

/**
 * Takes the first change of the category; later ones of the same category are not told.
 */
const findChange = ({ changes }: CustomerHistoryEntryV2, wanted: string): Change =>
  changes?.find(({ category }) => category === wanted) ?? {};

/**
 * Only undefined counts as unknown, so 0 and empty texts are still written.
 */
const isKnown = (before: unknown, after: unknown): boolean => before !== undefined && after !== undefined;

const withAddition = (name?: string | number, addition?: string | number): string =>
  addition ? `${name || "-"} (${addition})` : String(name || "-");

const describeStatus = ({ before, after }: Change, t: HistoryWording["t"]): string[] =>
  isKnown(before?.status, after?.status)
    ? [`${t("Status")}: ${writeChange(t, writeWord(t, before?.status), writeWord(t, after?.status))}`]
    : [];

/** As "+30 points" or "-80 MYR". */
export function writeDelta({ category, changeType, delta }: Change, t: HistoryWording["t"]): string {
  // Points get their unit here when the delta names none; any other category then goes without.
  const { amount = 0, unit = category === "reward-points" ? "points" : "" } = delta ?? {};
  // The sign comes from the change type and not from the amount: 80 without "increment" gives "-80
  // MYR". Math.abs keeps a negative amount from adding a second minus, and trim drops the space
  // before an empty unit.
  return `${changeType === "increment" ? "+" : "-"}${Math.abs(amount)} ${writeWord(t, unit)}`.trim();
}
