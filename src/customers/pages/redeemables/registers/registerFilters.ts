/*
 * Defines what the registers can be filtered by and which choices the select filters offer.
 * buildRegisterFilters places one catalogue filter, for packages or vouchers, among the filters
 * common to both registers. The two exports are joined only by key: an option reaches its filter
 * through a propertyKey equal to that filter's key, so rename both together.
 */
import type { TFunction } from "i18next";
import { LIST_OPERATOR } from "../../../../../contracts/lists.ts";
import type {
  FilteringOption,
  FilteringProperty,
} from "../../../../design-system/filter/FilteringProperty.ts";
import { CustomerFilterInput } from "../../../widgets/pick/CustomerFilterInput.tsx";

const { EQUALS, DIFFERS, CONTAINS, LACKS, BELOW, AT_MOST, ABOVE, AT_LEAST } = LIST_OPERATOR;

/**
 * as const keeps inputType the literal "custom" instead of widening it to string when the object
 * is spread.
 */
const CUSTOM = { inputType: "custom", operators: [EQUALS, DIFFERS] } as const;
const CHOICE = { inputType: "select", operators: [EQUALS, DIFFERS] } as const;

/** The registers differ in the catalogue's thing that they filter by. */
export const buildRegisterFilters = (
  catalogue: Pick<FilteringProperty, "key" | "propertyLabel" | "customInputComponent">,
): FilteringProperty[] => [
  { key: "customerId", propertyLabel: "Customer", ...CUSTOM, customInputComponent: CustomerFilterInput },
  { ...CUSTOM, ...catalogue },
  { key: "status", propertyLabel: "Status", ...CHOICE },
  { key: "isFullyRedeemed", propertyLabel: "FullyRedeemed", ...CHOICE },
  { key: "hasExpiryDate", propertyLabel: "HasExpiryDate", ...CHOICE },
  {
    key: "expiredAt",
    propertyLabel: "ExpiryDate",
    inputType: "date",
    operators: [BELOW, AT_MOST, ABOVE, AT_LEAST],
  },
  {
    key: "purchasedAt",
    propertyLabel: "PurchaseDate",
    inputType: "date",
    operators: [ABOVE, AT_LEAST],
    defaultOperator: AT_LEAST,
  },
  { key: "note", propertyLabel: "Notes", inputType: "text", operators: [CONTAINS, LACKS] },
];

/**
 * All values are strings, the yes and no choices included. flatMap makes two options for each of
 * its two keys, which with the two statuses gives six.
 */
export const listRegisterFilterOptions = (t: TFunction): FilteringOption[] => [
  { propertyKey: "status", value: "active", label: t("ActiveRedeemable") },
  { propertyKey: "status", value: "redeemed", label: t("Redeemed") },
  ...["isFullyRedeemed", "hasExpiryDate"].flatMap((propertyKey) => [
    { propertyKey, value: "true", label: t("Yes") },
    { propertyKey, value: "false", label: t("No") },
  ]),
];
