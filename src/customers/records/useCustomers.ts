import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Customer, RecentCustomer } from "../../../contracts/records/Customer.ts";
import { logger } from "../../core/logging/logger.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";
import { createCustomerOnce } from "./createCustomerOnce.ts";
import { dropListedCustomers, refreshCustomerTables } from "./customerLists.ts";
import { describeCustomerQuery } from "./customerQuery.ts";
import { useCustomerDeletion } from "./useCustomerDeletion.ts";
import { useCustomerUpdate } from "./useCustomerUpdate.ts";
import { useRecentCustomers } from "./useRecentCustomers.ts";
import { useShouldHideCustomerContacts } from "./useShouldHideCustomerContacts.ts";

/** What every list of customers knows of one. Whoever needs more loads the record. */
export type CustomerSummary = Omit<RecentCustomer, "lastUpdatedAt">;

/** What the checkout, the appointment screens and the lists do with customers. */
export function useCustomers() {
  const queryClient = useQueryClient();
  const { t } = useTranslation();
  const businessId = useAppContext().business?.businessId;
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  const recent = useRecentCustomers();
  const deleteCustomer = useCustomerDeletion(businessId);
  const update = useCustomerUpdate({ businessId, branchId });
  const [draftId, setDraftId] = useState(() => createRandomId());

  /** Rejects with the reason. A customer who is there already is given with the edited fields alone. */
  async function setSingleCustomer(
    customer: Partial<Customer> & Pick<Customer, "customerId">,
    create: boolean,
  ) {
    const { customerId, ...changes } = customer;
    if (!businessId || !customerId) throw new Error("Missing businessId or customerId");
    const writer = { businessId, branchId, hidesContacts: shouldHideContacts };
    const saved = create
      ? await createCustomerOnce(queryClient, { writer, customer, draftId, sentAt: nowInSeconds() })
          // Also after a failure: the customer may have been made all the same.
          .finally(() => void refreshCustomerTables(queryClient, businessId))
      : await update.mutateAsync({ customerId, changes });
    if (create) queryClient.setQueryData(describeCustomerQuery(businessId, saved.customerId).queryKey, saved);
    recent.addToRecentCustomers(saved);
    return saved;
  }

  /** Null when there is no such customer, or none that could be read. */
  async function getSingleCustomer(customerId: string): Promise<CustomerSummary | null> {
    const known = recent.findInRecentCustomers(customerId);
    if (known || !businessId) return known ?? null;
    try {
      const customer = await queryClient.fetchQuery(describeCustomerQuery(businessId, customerId));
      if (customer) recent.addToRecentCustomers(customer);
      return customer;
    } catch (failure) {
      logger.error("Failed to get customer", failure);
      return null;
    }
  }

  return {
    setSingleCustomer,
    /** The next new customer is no correction of the last one. */
    discardNewCustomer: () => setDraftId(createRandomId()),
    /** Brings a customer who was changed elsewhere to the top of the recent ones, without a call. */
    updateLocalCustomer: (customer: Partial<Customer> & Pick<Customer, "customerId">) =>
      recent.addToRecentCustomers({ ...recent.findInRecentCustomers(customer.customerId), ...customer }),
    /** The row with which a pick list offers to begin a new customer. */
    createCustomerOption: {
      label: t("CreateNewCustomer"),
      value: "create",
      iconName: "add",
      data: { customerId: "create" },
    } as const,
    getSingleCustomer,
    /** Takes a customer who is deleted already out of every list. */
    onCustomerDeleted(customerId: string): void {
      recent.removeFromRecentCustomers(customerId);
      if (businessId) dropListedCustomers(queryClient, businessId, [customerId]);
    },
    /** Rejects with the reason if any of them is still there. */
    deleteCustomer,
    addToRecentCustomers: recent.addToRecentCustomers,
    getRecentCustomers: recent.getRecentCustomers,
  };
}
