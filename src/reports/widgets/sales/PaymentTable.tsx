/*
 * Draws the payments of the sales record from the context as a table without row selection, each
 * row known by its payment id.
 */
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { EmbeddedTable } from "../../../design-system/collection/simple/EmbeddedTable.tsx";
import { usePaymentTableColumns } from "../../../payments/widgets/usePaymentTableColumns.ts";
import { useSalesData } from "./SalesDataContext.ts";

/**
 * One array for all renders: an empty one written in place would look like new data to the table
 * each time.
 */
const NONE: Payment[] = [];

export function PaymentTable() {
  const { payments = NONE } = useSalesData();
  return (
    <EmbeddedTable
      tableId="sales-analytics-dashboard-payment-list"
      columns={usePaymentTableColumns()}
      data={payments}
      getItemKey={getPaymentKey}
      enableRowSelection={false}
    />
  );
}

const getPaymentKey = ({ paymentId }: Payment) => paymentId;
