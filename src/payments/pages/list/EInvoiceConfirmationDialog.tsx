/*
 * Shows the payments that are about to go on one e-invoice, with their number and total, and
 * submits them on request. The chosen payments pass through the submission hook, which hands back
 * those that still can be sent and the refusals of the others. Table, count and total are drawn
 * from that returned list, so they shrink together when a submission finds payments that must stay
 * out. The user then has to press Submit again under the new total.
 */
import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { formatMoney, roundAmount } from "../../../core/money/formatMoney.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { useDoubleClickGuard } from "../../../design-system/behaviour/useDoubleClickGuard.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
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
  // Rounded before the comparison, so that a tiny remainder of floating-point arithmetic does not
  // pass for money. Payments dropped here are not counted as left out below.
  const chosen = payments.filter(
    (payment) => roundAmount(computePaymentBreakdown(payment).totalCollection) > 0,
  );
  const submission = useEInvoiceSubmission(chosen);
  const { payments: listed, refusals } = submission;
  // Each amount is rounded before it is added, and a missing one counts as 0. For example 10.1 and
  // 20.2 are shown as RM 30.30.
  const total = listed.reduce((sum, { totalIncludingTax }) => sum + roundAmount(totalIncludingTax ?? 0), 0);
  // Counts what the submission has taken out since the dialog opened: of 10 chosen with 8 still
  // listed, 2 are left out.
  const leftOut = chosen.length - listed.length;
  const summary = useRef<HTMLDivElement>(null);
  // Nothing is sent with a total that nobody has seen.
  useEffect(() => {
    // Runs again whenever the number changes, so going from 2 left out to 3 brings the summary
    // back into view.
    if (leftOut > 0) summary.current?.scrollIntoView({ block: "end" });
  }, [leftOut]);
  // On once payments were left out and the attempt that found them has ended, when Submit can be
  // pressed again under a changed total.
  useDoubleClickGuard(leftOut > 0 && !submission.isSubmitting);
  return (
    <EInvoiceDialog
      header={t("Confirmation")}
      submission={submission}
      action={{
        label: t("Submit"),
        isDisabled: listed.length === 0,
        // No buyer is passed. The promise is dropped because the outcome comes back through the
        // submission object.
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
      <div role="status" ref={summary}>
        <Stack>
          {leftOut > 0 && (
            <Toast
              toastId="left-out"
              variant="banner"
              color="warning"
              iconName="info"
              hideClose
              title={t("LeftOutOfInvoice", { number: leftOut })}
            >
              {refusals.map(describeFailure).join(". ")}
            </Toast>
          )}
          <Card>
            <ColumnLayout columns={2}>
              <LabelledValue label={t("NumberOfTransactions")}>{listed.length}</LabelledValue>
              <LabelledValue label={t("totalAmount")}>{formatMoney(total, CURRENCY)}</LabelledValue>
            </ColumnLayout>
          </Card>
        </Stack>
      </div>
    </EInvoiceDialog>
  );
}
