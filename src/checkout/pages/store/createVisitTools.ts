// What the till reads anew about the visit of its cart, and what it tells the cashier of it.
import i18next from "i18next";
import { PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { BookingWithPayments } from "../../../../contracts/services/BookingsService.ts";
import { callGetBookingWithPayments } from "../../../appointments/records/bookingCalls.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { listCartDrafts } from "../../records/cartDraftCalls.ts";
import { type CheckoutData, isCartLocked } from "./CheckoutData.ts";
import { describeNewVisit } from "./describeNewVisit.ts";
import { followDeposits } from "./followDeposits.ts";
import { describeSavedOrders, putNotice, VISIT_NOTICE } from "./visitNotices.ts";

type Changes = Partial<CheckoutData>;

/** Those of the store's tools by which a visit is followed. */
interface TillTools {
  get: () => CheckoutData;
  change: (label: string, changes: Changes | ((state: CheckoutData) => Changes)) => void;
  editCart: (label: string, edit: (cart: CheckoutCart) => CheckoutCart, more?: Changes) => void;
  reportFailure: (title: string, failure: unknown) => void;
}

export function createVisitTools({ get, change, editCart, reportFailure }: TillTools) {
  /** With what has been paid for it. Undefined if it cannot be read. */
  async function readBooking(
    bookingId: string,
    tellFailure = true,
  ): Promise<BookingWithPayments | undefined> {
    const { business, branch } = get();
    const { businessId } = business;
    try {
      return await callGetBookingWithPayments({ businessId, branchId: branch.branchId, bookingId });
    } catch (failure) {
      if (tellFailure) reportFailure(i18next.t("BookingNotRead"), failure);
      return undefined;
    }
  }

  /** Whoever pays in full before another payment is confirmed pays too much. Once none waits, the notice goes. */
  function tellWaiting(payments: readonly Payment[], isNews = true): void {
    const isWaiting = payments.some(({ status }) => status === PAYMENT_STATUS.PENDING);
    if (isWaiting && !isNews) return;
    const text = isWaiting && i18next.t("PaymentStillWaits");
    change("tellWaiting", (state) => putNotice(state, VISIT_NOTICE.WAITING, text));
  }

  /** A new bill for the visit charges again what was paid on a saved one. A list that cannot be read holds nobody up. */
  async function tellSavedOrders(isNews = true): Promise<void> {
    const { business, branch, notifications } = get();
    if (!isNews && !notifications.some(({ toastId }) => toastId === VISIT_NOTICE.SAVED_ORDER)) return;
    const { businessId } = business;
    const saved = await listCartDrafts({ businessId, branchId: branch.branchId }).catch(() => undefined);
    if (!saved || isCartLocked(get())) return;
    change("tellSavedOrders", (state) =>
      putNotice(state, VISIT_NOTICE.SAVED_ORDER, describeSavedOrders(state, saved)),
    );
  }

  /** Tells once what is booked now. The lines stay as they were prepared, and whoever takes the money can put them right. */
  function followVisit(booking: Booking): void {
    change("followVisit", (state) => {
      const { linkedBooking: known, ...cart } = state.currentCart;
      if (!known) return {};
      const { customers, payments } = known;
      const booked = describeNewVisit(known, booking);
      return {
        ...(booked && putNotice(state, VISIT_NOTICE.CHANGED, i18next.t("VisitHasChanged", { booked }))),
        // Messages after the sale say when the visit is by now.
        currentCart: { ...cart, linkedBooking: { ...booking, customers, payments } },
      };
    });
  }

  /** `isOpened`: the cart has just come back to the till, or was refused. Otherwise it happens in the background. */
  async function renewVisit(isOpened = true): Promise<void> {
    const { cartId, linkedBooking } = get().currentCart;
    if (!linkedBooking) return;
    const visit = await readBooking(linkedBooking.bookingId, isOpened);
    if (!visit || get().currentCart.cartId !== cartId || isCartLocked(get())) return;
    const { booking, payments = [] } = visit;
    followVisit(booking);
    const isNews = isOpened && !get().paymentFailure;
    tellWaiting(payments, isNews);
    void tellSavedOrders(isNews);
    const { cart, notices } = followDeposits(get().currentCart, payments);
    if (notices.length === 0) return;
    const { notifications, paymentFailure } = get();
    const texts = notices.map((notice) => i18next.t(notice));
    const toast: ToastItem = { toastId: createRandomId(), color: "warning", title: texts.join("\n") };
    // A toast would lie over the notice that says why the sale was refused.
    const told = paymentFailure
      ? { paymentFailure: [paymentFailure, ...texts].join("\n") }
      : { notifications: [...notifications, toast] };
    editCart("renewVisit", () => cart, told);
  }

  return { readBooking, tellWaiting, tellSavedOrders, renewVisit };
}
