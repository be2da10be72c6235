import { toMoney } from "../../checkout/records/cart/money.ts";
import { sanitizeThermalText } from "./sanitizeThermalText.ts";

/** For the screen, for a thermal printer, or as the texts are. */
export type ReceiptOutputFormat = "html" | "thermal" | "text";

const TWO_DECIMALS = { minimumFractionDigits: 2, maximumFractionDigits: 2 };
const formats = new Map<string, (amount: number) => string>();

/** As "RM 1,250.00", with two decimals in every currency. */
export function formatReceiptCurrency(
  amount: number | null | undefined,
  currency?: string | null,
  outputFormat: ReceiptOutputFormat = "html",
): string {
  if (amount === null || amount === undefined) return "";
  const code = (currency || "MYR").toUpperCase();
  const format = formats.get(code) ?? createFormat(code);
  formats.set(code, format);
  // As the bill is rounded, so that the only item's line reads like the subtotal.
  const text = format(toMoney(amount));
  return outputFormat === "thermal" ? sanitizeThermalText(text) : text;
}

function createFormat(currency: string): (amount: number) => string {
  if (!/^[A-Z]{3}$/.test(currency))
    return (amount) => `${currency} ${amount.toLocaleString("en-MY", TWO_DECIMALS)}`;
  return new Intl.NumberFormat("en-MY", { style: "currency", currency, ...TWO_DECIMALS }).format;
}
