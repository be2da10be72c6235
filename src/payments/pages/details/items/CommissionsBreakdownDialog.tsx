/*
 * Shows a read-only table of the commission figures kept on a payment's items, in an overlay.
 * Whether it is open depends on the shared details store: it shows while currentOpenDialogId is
 * "commsBreakdown", and closing it sets that id to null. The rows come from the payment it is
 * given, not from the edit form.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Payment } from "../../../../../contracts/records/Payment.ts";
import { EmbeddedTable } from "../../../../design-system/collection/simple/EmbeddedTable.tsx";
import { Overlay } from "../../../../design-system/overlays/Overlay.tsx";
import { usePaymentCurrency } from "../usePaymentCurrency.ts";
import { usePaymentDetailsStore } from "../usePaymentDetails.ts";
import { getItemRowKey, getLegacyCommissionColumns, toItemRows } from "./paymentItemColumns.tsx";

/** The commission that an older record keeps on each of its items. */
export function CommissionsBreakdownDialog({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const currency = usePaymentCurrency();
  const { currentOpenDialogId, setCurrentOpenDialogId } = usePaymentDetailsStore((state) => state);
  // Rows and columns are memoised so the table gets the same references when only the dialog state
  // changes.
  const rows = useMemo(() => toItemRows(payment.items), [payment.items]);
  const columns = useMemo(() => getLegacyCommissionColumns({ t, currency }), [t, currency]);
  return (
    <Overlay
      isOpen={currentOpenDialogId === "commsBreakdown"}
      setOpen={() => setCurrentOpenDialogId(null)}
      header={t("CommsBreakdown")}
      maxWidthPercentage={75}
    >
      <EmbeddedTable
        tableId="simple-comms-breakdown-table"
        columns={columns}
        data={rows}
        getItemKey={getItemRowKey}
        enableRowSelection={false}
        disableVerticalScroll
      />
    </Overlay>
  );
}
