/*
 * Gives reports the currency of the business, or the default one while that is undefined or empty.
 */
import { DEFAULT_CURRENCY } from "../../../../rules/currencies.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";

export const useReportCurrency = () => useBusinessCurrency() || DEFAULT_CURRENCY;
