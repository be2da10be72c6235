import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { TessaroConfirmProceedModal } from "../../design-system/overlays/TessaroConfirmProceedModal.tsx";
import { ToastBanner } from "../../design-system/toasts/ToastBanner.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { formatPaymentId } from "../records/paymentTexts.ts";
import { type PaymentOutcomes, type PaymentRemoval, usePaymentWrites } from "../records/usePaymentWrites.ts";

export interface ConfirmPaymentRemovalDialogProps {
  /** Null while it is closed. */
  operation: PaymentRemoval | null;
  /** Those at its opening count, whatever the list does meanwhile. */
  payments: readonly Payment[];
  onClose: () => void;
  /** Tells the person what became of them. The cache is up to date by then. */
  onFinished: (operation: PaymentRemoval, outcomes: PaymentOutcomes) => void;
}

/** Asks before payments are voided or deleted, and then does it. */
export function ConfirmPaymentRemovalDialog(props: ConfirmPaymentRemovalDialogProps) {
  const { operation, payments, onClose, onFinished } = props;
  const { t } = useTranslation();
  const { runPaymentOperation } = usePaymentWrites();
  const [asked, setAsked] = useState({ operation, payments, isOpen: operation !== null });
  if (operation && (!asked.isOpen || operation !== asked.operation)) {
    setAsked({ operation, payments, isOpen: true });
  }
  // The question stays as it was while the dialog fades.
  if (!operation && asked.isOpen) setAsked({ ...asked, isOpen: false });

  async function proceed() {
    if (!operation) return;
    const outcomes = await runPaymentOperation(operation, asked.payments);
    onClose();
    onFinished(operation, outcomes);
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
