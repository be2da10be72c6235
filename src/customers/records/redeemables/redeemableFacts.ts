// What tile, table, card and file all say about a credit or a voucher that a customer holds.
import type { TFunction } from "i18next";
import {
  type CustomerCredit,
  type CustomerVoucher,
  MISC_CREDIT_ID,
} from "../../../../contracts/records/Redeemables.ts";
import { buildCustomerRedeemableDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { DEFAULT_CURRENCY } from "../../../core/money/currencies.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { isCreditPackage } from "../isCreditPackage.ts";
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

/** One that has expired may be used up as well. Where there is room for one badge, it is the first. */
export function listStatusBadges(held: Redeemable, timeZone: string) {
  const { active, expired, redeemed } = REDEEMABLE_STATUS_BADGES;
  const isExpired = isRedeemableExpired(held, timeZone);
  if (!isUsedUp(held)) return [isExpired ? expired : active] as const;
  return isExpired ? ([expired, redeemed] as const) : ([redeemed] as const);
}

export const getTypeBadge = (credit: CustomerCredit) =>
  isCreditPackage(credit)
    ? ({ size: "small", preset: "information", i18nLabel: "CreditPackage" } as const)
    : ({ size: "small", preset: "neutral", i18nLabel: "BundlePackage" } as const);

/** What is left, or what there was. */
export const sumCounts = (held: Redeemable, field: "count" | "ori_count"): number =>
  (isCredit(held) ? (held.items ?? []) : [held]).reduce((sum, counted) => sum + (counted[field] ?? 0), 0);

export const formatUses = ({ count, ori_count }: CustomerVoucher): string =>
  `${count ?? 0} / ${ori_count ?? 0}`;

/** Items that were granted by hand name no currency. */
export function formatRemainingValue(
  { items = [] }: CustomerCredit,
  businessCurrency = DEFAULT_CURRENCY,
): string {
  const value = items.reduce((sum, { count, unit_p_amount }) => sum + (count ?? 0) * (unit_p_amount ?? 0), 0);
  return formatMoney(value, items[0]?.unit_p_curr || businessCurrency);
}

export const listItemCounts = ({ items = [] }: CustomerCredit): string =>
  items.map(({ name, count }) => `${name || "-"} (${count ?? 0})`).join(", ") || "-";
