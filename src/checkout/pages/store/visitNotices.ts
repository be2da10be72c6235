// What the cashier is told about the visit of a cart. It stays until the cart is replaced, paid, or for somebody else.
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import type { CheckoutData } from "./CheckoutData.ts";

export const VISIT_NOTICE = { WAITING: "waiting-payment", CHANGED: "changed-visit" } as const;
type VISIT_NOTICE = (typeof VISIT_NOTICE)[keyof typeof VISIT_NOTICE];

const OF_VISIT: readonly string[] = Object.values(VISIT_NOTICE);

export const isOfAnyCart = ({ toastId }: ToastItem) => !OF_VISIT.includes(toastId);

/** In place of the earlier one of its kind. Without a text that one only goes. */
export const putNotice = (
  { notifications }: CheckoutData,
  toastId: VISIT_NOTICE,
  title: string | false,
): Pick<CheckoutData, "notifications"> => ({
  notifications: [
    ...notifications.filter((toast) => toast.toastId !== toastId),
    ...(title ? [{ toastId, variant: "banner", color: "warning", title } as const] : []),
  ],
});
