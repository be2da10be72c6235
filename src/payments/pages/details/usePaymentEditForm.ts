import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import * as z from "zod/mini";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { useIsShown } from "../../../design-system/behaviour/useIsShown.ts";
import { useField } from "../../../design-system/forms/useField.ts";
import { useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { useLateFailureToast } from "../../../shell/record/useLateFailureToast.ts";
import { useSavedToast } from "../../../shell/record/useSavedToast.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { maySaveSplit } from "../../records/paymentLines.ts";
import { usePaymentWrites } from "../../records/usePaymentWrites.ts";
import { PAYMENT_JOINS, withEarningMembers } from "./paymentEdits.ts";
import { usePaymentDetails } from "./usePaymentDetails.ts";

/** The whole record, whose date may be empty while somebody types. */
type PaymentFormValues = Omit<Payment, "createdAt"> & { createdAt?: number | null };

const describeSchema = (recorded: Payment) =>
  z
    .looseObject({
      // Without a date the payment would leave every report.
      createdAt: z.number("PaymentDateRequired").check(z.positive("PaymentDateRequired")),
    })
    .check(
      z.refine(({ payments }) => maySaveSplit(recorded, payments as Payment["payments"]), {
        path: ["payments"],
      }),
    );

/** One form over the whole payment, into which every section of the page writes. */
export function usePaymentEditForm(payment: Payment) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { isLegacyPayment, canEdit, setIsEditing } = usePaymentDetails();
  const { editPayment } = usePaymentWrites();
  const { getMemberById } = useMembers();
  const isShown = useIsShown();
  const saySaved = useSavedToast();
  const sayFailedLate = useLateFailureToast(t("Payment"));
  useEffect(() => () => setIsEditing(false), [setIsEditing]);

  return useRecordForm<PaymentFormValues>({
    record: payment,
    schema: describeSchema(payment),
    joins: PAYMENT_JOINS,
    isDisabled: isLegacyPayment || !canEdit,
    validatesAtOnce: true,
    async save({ changes, before }) {
      setIsEditing(false);
      // Nothing changed is nothing for the payment's history.
      return Object.keys(changes(before)).length > 0
        ? editPayment(payment, (stored) =>
            withEarningMembers(changes(stored) as Partial<Payment>, stored, getMemberById),
          )
        : undefined;
    },
    onSaved({ paymentId: id }) {
      saySaved(t("Payment"));
      if (id === payment.paymentId || !isShown.current) return;
      void navigate(buildPaymentDetailsLink({ id }), { replace: true });
    },
    onFailed(failure) {
      if (isShown.current) setIsEditing(true);
      sayFailedLate(failure);
    },
    onCancel: () => setIsEditing(false),
  });
}

export const usePaymentField = <Name extends keyof PaymentFormValues>(name: Name) =>
  useField<PaymentFormValues, Name>(name);
