import { formatMoney } from "../../../core/money/formatMoney.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";

/** Writes an amount in the business's currency. */
export function useMoney() {
  const currency = useBusinessCurrency();
  return (amount: number | undefined): string => formatMoney(amount ?? 0, currency);
}
