// What tile, table, card and file all say about a credit or a voucher that a customer holds.
import type { TFunction } from "i18next";
import {
  type CustomerCredit,
  type CustomerCreditItem,
  type CustomerVoucher,
  MISC_CREDIT_ID,
} from "../../../../contracts/records/Redeemables.ts";
import { DEFAULT_CURRENCY } from "../../../../rules/currencies.ts";
import { isCreditPackage, standsForMoney } from "../../../../rules/redeemables.ts";
import { buildCustomerRedeemableDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { translateItemName } from "../../../payments/records/paymentTexts.ts";
import { REDEEMABLE_STATUS_BADGES } from "./REDEEMABLE_STATUS_BADGES.ts";
import { isRedeemableExpired, isRedeemableFullyRedeemed } from "./redeemableValidity.ts";

export type Redeemable = CustomerCredit | CustomerVoucher;

export const isCredit = (held: Redeemable): held is CustomerCredit => "customerCreditId" in held;

export const isMiscCredit = (held: Redeemable): boolean => getRedeemableId(held) === MISC_CREDIT_ID;

export const getRedeemableId = (held: Redeemable): string =>
  isCredit(held) ? held.customerCreditId : held.customerVoucherId;

/** Among those of all customers: every customer's loose items have the same id. */
export const getRedeemableKey = (held: Redeemable): string => `${held.customerId}|${getRedeemableId(held)}`;

/** What was granted may be held already: the credit of loose items, or what an earlier try has made. */
export function putRedeemables<Held extends Redeemable>(
  held: readonly Held[] | undefined,
  granted: readonly Held[],
): Held[] {
  const ids = new Set(granted.map(getRedeemableId));
  return [...(held ?? []).filter((other) => !ids.has(getRedeemableId(other))), ...granted];
}

export function nameRedeemable(held: Redeemable, t: TFunction): string {
  if (isMiscCredit(held)) return t("Misc");
  return (isCredit(held) ? held.packageName : held.voucher?.name) || "-";
}

/** Nothing for a record that lacks an id. */
export function buildRedeemableLink(held: Redeemable, customerId = held.customerId): string | undefined {
  const id = getRedeemableId(held);
  if (!id || !customerId) return undefined;
  const redeemablesType = isCredit(held) ? "credits" : "vouchers";
  return buildCustomerRedeemableDetailsLink({ redeemablesType, customerId, creditId: id, voucherId: id });
}

export const isUsedUp = (held: Redeemable): boolean =>
  isCredit(held) ? isRedeemableFullyRedeemed(held) : Boolean(held.voucher) && !held.count;

/** Why nothing can be had from it any more. Where there is room for one badge, it is the first. */
export const listEndBadges = (held: Redeemable, timeZone: string) => [
  ...(isRedeemableExpired(held, timeZone) ? [REDEEMABLE_STATUS_BADGES.expired] : []),
  ...(isUsedUp(held) ? [REDEEMABLE_STATUS_BADGES.redeemed] : []),
];

export function listStatusBadges(held: Redeemable, timeZone: string) {
  const [first = REDEEMABLE_STATUS_BADGES.active, ...others] = listEndBadges(held, timeZone);
  return [first, ...others] as const;
}

export const getTypeBadge = (credit: CustomerCredit) =>
  isCreditPackage(credit)
    ? ({ size: "small", preset: "information", i18nLabel: "CreditPackage" } as const)
    : ({ size: "small", preset: "neutral", i18nLabel: "BundlePackage" } as const);

/** What stands for the money of a credit package is gone with it. */
const listItems = (credit: CustomerCredit): CustomerCreditItem[] =>
  (credit.items ?? []).map((item) =>
    isCreditPackage(credit) && !credit.creditBalance && standsForMoney(item) ? { ...item, count: 0 } : item,
  );

/** What is left, or what there was. */
export const sumCounts = (held: Redeemable, field: "count" | "ori_count"): number =>
  (isCredit(held) ? listItems(held) : [held]).reduce((sum, counted) => sum + (counted[field] ?? 0), 0);

export const formatUses = ({ count, ori_count }: CustomerVoucher): string =>
  `${count ?? 0} / ${ori_count ?? 0}`;

/** Items that were granted by hand name no currency. */
const currencyOf = ({ items = [] }: CustomerCredit, businessCurrency = DEFAULT_CURRENCY): string =>
  items[0]?.unit_p_curr || businessCurrency;

export const formatUnitPrice = (
  { unit_p_amount, unit_p_curr }: CustomerCreditItem,
  businessCurrency: string | undefined,
): string =>
  unit_p_amount === undefined ? "-" : formatMoney(unit_p_amount, unit_p_curr || businessCurrency);

/** A credit package is worth its money, a bundle its items. */
export function formatRemainingValue(credit: CustomerCredit, businessCurrency?: string): string {
  const { creditBalance = 0, items = [] } = credit;
  const value = isCreditPackage(credit)
    ? creditBalance
    : items.reduce((sum, { count, unit_p_amount }) => sum + (count ?? 0) * (unit_p_amount ?? 0), 0);
  return formatMoney(value, currencyOf(credit, businessCurrency));
}

/** What is left of how much: of the money of a credit package, of the items of a bundle. */
export function writeRemainder(credit: CustomerCredit, t: TFunction, businessCurrency?: string): string {
  // A line may break between the two amounts, never inside one.
  const money = (amount = 0) =>
    formatMoney(amount, currencyOf(credit, businessCurrency)).replace(" ", "\u00a0");
  const counts = isCreditPackage(credit)
    ? { x: money(credit.creditBalance), y: money(credit.originalCreditBalance) }
    : { x: sumCounts(credit, "count"), y: sumCounts(credit, "ori_count") };
  return t("xOutOfYAvailablee", counts);
}

/** Top-ups have no name of their own. */
export const nameCreditItem = ({ name, type }: CustomerCreditItem, t: TFunction): string =>
  name || !type ? translateItemName(name) : t(type);

export const listItemCounts = (credit: CustomerCredit, t: TFunction): string =>
  listItems(credit)
    .map((item) => `${nameCreditItem(item, t)} (${item.count ?? 0})`)
    .join(", ") || "-";
