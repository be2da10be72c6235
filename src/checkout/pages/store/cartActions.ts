// The ways to another cart: the next sale, a saved cart, a copy, a booking.
import i18next from "i18next";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import { callGetBookingWithPayments } from "../../../appointments/records/bookingCalls.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { callGetPayment } from "../../../payments/records/paymentCalls.ts";
import { cartFromPayment, cloneCart } from "../../records/cart/cloneCart.ts";
import { fillCartFromBooking } from "../../records/cart/fillCartFromBooking.ts";
import { saveCartDraft } from "../../records/cartDraftCalls.ts";
import { CHECKOUT_MODAL } from "./CHECKOUT_MODAL.ts";
import { type AppointmentDeeplink, isCartLocked } from "./CheckoutData.ts";
import type { CheckoutTools } from "./createCheckoutTools.ts";

export function createCartActions({
  get,
  change,
  replaceCart,
  createFreshCart,
  dropSpentDeposits,
  reportFailure,
}: CheckoutTools) {
  const openMenu = () => get().navigate(ROUTES.CHECKOUT_MENU);
  const resetCart = () => replaceCart("checkout/handleResetCart", createFreshCart({ branch: get().branch }));
  const createNextCart = () => {
    const { commissionPattern, rewardProgram } = get().currentCart;
    return createFreshCart({ commissionPattern, rewardProgram });
  };

  const isForThisBranch = (request: AppointmentDeeplink | null): request is AppointmentDeeplink =>
    Boolean(request?.bookingId) && request?.branchId === get().branch.branchId;

  async function loadBooking(request: AppointmentDeeplink): Promise<void> {
    const { business, branch } = get();
    change("onAppointmentDeeplinked/starting", {
      isCurrentCartLoading: true,
      activeModal: CHECKOUT_MODAL.LOADING_CART,
    });
    try {
      const read = await callGetBookingWithPayments({
        businessId: business.businessId,
        branchId: branch.branchId,
        bookingId: request.bookingId ?? "",
      });
      const lookups = { ...request, currency: business.currency };
      replaceCart("onAppointmentDeeplinked/loaded", fillCartFromBooking(createNextCart(), read, lookups));
    } catch (failure) {
      reportFailure(i18next.t("BookingNotRead"), failure);
    }
    change("onAppointmentDeeplinked/cleanup", {
      isCurrentCartLoading: false,
      tempDeeplinkedProps: null,
      activeModal: null,
    });
  }

  return {
    resetCart,
    /** The next sale keeps the pattern and the programme of this one. */
    onCurrentCartReset: () => replaceCart("onCurrentCartReset", createNextCart()),
    onCreateNewOrderButtonClicked: openMenu,

    onCurrentCartCloned(cart: CheckoutCart): void {
      if (replaceCart("onCurrentCartCloned", cloneCart(cart))) openMenu();
    },
    async onCurrentCartClonedFromPaymentId(paymentId: string): Promise<void> {
      change("onCurrentCartClonedFromPaymentId/loading", { isCurrentCartLoading: true });
      try {
        const payment = await callGetPayment({ paymentId });
        if (!payment) throw new Error("Payment not found for clone");
        const { defaultCommissionPattern: commissionPattern, defaultRewardProgram: rewardProgram } = get();
        const copy = { ...cartFromPayment(payment), commissionPattern, rewardProgram };
        if (replaceCart("onCurrentCartClonedFromPaymentId/success", copy)) openMenu();
      } catch (failure) {
        reportFailure(i18next.t("PaymentNotCopied"), failure, "Error cloning payment");
      }
      change("onCurrentCartClonedFromPaymentId/done", { isCurrentCartLoading: false });
    },

    /** Gives the saved cart and starts a fresh one. If it was not saved, it says so and the cart stays. */
    async onCurrentCartShelved(): Promise<CheckoutCart | undefined> {
      if (isCartLocked(get())) return undefined;
      const { business, branch, currentCart: cart } = get();
      change("onCurrentCartShelved/saving", { isCartShelving: true });
      const saved = await saveCartDraft({
        businessId: business.businessId,
        branchId: branch.branchId,
        cart,
      }).catch((failure: unknown) => void reportFailure(i18next.t("CartNotSaved"), failure));
      change("onCurrentCartShelved/done", { isCartShelving: false });
      if (saved) resetCart();
      return saved;
    },
    onShelvedCartContinue(saved: CheckoutCart): boolean {
      const isReplaced = replaceCart("rehydrate cart", { ...saved, checkoutDate: nowInSeconds() });
      if (isReplaced) void dropSpentDeposits();
      return isReplaced;
    },

    /** Asks first if the cart has lines. A booking of another branch is ignored. */
    async onAppointmentDeeplinked(request: AppointmentDeeplink): Promise<void> {
      if (!isForThisBranch(request)) return;
      if (get().currentCart.items.length === 0) {
        await loadBooking(request);
        return;
      }
      change("onAppointmentDeeplinked/seekingApproval", {
        tempDeeplinkedProps: request,
        activeModal: CHECKOUT_MODAL.CONFIRM_DEEPLINK,
      });
    },
    async onAppointmentDeeplinkedProceed(): Promise<void> {
      const request = get().tempDeeplinkedProps;
      if (isForThisBranch(request)) await loadBooking(request);
    },
  };
}
