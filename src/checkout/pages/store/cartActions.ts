// The ways to another cart: the next sale, a saved cart, a copy, a booking.
import i18next from "i18next";
import { PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import type { BookingWithPayments } from "../../../../contracts/services/BookingsService.ts";
import { isSamePerson } from "../../../../rules/visitParts.ts";
import { findNextBill, listSales } from "../../../appointments/records/nextBill.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { callGetPayment } from "../../../payments/records/paymentCalls.ts";
import { cartFromPayment, cloneCart, keepCharges, recallDiscounts } from "../../records/cart/cloneCart.ts";
import { applyPosSettingsToCart } from "../../records/cart/createEmptyCart.ts";
import { fillCartFromBooking } from "../../records/cart/fillCartFromBooking.ts";
import { saveCartDraft } from "../../records/cartDraftCalls.ts";
import { findDepositUtilization } from "../../records/findDepositUtilization.ts";
import { CHECKOUT_MODAL } from "./CHECKOUT_MODAL.ts";
import {
  type AppointmentDeeplink,
  type AwaitedCart,
  hasChosenItems,
  holdsOpenSale,
  isCartLocked,
  isSaleGivenUp,
} from "./CheckoutData.ts";
import type { CheckoutTools } from "./createCheckoutTools.ts";
import { linkPaid, takeUpVisit } from "./followDeposits.ts";

/** Gives a recorded line the catalogue's tags. */
type TagLookup = (item: PaymentItem) => PaymentItem;
type BranchLookup = (payment: Payment) => Branch | null | undefined;

export function createCartActions({
  get,
  change,
  replaceCart,
  createFreshCart,
  readBooking,
  renewVisit,
  tellWaiting,
  tellSavedOrders,
  requireUnchangedCopy,
  reportFailure,
}: CheckoutTools) {
  const openMenu = () => get().navigate(ROUTES.CHECKOUT_MENU);
  const resetCart = () => replaceCart("checkout/handleResetCart", createFreshCart({ branch: get().branch }));
  const createNextCart = () => {
    const { commissionPattern, isCommissionPatternChosen, rewardProgram } = get().currentCart;
    return createFreshCart({
      commissionPattern: isCommissionPatternChosen ? commissionPattern : null,
      rewardProgram,
    });
  };

  const askFirst = (label: string, awaitedCart: AwaitedCart) =>
    change(label, { awaitedCart, activeModal: CHECKOUT_MODAL.CONFIRM_DEEPLINK });

  async function replaceOpenSale(label: string, load: () => unknown): Promise<void> {
    // After a reload, the question of what became of the last sale comes first.
    if (get().unsettledPayment) return;
    if (holdsOpenSale(get())) askFirst(label, { load });
    else await load();
  }

  async function loadBooking(request: AppointmentDeeplink): Promise<void> {
    change("onAppointmentDeeplinked/starting", {
      isCurrentCartLoading: true,
      activeModal: CHECKOUT_MODAL.LOADING_CART,
    });
    const visit = await readBooking(request.bookingId ?? "");
    change("onAppointmentDeeplinked/cleanup", { isCurrentCartLoading: false, activeModal: null });
    if (!visit) return;
    const { booking, payments = [] } = visit;
    const load = () => sellVisit(visit, request);
    const sales = listSales(payments);
    if (sales.length === 0) return load();
    askFirst("onAppointmentDeeplinked/paid", { load, sales, nextBill: findNextBill(booking, payments) });
  }

  function sellVisit({ booking, payments = [] }: BookingWithPayments, request: AppointmentDeeplink): void {
    // The prices may have risen since the booking was asked for.
    const { getServiceById } = get().catalogue;
    const lookups = { ...request, getServiceById, currency: get().business.currency };
    // A deposit that another sale has used comes off this one if that sale is voided.
    const known = linkPaid(payments.filter((payment) => !findDepositUtilization(payment, payments).utilized));
    const filled = fillCartFromBooking(createNextCart(), { booking, payments }, lookups);
    const cart = { ...filled, linkedBooking: { ...booking, payments: known } };
    const saleBegunAt = hasChosenItems(cart) ? nowInSeconds() : 0;
    if (!replaceCart("onAppointmentDeeplinked/loaded", cart, { saleBegunAt })) return;
    tellWaiting(payments);
    void tellSavedOrders();
  }

  function tellOtherBranch(record: "Appointment" | "Payment", branch: string): void {
    const toast: ToastItem = {
      toastId: "other-branch",
      variant: "banner",
      color: "warning",
      title: i18next.t(`${record}OfOtherBranch`, { branch }),
      children: i18next.t(`${record}OfOtherBranchDesc`, { branch }),
    };
    change("tellOtherBranch", ({ notifications }) => ({
      notifications: [...notifications.filter(({ toastId }) => toastId !== toast.toastId), toast],
    }));
  }

  /** A voided sale is put right by its copy: for the same visit, by whoever served, at the total of then. */
  async function correctSale(copy: CheckoutCart, sale: Payment): Promise<CheckoutCart> {
    if (sale.status !== PAYMENT_STATUS.CANCELLED || sale.branchId !== get().branch.branchId) return copy;
    const { discountPrograms, lost } = recallDiscounts(sale, get().catalogue.getDiscountById);
    if (lost.length > 0) tellLostDiscounts(lost);
    const corrected = { ...keepCharges(copy, sale), discountPrograms, servingMembers: sale.members };
    const visit = sale.bookingId && (await readBooking(sale.bookingId));
    return visit ? takeUpVisit(corrected, withPayer(visit, sale), sale.paymentId) : corrected;
  }

  function tellLostDiscounts(names: string[]): void {
    const title = i18next.t("RecordNotFound", { name: i18next.t("Discount") });
    const toast: ToastItem = {
      toastId: createRandomId(),
      color: "warning",
      title,
      children: names.join(", "),
    };
    change("tellLostDiscounts", ({ notifications }) => ({ notifications: [...notifications, toast] }));
  }

  async function copyPayment(
    paymentId: string,
    withItemTags: TagLookup,
    branchOf: BranchLookup,
  ): Promise<void> {
    change("onCurrentCartClonedFromPaymentId/loading", { isCurrentCartLoading: true });
    try {
      const payment = await callGetPayment({ paymentId });
      if (!payment) throw new Error("Payment not found for clone");
      // Its copy would be recorded for this branch, without the discounts and the visit that it was for.
      const origin = payment.status === PAYMENT_STATUS.CANCELLED ? branchOf(payment) : undefined;
      if (origin && origin.branchId !== get().branch.branchId) return tellOtherBranch("Payment", origin.name);
      const tagged = { ...payment, items: payment.items?.map(withItemTags) };
      const copy = cartFromPayment(tagged, createFreshCart());
      if (replaceCart("onCurrentCartClonedFromPaymentId/success", await correctSale(copy, payment))) {
        void renewVisit();
        openMenu();
      }
    } catch (failure) {
      reportFailure(i18next.t("PaymentNotCopied"), failure, "Error cloning payment");
    } finally {
      change("onCurrentCartClonedFromPaymentId/done", { isCurrentCartLoading: false });
    }
  }

  return {
    resetCart,
    /** The next sale keeps the programme of this one, and a pattern that was chosen. */
    onCurrentCartReset: () => replaceCart("onCurrentCartReset", createNextCart()),
    onCreateNewOrderButtonClicked(): void {
      if (isSaleGivenUp(get())) resetCart();
      openMenu();
    },

    onCurrentCartCloned(cart: CheckoutCart): void {
      if (!replaceCart("onCurrentCartCloned", cloneCart(cart))) return;
      void renewVisit();
      openMenu();
    },
    onCurrentCartClonedFromPaymentId: (...given: Parameters<typeof copyPayment>) =>
      replaceOpenSale("onCurrentCartClonedFromPaymentId/seekingApproval", () => copyPayment(...given)),

    /** After a reload has forgotten the sale. It comes back without its lines, so that nothing can sell them again. */
    onSaleRecalled(payment: Payment): void {
      const fresh = createFreshCart();
      const cart = cartFromPayment({ ...payment, items: [] }, fresh);
      const { cartId = fresh.cartId } = payment;
      replaceCart("onSaleRecalled", { ...cart, cartId, submittedPayment: payment });
    },

    /** Gives the saved cart and starts a fresh one. If it was not saved, it says so and the cart stays. */
    async onCurrentCartShelved(): Promise<CheckoutCart | undefined> {
      if (isCartLocked(get())) return undefined;
      const { business, branch, currentCart: cart } = get();
      change("onCurrentCartShelved/saving", { isCartShelving: true });
      const { businessId } = business;
      const saved = await requireUnchangedCopy()
        .then(() => saveCartDraft({ businessId, branchId: branch.branchId, cart }))
        .catch((failure: unknown) => void reportFailure(i18next.t("CartNotSaved"), failure));
      change("onCurrentCartShelved/done", { isCartShelving: false });
      if (saved) resetCart();
      return saved;
    },
    onShelvedCartContinue: (saved: CheckoutCart) =>
      replaceOpenSale("rehydrate cart/seekingApproval", () => {
        const { posSettings } = get();
        // It may have been saved before there were any.
        const cart = posSettings ? applyPosSettingsToCart(saved, posSettings, false) : saved;
        if (!replaceCart("rehydrate cart", { ...cart, checkoutDate: nowInSeconds() }, { savedCopy: saved }))
          return;
        void renewVisit();
        openMenu();
      }),

    /** A till sells for its own branch alone. */
    async onAppointmentDeeplinked(request: AppointmentDeeplink): Promise<void> {
      const { bookingId, branchId } = request;
      if (!bookingId) return;
      if (branchId && branchId !== get().branch.branchId)
        return tellOtherBranch("Appointment", request.branchName ?? branchId);
      await replaceOpenSale("onAppointmentDeeplinked/seekingApproval", () => loadBooking(request));
    },
    async onAwaitedCartAccepted(): Promise<void> {
      const { awaitedCart } = get();
      change("onAwaitedCartAccepted", { awaitedCart: null, activeModal: null });
      await awaitedCart?.load();
    },
  };
}

/** A guest of a class pays for her own place again by the copy, and for nobody else's if she has left it since. */
function withPayer(visit: BookingWithPayments, sale: Payment): BookingWithPayments {
  const { customers = [] } = visit.booking;
  if (!sale.isGuestsOwn || customers.some((guest) => isSamePerson(guest, sale))) return visit;
  const payer = { customerId: sale.customerId, name: sale.customerName };
  return { ...visit, booking: { ...visit.booking, customers: [...customers, payer] } };
}
