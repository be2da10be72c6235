// What the editors of discounts and vouchers offer to choose from.
import {
  DISCOUNT_CONDITION_TYPE,
  DISCOUNT_TYPE,
  DISCOUNT_VALUE_TYPE,
} from "../../../contracts/promotions.ts";

/**
 * Each value comes from the contract, while i18nLabel and i18nDescription are text keys, so
 * renaming a key here means renaming it in the translations. The const assertion keeps values,
 * icons and colours as literal types, so a misspelt one can be caught where they are used.
 */
export const DISCOUNT_TYPE_OPTIONS = [
  {
    value: DISCOUNT_TYPE.WholeBillDiscount,
    label: "Whole Bill Discount",
    i18nLabel: "WholeBillDiscount",
    i18nDescription: "WholeBillDiscountDescription",
    iconName: "receipt",
    color: "brand",
  },
  {
    value: DISCOUNT_TYPE.CategoryDiscount,
    label: "Category",
    i18nLabel: "CategoryDiscount",
    i18nDescription: "CategoryDiscountDescription",
    iconName: "category",
    color: "information",
  },
  {
    value: DISCOUNT_TYPE.ItemDiscount,
    label: "Item",
    i18nLabel: "ItemDiscount",
    i18nDescription: "ItemDiscountDescription",
    iconName: "discount",
    color: "success",
  },
  {
    value: DISCOUNT_TYPE.ComplimentaryItem,
    label: "Complimentary Item",
    i18nLabel: "ComplimentaryItem",
    i18nDescription: "ComplimentaryItemDescription",
    iconName: "star",
    color: "warning",
  },
  {
    value: DISCOUNT_TYPE.ThirdParty,
    label: "Third Party",
    i18nLabel: "ThirdParty",
    i18nDescription: "ThirdPartyDescription",
    iconName: "connect",
    color: "neutral",
  },
  {
    value: DISCOUNT_TYPE.Bundle,
    label: "Bundle",
    i18nLabel: "Bundle",
    i18nDescription: "BundleDescription",
    iconName: "stack",
    color: "special",
  },
] as const;

/**
 * These four conditions are shared with discounts through the spread below, so adding one here
 * offers it there as well.
 */
export const VOUCHER_CONDITION_TYPE_OPTIONS = [
  { value: DISCOUNT_CONDITION_TYPE.None, i18nLabel: "None" },
  { value: DISCOUNT_CONDITION_TYPE.Item, i18nLabel: "Item" },
  { value: DISCOUNT_CONDITION_TYPE.Tag, i18nLabel: "Tag" },
  { value: DISCOUNT_CONDITION_TYPE.TotalPrice, i18nLabel: "TotalBillValue" },
] as const;

/**
 * Discounts can also depend on a quantity, which vouchers do not offer; it comes last in the list.
 */
export const DISCOUNT_CONDITION_TYPE_OPTIONS = [
  ...VOUCHER_CONDITION_TYPE_OPTIONS,
  { value: DISCOUNT_CONDITION_TYPE.Quantity, label: "Quantity", i18nLabel: "Quantity" },
] as const;

/**
 * Entries are told apart by id here, not by value as in the other lists, so the two shapes cannot
 * be swapped in a picker.
 */
export const DISCOUNT_VALUE_TYPE_OPTIONS = [
  { id: DISCOUNT_VALUE_TYPE.Percentage, i18nLabel: "Percentage" },
  { id: DISCOUNT_VALUE_TYPE.Amount, i18nLabel: "Amount" },
] as const;

/**
 * The values are plain strings and not taken from the contract's constants, so code that compares
 * them has to use the same spelling.
 */
export const VOUCHER_VALIDITY_OPTIONS = [
  { value: "never", i18nLabel: "NeverExpire", i18nDescription: "VoucherNeverExpires" },
  { value: "relative", i18nLabel: "RelativeValidity", i18nDescription: "ValidityStartsFromActivation" },
  { value: "exact-date", i18nLabel: "ExactDate", i18nDescription: "FixedStartAndEndDate" },
] as const;

/**
 * ISO 8601 durations: "P3D" is three days and "P1M" one month. M means months here because no T
 * precedes it; "PT1M" would be one minute.
 */
export const ACTIVATION_DELAY_OPTIONS = ["P1D", "P3D", "P7D", "P1M"] as const;

/**
 * Same notation, from seven days to one year. Months and years follow the calendar, so "P1M" has
 * no fixed number of days.
 */
export const VALID_DURATION_OPTIONS = ["P7D", "P1M", "P3M", "P6M", "P1Y"] as const;
