/*
 * Hands the result of unfinished work to the app-wide toasts after the page is gone. The effect
 * does nothing on mount; its cleanup reads the store and, if a payment or a save is running,
 * subscribes until both have ended, then adds toasts that outlast a change of route.
 */
import i18next from "i18next";
import { useEffect } from "react";
import { useAppStore } from "../../../core/session/AppContext.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import type { CheckoutData } from "../store/CheckoutData.ts";
import type { TessaroCheckoutStore } from "../store/createCheckoutStore.ts";

/** Whoever leaves the till while a sale is being written, or a cart saved, still hears what became of it. */
export function useOutcomeAfterLeaving(store: TessaroCheckoutStore): void {
  const addToast = useAppStore((state) => state.addGlobalToast);
  useEffect(
    () => () => {
      // The toasts present at leaving are remembered, so that those already there are not repeated
      // after a save.
      const { isPaymentSubmitting, isCartShelving, notifications: seen } = store.getState();
      if (isPaymentSubmitting === null && !isCartShelving) return;
      const stop = store.subscribe((state) => {
        if (state.isPaymentSubmitting !== null || state.isCartShelving) return;
        stop();
        const told = state.notifications.filter((toast) => !seen.includes(toast));
        const outcome = { toastId: state.currentCart.cartId, ...describeOutcome(state) };
        // A save passes on the store's own new toasts, which may be none; a payment gets a single
        // one described from the final state.
        for (const toast of isCartShelving ? told : [outcome])
          addToast({ ...toast, dismissOnRouteChange: false });
      });
    },
    [store, addToast],
  );
}

/**
 * The order decides: a submitted payment wins over an unsettled one, and with neither the sale is
 * reported as not recorded.
 */
function describeOutcome({
  currentCart,
  unsettledPayment,
  paymentFailure,
}: CheckoutData): Partial<ToastItem> {
  if (currentCart.submittedPayment) return { color: "success", title: i18next.t("PaymentSuccess") };
  if (unsettledPayment) return { color: "warning", title: i18next.t("PaymentStillUnknown") };
  return { color: "danger", title: i18next.t("SaleNotRecorded"), children: paymentFailure };
}
