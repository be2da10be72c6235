/*
 * Shows a payment's items as an embedded table, with one of two sets of columns depending on
 * whether the payment is a legacy one. In the newer set, opening a row puts it into the shared
 * details store, and the item dialog reads it from there. On screens that aren't large the total
 * column is pinned.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Payment } from "../../../../../contracts/records/Payment.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { EmbeddedTable } from "../../../../design-system/collection/simple/EmbeddedTable.tsx";
import type { PaymentItemRow } from "../createPaymentDetailsStore.ts";
import { usePaymentCurrency } from "../usePaymentCurrency.ts";
import { usePaymentDetails } from "../usePaymentDetails.ts";
import {
  getItemRowKey,
  getLegacyPaymentItemColumns,
  getPaymentItemColumns,
  toItemRows,
} from "./paymentItemColumns.tsx";

export function PaymentItemsSection({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const { isLargeScreen } = useTessaroScreenBreakpoint();
  const currency = usePaymentCurrency();
  const { store, isLegacyPayment } = usePaymentDetails();
  const rows = useMemo(() => toItemRows(payment.items), [payment.items]);
  // Built again only when an input changes. The handler uses store.getState() and doesn't
  // subscribe, so opening a dialog doesn't render the table again.
  const columns = useMemo(() => {
    function onItemOpen(row: PaymentItemRow) {
      // The row is set before the dialog id, so the dialog never opens on the item that was in
      // focus before.
      store.getState().setFocusedPaymentItem(row);
      store.getState().setCurrentOpenDialogId("itemDetails");
    }
    // Both builders take the same input, but the legacy one ignores onItemOpen, so its rows don't
    // open the item dialog.
    return (isLegacyPayment ? getLegacyPaymentItemColumns : getPaymentItemColumns)({
      t,
      currency,
      onItemOpen,
    });
  }, [isLegacyPayment, t, currency, store]);
  return (
    <Card header={t("Items")}>
      <EmbeddedTable
        tableId="payment-details-items"
        // An order that was given to the columns of one generation does not suit the other.
        cachedStorageVersion={isLegacyPayment ? 1 : 2}
        columns={columns}
        pinnedColumnId={isLargeScreen ? undefined : "total"}
        data={rows}
        getItemKey={getItemRowKey}
        enableRowSelection={false}
        disableVerticalScroll
      />
    </Card>
  );
}
