/*
 * Reacts to a customer's id in the address by reporting the deletion, showing a toast and moving
 * on to the plain list. The id in the query string is what sets it off; without one, nothing
 * happens.
 */
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate, useSearchParams } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import { useCustomers } from "../../records/useCustomers.ts";

/** Whoever deletes a customer on the profile is led here, and hears here that it is done. */
export function useDeletedCustomerLink(addToast: (toast: ToastItem) => void): void {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { onCustomerDeleted } = useCustomers();
  const customerId = useSearchParams()[0].get("recentlyDeletedCustomerId");

  // The stable callback keeps the effect from running again merely because addToast or t is new on
  // a render. Replacing the history entry means that going back does not return to the address
  // that announces the deletion.
  const confirm = useStableCallback((deletedId: string) => {
    onCustomerDeleted(deletedId);
    addToast({ toastId: deletedId, color: "success", title: t("FieldDeleted", { field: t("Customer") }) });
    void navigate(ROUTES.CUSTOMERS_LIST, { replace: true });
  });
  useEffect(() => {
    if (customerId) confirm(customerId);
  }, [customerId, confirm]);
}
