// What the cashier is told about the visit of a cart. It stays until the cart is replaced, paid, or for somebody else.
import i18next from "i18next";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { SubPayment } from "../../../../contracts/records/Payment.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { sumPaymentLines } from "../../records/payment/paymentLines.ts";
import { CUSTOMER_PAYMENT_METHODS } from "../../records/paymentMethods.ts";
import type { CheckoutData } from "./CheckoutData.ts";

export const VISIT_NOTICE = {
  WAITING: "waiting-payment",
  CHANGED: "changed-visit",
  SAVED_ORDER: "paid-on-saved-order",
} as const;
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

/** Names what was paid for the cart's visit on other orders, which were then saved. It is in no payment yet. */
export function describeSavedOrders(
  { currentCart: { cartId, linkedBooking }, business: { currency } }: CheckoutData,
  saved: readonly CheckoutCart[],
): string {
  const isOfVisit = ({ linkedBooking: visit }: CheckoutCart) =>
    visit && visit.bookingId === linkedBooking?.bookingId;
  const others = saved.filter((order) => order.cartId !== cartId && isOfVisit(order));
  const texts = others.map(({ customer, payments }) => {
    const paid = sumPaymentLines(payments.filter(isMoney));
    const name = customer?.customerName || i18next.t("Guest");
    return (
      paid > 0 && i18next.t("SavedOrderHoldsMoney", { customer: name, amount: formatMoney(paid, currency) })
    );
  });
  return texts.filter(Boolean).join("\n");
}

/** Credit and points are drawn with the sale, and not before. */
const isMoney = ({ paymentMethod = "" }: SubPayment) => !CUSTOMER_PAYMENT_METHODS.includes(paymentMethod);
