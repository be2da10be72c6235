/*
 * Gathers the five things the customer columns depend on and hands them to getCustomerColumns. The
 * result is memoised on exactly those five, so the columns are built anew only when one of them
 * changes.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { DEFAULT_CURRENCY } from "../../../../rules/currencies.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useCustomerAttributeConfig } from "../../records/useCustomerAttributeConfig.ts";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import { getCustomerColumns } from "../../widgets/columns/getCustomerColumns.tsx";

/** The columns of the customers list, the business's own fields among them. */
export function useCustomerColumns() {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { business } = useAppContext();
  // Without a business the id is undefined and the hook is called all the same, since hooks must
  // run in the same order on every render.
  const { attributes } = useCustomerAttributeConfig(business?.businessId);
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  // Only null and undefined give way to the default here; an empty currency would pass through.
  const currency = business?.currency ?? DEFAULT_CURRENCY;
  return useMemo(
    () => getCustomerColumns({ currency, formatTime, t, customerAttributes: attributes, shouldHideContacts }),
    [currency, formatTime, t, attributes, shouldHideContacts],
  );
}
