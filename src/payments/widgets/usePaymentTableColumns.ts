/*
 * Gathers from hooks what the payment columns depend on (time zone, language, currency,
 * permissions) and passes it to `getPaymentTableColumns`, which calls no hooks itself.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useCommissionPermissions } from "../../core/permissions/useAccess.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { useShouldHideCustomerContacts } from "../../customers/records/useShouldHideCustomerContacts.ts";
import { useBusinessCurrency } from "../records/useBusinessCurrency.ts";
import { useNamePaymentMethod } from "../records/useNamePaymentMethod.ts";
import { getPaymentTableColumns } from "./getPaymentTableColumns.tsx";

/** The columns of a table of payments, as whoever is signed in may see them. */
export function usePaymentTableColumns() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const locale = useDateLanguage();
  const currency = useBusinessCurrency();
  const { canViewCommissionValues } = useCommissionPermissions();
  const nameMethod = useNamePaymentMethod();
  const hideContacts = useShouldHideCustomerContacts().shouldHideContacts;
  // The columns stay the same object until an input changes. Whatever is passed in must also be in
  // the list: without `hideContacts` there, for one, columns built earlier would go on showing
  // full phone numbers after it turned true.
  return useMemo(
    () =>
      getPaymentTableColumns({
        timeZone,
        currency,
        t,
        nameMethod,
        canViewCommissionValues,
        hideContacts,
        locale,
      }),
    [timeZone, currency, t, nameMethod, canViewCommissionValues, hideContacts, locale],
  );
}
