/*
 * Reads one customer and hands the record, the rights and the actions to the pages drawn inside,
 * through the context of the Outlet. A small store beside the query holds the chosen tab and the
 * notifications, which are drawn here so that they show over whichever page is open. When there is
 * no customer to show, NoCustomerPage takes the place of the inner page.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Outlet, useParams } from "react-router";
import { useStore } from "zustand";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { ToastStack } from "../../../design-system/toasts/ToastStack.tsx";
import { useCustomerDetailsQuery } from "../../records/useCustomerDetailsQuery.ts";
import { CUSTOMER_DETAILS_TAB } from "./CUSTOMER_DETAILS_TAB.ts";
import { createCustomerDetailsStore } from "./createCustomerDetailsStore.ts";
import { NoCustomerPage } from "./NoCustomerPage.tsx";
import type { CustomerDetailsContext } from "./useCustomerDetails.ts";

/** Around the pages of one customer. What was begun for one must not go on with the next. */
export function CustomerDetailsLayout() {
  const { id } = useParams();
  // A new id means a new key, so React throws the old component away together with its store,
  // notifications and half-done work.
  return <OneCustomer key={id} customerId={id} />;
}

function OneCustomer({ customerId }: { customerId: string | undefined }) {
  const { t } = useTranslation();
  const { business, currUser } = useAppContext();
  const branch = useAppStore((state) => state.currBranch);
  const { canEdit, canDelete } = useCanUserAccessThisPage({ href: ROUTES.CUSTOMER_DETAILS });
  // The function runs on the first draw only, so one store lasts as long as this customer is open.
  // It starts with the business, branch and user of that moment.
  const [store] = useState(() =>
    createCustomerDetailsStore({ business, branch, currUser: currUser ?? null }),
  );
  const { onAddNotifications, onNotificationsDismissed, onTabChange } = store.getState();
  const notifications = useStore(store, (state) => state.notifications);

  const query = useCustomerDetailsQuery({
    businessId: business?.businessId,
    branchId: branch?.branchId,
    customerId,
    // Each update gets a fresh id, so two saves in a row give two toasts.
    onCustomerUpdated() {
      const title = t("FieldUpdated", { field: t("Customer") });
      onAddNotifications({ toastId: createRandomId(), color: "success", title });
    },
  });
  const { customer = null, isNotFound, error, refetch, updateCustomer, isUpdating, deleteCustomer } = query;

  const context: CustomerDetailsContext = {
    store,
    customer,
    isLoading: customer === null,
    error,
    refetch,
    business,
    branch,
    canEdit,
    canDelete,
    updateCustomer,
    isUpdating,
    deleteCustomer,
    onAddNotifications,
    // The activities come from the history within the customer record, so choosing that tab reads
    // the record again. The tab changes at once, without waiting for it.
    onTabChange(tab) {
      onTabChange(tab);
      if (tab === CUSTOMER_DETAILS_TAB.RecentActivities) void refetch();
    },
  };
  // A customer already read stays on screen when a later reading fails, and the error goes to the
  // page by the context. During the first reading there is neither customer nor error, so the
  // inner page draws its loading state.
  const isMissing = customer === null && (isNotFound || error !== null);
  return (
    <>
      {isMissing ? <NoCustomerPage failure={error} onRetry={refetch} /> : <Outlet context={context} />}
      <ToastStack
        toasts={notifications}
        position="fixed-bottom-right"
        onToastRemoved={onNotificationsDismissed}
      />
    </>
  );
}
