import i18next from "i18next";
import { useEffect } from "react";
import { useAppStore } from "../../../core/session/AppContext.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import type { CheckoutData } from "../store/CheckoutData.ts";
import type { TessaroCheckoutStore } from "../store/createCheckoutStore.ts";

/** Whoever leaves the till while a sale is being written still hears what became of it. */
export function useOutcomeAfterLeaving(store: TessaroCheckoutStore): void {
  const addToast = useAppStore((state) => state.addGlobalToast);
  useEffect(
    () => () => {
      if (store.getState().isPaymentSubmitting === null) return;
      const stop = store.subscribe((state) => {
        if (state.isPaymentSubmitting !== null) return;
        stop();
        addToast({
          toastId: state.currentCart.cartId,
          dismissOnRouteChange: false,
          ...describeOutcome(state),
        });
      });
    },
    [store, addToast],
  );
}

function describeOutcome({
  currentCart,
  unsettledPayment,
  paymentFailure,
}: CheckoutData): Partial<ToastItem> {
  if (currentCart.submittedPayment) return { color: "success", title: i18next.t("PaymentSuccess") };
  if (unsettledPayment) return { color: "warning", title: i18next.t("PaymentStillUnknown") };
  return { color: "danger", title: i18next.t("SaleNotRecorded"), children: paymentFailure };
}
