// What the payments list can be filtered by.
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { getAvailablePaymentMethods } from "../../../checkout/records/paymentMethods.ts";
import { usePosSettings } from "../../../checkout/records/usePosSettings.ts";
import { CUSTOMER_FILTER } from "../../../customers/widgets/pick/CUSTOMER_FILTER.ts";
import type { FilteringOption, FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import { CREATED_AT_FILTER } from "../../records/describeListWindow.ts";
import { useNamePaymentMethod } from "../../records/useNamePaymentMethod.ts";

/**
 * Spread after the key and label, so these entries take both operators unchanged.
 */
const TEXT = { operators: [":", "!:"], defaultValue: "" } as const;
/**
 * Operators named after this spread replace the pair: memberIds ends up with ":" alone,
 * paymentModes with ":" and "!:".
 */
const ONE_OF = { inputType: "select", operators: ["=", "!="], defaultValue: "" } as const;

/**
 * Both the filter bar and usePaymentsTableQuery read this array. The keys are repeated as
 * propertyKey in usePaymentFilterOptions and, for createdBetween, in the page hook's readFilters,
 * so a renamed key must change there too or its options and links no longer match.
 */
export const PAYMENT_FILTERS: FilteringProperty[] = [
  { ...CREATED_AT_FILTER, propertyLabel: "PaymentDate", isWindow: true },
  {
    key: "createdBetween",
    propertyLabel: "DateRange",
    inputType: "date-range",
    operators: ["="],
    isWindow: true,
  },
  { key: "paymentId", propertyLabel: "PaymentId", ...TEXT },
  CUSTOMER_FILTER,
  { key: "customerName", propertyLabel: "CustomerName", ...TEXT },
  { key: "memberIds", propertyLabel: "Members", ...ONE_OF, operators: [":"] },
  { key: "bookingId", propertyLabel: "bookingId", ...TEXT },
  { key: "status", propertyLabel: "Status", ...ONE_OF },
  { key: "purpose", propertyLabel: "PaymentPurpose", ...ONE_OF },
  { key: "paymentModes", propertyLabel: "PaymentMethod", ...ONE_OF, operators: [":", "!:"] },
  { key: "paymentLocation", propertyLabel: "Location", ...ONE_OF },
  { key: "billPlzId", propertyLabel: "billPlzId", ...TEXT },
  { key: "note", propertyLabel: "Note", ...TEXT },
];

/**
 * Each value is both what the filter compares with and the translation key of its label, so a
 * value added here needs a text as well.
 */
const STATUSES = ["PAID", "CANCELLED", "PENDING", "NA", "FAILED"] as const;
const PURPOSES = ["DEPOSIT", "SERVICE", "GENERAL"] as const;
const LOCATIONS = ["ONLINE", "IN_STORE"] as const;

/**
 * Joins the choices of all select filters into one flat list, in which propertyKey ties each
 * choice to its filter.
 */
export function usePaymentFilterOptions(): FilteringOption[] {
  const { t } = useTranslation();
  const nameMethod = useNamePaymentMethod();
  const { memberOptions } = useMembers();
  // Undefined until the settings are there; the memo below depends on it and builds the list again
  // when it arrives.
  const customPaymentMethods = usePosSettings().posSettings?.customPaymentMethods;
  return useMemo(() => {
    // A filter has no single sale to judge by, so the customer and the redeemable rewards are
    // fixed as present. The custom methods are the only input that varies.
    const methods = getAvailablePaymentMethods({
      customPaymentMethods,
      hasCustomer: true,
      rewardProgram: { redeemableAsCashDiscount: true },
    });
    // A method with referenceId "m1" becomes a paymentModes option with value "m1", and its label
    // comes from nameMethod, not from t as with the fixed values.
    return [
      ...memberOptions.map(({ label, value }) => ({ propertyKey: "memberIds", label, value })),
      ...STATUSES.map((value) => ({ propertyKey: "status", label: t(value), value })),
      ...PURPOSES.map((value) => ({ propertyKey: "purpose", label: t(value), value })),
      ...LOCATIONS.map((value) => ({ propertyKey: "paymentLocation", label: t(value), value })),
      ...methods.map(({ name, referenceId: value }) => ({
        propertyKey: "paymentModes",
        label: nameMethod({ name, paymentMethod: value }),
        value,
      })),
    ];
  }, [t, nameMethod, memberOptions, customPaymentMethods]);
}
