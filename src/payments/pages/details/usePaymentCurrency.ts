import { DEFAULT_CURRENCY } from "../../../../rules/currencies.ts";
import { useBusinessCurrency } from "../../records/useBusinessCurrency.ts";
import { usePaymentDetails } from "./usePaymentDetails.ts";

/** Of the payment that the page shows: it stays in the one in which it was made. */
export function usePaymentCurrency(): string {
  const businessCurrency = useBusinessCurrency();
  return usePaymentDetails().payment?.currency || businessCurrency || DEFAULT_CURRENCY;
}
