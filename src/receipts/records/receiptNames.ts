// Records name some things by a key. A customer reads their English names, whatever the interface's language.
import type { Payment, SubPayment } from "../../../contracts/records/Payment.ts";
import type { PosSettings } from "../../../contracts/records/PosSettings.ts";
import { nameItem } from "../../../rules/nameItem.ts";
import { namePaymentMethod } from "../../payments/records/namePaymentMethod.ts";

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
]);

export const toReceiptName = (name: string | undefined, fallback: string): string =>
  name ? (ENGLISH_NAMES.get(name) ?? nameItem(name)) : fallback;

/** Empty when it has no name at all. */
export function namePaymentLine(
  line: Pick<SubPayment, "name" | "paymentMethod">,
  settings: PosSettings | undefined,
): string {
  if ((line.name ?? line.paymentMethod) === undefined) return "";
  return namePaymentMethod(line, settings?.customPaymentMethods, (key) => toReceiptName(key, ""));
}

export function namePaymentMode(
  { paymentMode, payments }: Payment,
  settings: PosSettings | undefined,
): string {
  const line = payments?.find((one) => one?.paymentMethod === paymentMode && one.type !== "PREVIOUS");
  return namePaymentLine({ name: paymentMode && line?.name, paymentMethod: paymentMode }, settings);
}
