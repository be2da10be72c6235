import type { TFunction } from "i18next";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { describeFailure } from "../../core/services/describeFailure.ts";
import { OutcomeUnknown } from "../../core/services/lostAnswers.ts";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { TessaroConfirmProceedModal } from "../../design-system/overlays/TessaroConfirmProceedModal.tsx";
import { ToastBanner } from "../../design-system/toasts/ToastBanner.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { useGlobalToasts } from "../../shell/frame/useGlobalToasts.ts";
import { formatPaymentId } from "../records/paymentTexts.ts";
import { type PaymentOutcomes, type PaymentRemoval, usePaymentWrites } from "../records/usePaymentWrites.ts";

export interface ConfirmPaymentRemovalDialogProps {
  /** Null while it is closed. */
  operation: PaymentRemoval | null;
  /** Those at its opening count, whatever the list does meanwhile. */
  payments: readonly Payment[];
  onClose: () => void;
  /** What the person reads once all of them are voided or deleted. */
  describeSuccess: (operation: PaymentRemoval) => Pick<ToastItem, "title" | "children">;
  /** Called while the dialog is still open. */
  onDeleted?: () => void;
}

/** The outcome of the next try takes the place of a failure that still shows. */
const TOAST_ID = "payment-removal";

/** Asks before payments are voided or deleted, does it, and tells the outcome on whatever page the person is by then. */
export function ConfirmPaymentRemovalDialog(props: ConfirmPaymentRemovalDialogProps) {
  const { operation, payments, onClose, describeSuccess, onDeleted } = props;
  const { t } = useTranslation();
  const { runPaymentOperation } = usePaymentWrites();
  const { addToast, removeToast } = useGlobalToasts();
  const [asked, setAsked] = useState({ operation, payments, isOpen: operation !== null });
  if (operation && (!asked.isOpen || operation !== asked.operation)) {
    setAsked({ operation, payments, isOpen: true });
  }
  // The question stays as it was while the dialog fades.
  if (!operation && asked.isOpen) setAsked({ ...asked, isOpen: false });

  async function proceed() {
    if (!operation) return;
    const { done, failed } = await runPaymentOperation(operation, asked.payments);
    if (operation === "delete" && failed.length === 0 && done.length > 0) onDeleted?.();
    onClose();
    const toast = { toastId: TOAST_ID, dismissOnRouteChange: false };
    removeToast(TOAST_ID);
    if (failed.length > 0) return addToast({ ...toast, ...describeFailures(t, operation, failed) });
    if (done.length === 0) return;
    addToast({ ...toast, color: "success", iconName: "successful", ...describeSuccess(operation) });
  }

  const isVoid = asked.operation === "void";
  const field = t("payment");
  const ids = asked.payments.map(({ paymentId }) => formatPaymentId(paymentId)).join(", ");
  return (
    <TessaroConfirmProceedModal
      visible={operation !== null}
      header={t(isVoid ? "VoidFieldd" : "DeleteFieldd", { field })}
      confirmActionButton={
        isVoid ? (
          <Button $color="danger" iconName="void">
            {t("Void")}
          </Button>
        ) : (
          <SolidButton $color="danger" iconName="delete">
            {t("Delete")}
          </SolidButton>
        )
      }
      onProceed={proceed}
      onDismiss={onClose}
    >
      <Stack $size="S_200">
        <Text>{t(isVoid ? "ConfirmVoidingWithIdsDesc" : "ConfirmDeletingWithIdsDesc", { field, ids })}</Text>
        {isVoid && (
          <ToastBanner toastId="void-warning" color="danger" iconName="error" hideClose>
            {t("ConfirmVoidWarning")}
          </ToastBanner>
        )}
      </Stack>
    </TessaroConfirmProceedModal>
  );
}

/** Names the payments that were not voided or deleted, on a line for each reason. It stays until it is closed. */
function describeFailures(t: TFunction, operation: PaymentRemoval, failed: PaymentOutcomes["failed"]) {
  const idsByReason = new Map<string, string[]>();
  for (const { payment, failure } of failed) {
    const reason = describeFailure(failure);
    idsByReason.set(reason, [...(idsByReason.get(reason) ?? []), formatPaymentId(payment.paymentId)]);
  }
  const isUnknown = failed.every(({ failure }) => failure instanceof OutcomeUnknown);
  const failedTitle = operation === "void" ? "PaymentVoidError" : "PaymentDeleteError";
  return {
    variant: "banner",
    color: "danger",
    title: t(isUnknown ? "ErrorOccurred" : failedTitle),
    children: [...idsByReason].map(([reason, ids]) => `${ids.join(", ")}: ${reason}`).join("\n"),
  } as const;
}
