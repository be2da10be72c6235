import { useTranslation } from "react-i18next";
import { formatMoney, roundAmount } from "../../../core/money/formatMoney.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { computePaymentBreakdown } from "../../records/computePaymentBreakdown.ts";
import { SimpleDataTable } from "../../widgets/SimpleDataTable.tsx";
import { EInvoiceDialog } from "./EInvoiceDialog.tsx";
import type { SelectionDialogProps } from "./SelectionDialogProps.ts";
import { useEInvoiceSubmission } from "./useEInvoiceSubmission.ts";

/** The tax authority counts in ringgit. */
const CURRENCY = "myr";

/** Several payments go on one document without a buyer: those of them by which money came in. */
export function EInvoiceConfirmationDialog({ payments, onClose }: SelectionDialogProps) {
  const { t } = useTranslation();
  const listed = payments.filter(
    (payment) => roundAmount(computePaymentBreakdown(payment).totalCollection) > 0,
  );
  const total = listed.reduce((sum, { totalIncludingTax }) => sum + roundAmount(totalIncludingTax ?? 0), 0);
  const submission = useEInvoiceSubmission(listed);
  return (
    <EInvoiceDialog
      header={t("Confirmation")}
      submission={submission}
      action={{
        label: t("Submit"),
        isDisabled: listed.length === 0,
        onPress: () => void submission.submit(),
      }}
      onClose={onClose}
    >
      <SimpleDataTable
        data={listed}
        columns={[
          { label: t("Date"), value: "createdAt" },
          { label: t("PaymentId"), value: "paymentId" },
          { label: t("Amount"), value: "totalIncludingTax" },
        ]}
      />
      <Card>
        <ColumnLayout columns={2}>
          <LabelledValue label={t("NumberOfTransactions")}>{listed.length}</LabelledValue>
          <LabelledValue label={t("totalAmount")}>{formatMoney(total, CURRENCY)}</LabelledValue>
        </ColumnLayout>
      </Card>
    </EInvoiceDialog>
  );
}
