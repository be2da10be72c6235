// Records name some things by a key. A customer reads their English names, whatever the interface's language.
import type { Payment, SubPayment } from "../../../contracts/records/Payment.ts";
import type { PosSettings } from "../../../contracts/records/PosSettings.ts";

/** "CASH", "CARD" and "MIXED" are words already. */
const ENGLISH_NAMES = new Map([
  ["BANK_TRANSFER", "Bank transfer"],
  ["E_WALLET", "E-Wallet"],
  ["PROFILE_BALANCE", "Profile balance"],
  ["PROFILE_CREDIT", "Profile credit"],
  ["REDEMPTION", "Redemption"],
  ["REWARD_PTS", "Reward points"],
  ["OTHER", "Other"],
  ["CustomDiscount", "Discount"],
  ["CustomTax", "Tax"],
  ["BalanceTopUp", "Balance top up"],
  ["CreditTopUp", "Credit top up"],
]);

export const toReceiptName = (name: string | undefined, fallback: string): string =>
  name ? (ENGLISH_NAMES.get(name) ?? name) : fallback;

/** A line may name a method of the business's own by its reference alone. Empty when it has no name at all. */
export function namePaymentLine(
  { name, paymentMethod }: Pick<SubPayment, "name" | "paymentMethod">,
  settings: PosSettings | undefined,
): string {
  const stored = name || paymentMethod;
  const entry = settings?.customPaymentMethods?.find(({ referenceId }) => referenceId === stored);
  return toReceiptName(entry?.name || stored, "");
}

export function namePaymentMode(
  { paymentMode, payments }: Payment,
  settings: PosSettings | undefined,
): string {
  const line = payments?.find((one) => one?.paymentMethod === paymentMode && one.type !== "PREVIOUS");
  return namePaymentLine({ name: paymentMode && line?.name, paymentMethod: paymentMode }, settings);
}
