/*
 * Brings together the query, the columns, the menu and the dialog state of the payments list.
 * Filters in the address hold the query back at first; an effect moves them into the collection
 * store and empties the address, after which the query may run with them. The menu works on the
 * ticked payments: each dialog gets the list that was current when it was opened.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { useSearchParams } from "react-router";
import { PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import type { FilterToken } from "../../../design-system/collection/logic/FilterQuery.ts";
import { readDateRange } from "../../../design-system/collection/logic/readDateRange.ts";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import { useCollectionStore } from "../../../design-system/collection/store/TableStoreContext.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { mayDeleteAll, mayVoidAll } from "../../records/paymentRights.ts";
import { usePaymentViewer } from "../../records/usePaymentViewer.ts";
import type { PaymentRemoval } from "../../records/usePaymentWrites.ts";
import { usePaymentTableColumns } from "../../widgets/usePaymentTableColumns.ts";
import { usePaymentsTableQuery } from "./usePaymentsTableQuery.ts";

/** It works on the payments that were ticked when it opened, whatever the list does meanwhile. */
interface OpenDialog {
  /**
   * Void and delete share the confirmation dialog of PaymentsPage; the other three must match the
   * keys of its DIALOGS.
   */
  kind: PaymentRemoval | "receipts" | "buyer" | "confirmation";
  payments: Payment[];
}

/** What the payments list shows, and what it does beside what every list does. */
export function usePaymentsPage() {
  const { t } = useTranslation();
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.PAYMENTS });
  const viewer = usePaymentViewer();
  const store = useCollectionStore();
  const [dialog, setDialog] = useState<OpenDialog>();
  const [address, setAddress] = useSearchParams();
  const wanted = readFilters(address);
  const isFiltered = wanted.length > 0;
  // The query stays disabled while the address still carries filters, so the unfiltered list is
  // not fetched first only to be replaced.
  const page = useCollectionPage({
    list: usePaymentsTableQuery({ enabled: canView && !isFiltered }),
    columns: usePaymentTableColumns(),
    getItemKey: ({ paymentId = "" }: Payment) => paymentId,
    fieldLabelKey: "Payment",
    searchLabel: t("SearchFieldd", { field: t("payments") }),
  });

  // An effect event sees the latest filters, page and store without making them dependencies, so
  // the effect below runs only when isFiltered changes.
  const applyFilters = useEffectEvent(() => {
    const { ec_onFilterQueryChange, ec_setIsFilterOpen } = store.getState();
    // Clearing has to come first: filters left from before must not mix with the linked ones, and
    // clearing afterwards would take the new ones away.
    page.clearFilters();
    ec_onFilterQueryChange({ operation: "and", tokens: wanted });
    ec_setIsFilterOpen(true);
    // A reload must not undo what is chosen from here on.
    setAddress({}, { replace: true });
  });
  // Emptying the address turns isFiltered false, and the effect then does nothing. Another link
  // with filters turns it true and applies them again.
  useEffect(() => {
    if (isFiltered) applyFilters();
  }, [isFiltered]);

  const { selectedItems: payments, isNoItemSelected, onNotificationsAdd: addToast } = page;
  function startEInvoice() {
    // With three ticked and one paid, the buyer form opens for that one; with two paid, the
    // confirmation opens for both; with none, only a toast appears.
    const paid = payments.filter(({ status }) => status === PAYMENT_STATUS.PAID);
    if (paid.length > 0) setDialog({ kind: paid.length === 1 ? "buyer" : "confirmation", payments: paid });
    else addToast({ toastId: "none-paid", color: "information", title: t("OnlyPaidPaymentsInvoiced") });
  }

  // Builds a click handler around the selection of the current render, which is how the dialog
  // comes by its own fixed list.
  const opens = (kind: OpenDialog["kind"]) => () => setDialog({ kind, payments });
  // Void and delete depend on a check of the viewer against the ticked payments. Receipts and
  // e-invoice need only a selection, and startEInvoice sorts out the unpaid ones when pressed.
  const menuItems: MenuItem[] = [
    ...page.exportItems,
    {
      id: "exportReceiptsToPdf",
      i18nLabel: "ExportReceiptsToPDF",
      iconName: "print",
      disabled: isNoItemSelected,
      onClick: opens("receipts"),
    },
    {
      id: "void",
      i18nLabel: "Void",
      iconName: "void",
      color: "danger",
      disabled: !mayVoidAll(viewer, payments),
      onClick: opens("void"),
    },
    {
      id: "delete",
      i18nLabel: "Delete",
      iconName: "delete",
      color: "danger",
      disabled: !mayDeleteAll(viewer, payments),
      onClick: opens("delete"),
    },
    {
      id: "eInvoice",
      i18nLabel: "E-Invoice",
      iconName: "plus",
      disabled: isNoItemSelected,
      onClick: startEInvoice,
    },
  ];
  return { page, menuItems, dialog, closeDialog: () => setDialog(undefined) };
}

/** A report's link names its period by two dates, and a customer's profile the customer. */
function readFilters(address: URLSearchParams): FilterToken[] {
  // Turns "2024-01-01,2024-01-31" into "2024-01-01 - 2024-01-31". The pattern checks only the
  // shape, so 2024-13-45 passes it; readDateRange then judges the dates, and its result serves
  // purely as that test.
  const dates = /^(\d{4}-\d\d-\d\d),(\d{4}-\d\d-\d\d)$/.exec(address.get("createdAt") ?? "");
  const period = dates?.slice(1).join(" - ");
  // A missing or empty id gives no filter, and the name is used only as the label of the id's
  // filter.
  const customerId = address.get("customerId");
  const valueLabel = address.get("customerName") ?? undefined;
  return [
    ...(period && readDateRange(period, "UTC")
      ? [{ propertyKey: "createdBetween", operator: "=", value: period }]
      : []),
    ...(customerId ? [{ propertyKey: "customerId", operator: "=", value: customerId, valueLabel }] : []),
  ];
}
