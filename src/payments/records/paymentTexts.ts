// How a payment's id, prices and items read on screens and receipts.
import i18next, { type TFunction } from "i18next";
import type { Price } from "../../../contracts/records/Price.ts";
import { formatMoney } from "../../core/money/formatMoney.ts";

/** The number that people see, without the business in front of it. */
export function formatPaymentId(paymentId: string | null | undefined): string {
  const id = paymentId?.trim();
  return id ? id.slice(id.indexOf("|") + 1) : "-";
}

export const formatPrice = (price: Price | null | undefined, currency?: string | null): string =>
  formatMoney(price?.amount, currency || price?.currency);

/** Top-ups and deposits are named by a text key; every other item has a name of its own. */
export function translateItemName(name: string | null | undefined): string {
  if (name === "CreditTopUp" || name === "BalanceTopUp" || name === "Deposit") return i18next.t(name);
  return name || "-";
}

/** The system's own things are named by a text key, a business's by their name. */
export const translateName = (t: TFunction, name = ""): string =>
  t(name, { nsSeparator: false, keySeparator: false });
