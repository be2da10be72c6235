/*
 * Builds what a list page needs to delete customers: the action, the names to show and a checkbox
 * as an extra question. The checkbox's state lives in this hook, and deleteItems passes on the
 * choice of the latest render.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import type { Deletion } from "../../../design-system/collection/page/CollectionPageProps.ts";
import { useCustomers } from "../../records/useCustomers.ts";

/** Deletes customers, with what they have left in credits and vouchers if the person says so. */
export function useCustomersDeletion(selected: readonly Customer[]): Deletion<Customer> {
  const { t } = useTranslation();
  const { deleteCustomer } = useCustomers();
  const [deletesRedeemables, setDeletesRedeemables] = useState(false);
  // `selected` feeds only the names, where customers without one are dropped; deleteItems works on
  // the customers it is given.
  return {
    deleteItems: (customers) =>
      deleteCustomer(
        customers.map(({ customerId }) => customerId),
        deletesRedeemables,
      ),
    selectedNames: selected.flatMap(({ customerName }) => customerName || []),
    question: (
      <Checkbox isSelected={deletesRedeemables} onChange={setDeletesRedeemables}>
        {t("AlsoDeleteRedeemables")}
      </Checkbox>
    ),
    // Otherwise a tick would still be set when the question is next asked.
    onClosed: () => setDeletesRedeemables(false),
  };
}
