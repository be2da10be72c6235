// What can still be done to a recorded sale from the completed page.
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { useTranslation } from "react-i18next";
import { PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { logger } from "../../../core/logging/logger.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { createFailureToast } from "../../../design-system/toasts/createFailureToast.ts";
import { findPaymentRights } from "../../../payments/records/paymentRights.ts";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { voidPayment } from "../../../payments/records/paymentWrites.ts";
import { usePaymentViewer } from "../../../payments/records/usePaymentViewer.ts";
import { useLastingToast } from "../../../shell/frame/useLastingToast.ts";
import { refreshAfterSale } from "../../records/payment/refreshAfterSale.ts";
import { signSale } from "../../records/payment/saleWrites.ts";
import { useCheckoutActions, useCheckoutStoreApi } from "../store/useCheckoutStore.ts";

/**
 * Voids the payment first and only then clones the cart, so a failed void leaves the cart as it
 * was. The success toast shows even when the cart is left alone.
 */
export function useVoidAndReopen(payment: Payment) {
  const { t } = useTranslation();
  // The store itself is needed here, not a subscribed value: after the await, a value captured at
  // render could be out of date.
  const store = useCheckoutStoreApi();
  const queryClient = useQueryClient();
  const tell = useLastingToast();
  const { canEdit } = findPaymentRights(usePaymentViewer(), payment);

  // Failures are caught, logged and shown as a toast, so the promise resolves either way and a
  // caller cannot tell the outcome from it.
  async function voidAndReopen(): Promise<void> {
    try {
      const voided = await voidPayment(payment);
      refreshAfterSale(queryClient, voided);
      tell({
        color: "success",
        title: t("PaymentVoided"),
        children: t("PaymentVoidedSuccessfully", { paymentId: formatPaymentId(voided.paymentId) }),
      });
      // The cashier may have begun the next sale meanwhile.
      const { currentCart, onCurrentCartCloned } = store.getState();
      // Reopens only if the cart still carries this very payment. If a new cart has no submitted
      // payment, the comparison fails and the cart stays untouched.
      if (currentCart.submittedPayment?.paymentId === payment.paymentId) onCurrentCartCloned(currentCart);
    } catch (failure) {
      logger.error("Error voiding payment from completed page", failure);
      tell(createFailureToast(failure, { title: t("PaymentVoidError") }));
    }
  }
  // A payment that is already cancelled gives false even to a viewer with edit rights.
  return {
    canVoid: payment.status === PAYMENT_STATUS.PAID && canEdit,
    voidAndReopen,
  };
}

/** The receipt shows the signature at once, whether or not it can be stored. */
export function useUpdatePaymentSignature(payment: Payment, onSaved: () => void) {
  const { t } = useTranslation();
  const actions = useCheckoutActions();
  const queryClient = useQueryClient();
  const field = t("CustomerSignature");
  const { mutate, isPending } = useMutation({
    mutationFn(signature: string) {
      // Runs before the request is sent, so the store changes without waiting for the server.
      actions.onCustomerSignatureUpdated(signature);
      return signSale(payment, signature);
    },
    onSuccess(signed) {
      // The stored payment returned by the write replaces the submitted one, so that later steps
      // work from the saved record.
      actions.onSubmittedPaymentUpdated(signed);
      refreshAfterSale(queryClient, signed);
      const title = t("FieldSavedd", { field });
      actions.onAddNotifications({ toastId: createRandomId(), color: "success", iconName: "tick", title });
      onSaved();
    },
    // Nothing is rolled back here: the drawn signature stays in the store, and onSaved is not
    // called.
    onError: (failure) =>
      actions.onAddNotifications({
        toastId: createRandomId(),
        color: "warning",
        iconName: "error",
        title: t("OperationOnFieldFailed", { field, operation: t("Add") }),
        children: describeFailure(failure),
      }),
  });
  // mutate returns no promise, so a caller learns of success through onSaved and of progress
  // through isSaving.
  return { saveSignature: mutate, isSaving: isPending };
}
