// The few ways in which the store's actions change it. The rules that hold for every change of the cart are here.
import i18next from "i18next";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import { logger } from "../../../core/logging/logger.ts";
import { getBusinessTimeZone } from "../../../core/session/rules/getBusinessTimeZone.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import { sleep } from "../../../core/values/sleep.ts";
import { callGetCustomer } from "../../../customers/records/customerCalls.ts";
import { createFailureToast } from "../../../design-system/toasts/createFailureToast.ts";
import { applyPosSettingsToCart, createEmptyCart } from "../../records/cart/createEmptyCart.ts";
import { evaluateCart } from "../../records/cart/evaluateCart.ts";
import { letGoOfBooking } from "../../records/cart/fillCartFromBooking.ts";
import { renewDiscounts } from "../../records/cart/renewCartItem.ts";
import { isSameDraft, listCartDrafts } from "../../records/cartDraftCalls.ts";
import { getUnpaidAmount } from "../../records/payment/paymentLines.ts";
import { CUSTOMER_PAYMENT_METHODS, listMethodsFor } from "../../records/paymentMethods.ts";
import { type CheckoutData, hasChosenItems, isCartBusy, isCartLocked } from "./CheckoutData.ts";
import { createVisitTools } from "./createVisitTools.ts";
import { isOfAnyCart } from "./visitNotices.ts";

/** With a customer waiting. */
const LIST_LIMIT_MS = 3000;

type Changes = Partial<CheckoutData>;

export type CheckoutTools = ReturnType<typeof createCheckoutTools>;

export function createCheckoutTools(
  get: () => CheckoutData,
  set: (changes: Changes, replace: false, label: string) => void,
) {
  /** Only the answer to the latest read of the customer counts. */
  let latestRead: object | undefined;

  /** Made whole, or logged and not made at all. The state inspector shows it under its label. */
  function change(label: string, changes: Changes | ((state: CheckoutData) => Changes)): void {
    try {
      set(typeof changes === "function" ? changes(get()) : changes, false, label);
    } catch (error) {
      logger.error("Error occurred", error);
    }
  }

  /** Changes and evaluates the cart in one step. A locked cart stays as it is, and `more` is then left out too. */
  function editCart(label: string, edit: (cart: CheckoutCart) => CheckoutCart, more: Changes = {}): void {
    if (isCartLocked(get())) return;
    change(label, (state) => settleCart(state, { ...more, currentCart: edit(state.currentCart) }));
  }

  /** The one way to another cart. Returns false while the present one is being recorded or saved. */
  function replaceCart(
    label: string,
    cart: CheckoutCart,
    { saleBegunAt = 0, savedCopy = null }: Partial<Pick<CheckoutData, "saleBegunAt" | "savedCopy">> = {},
  ): boolean {
    if (isCartBusy(get())) return false;
    change(label, (state) =>
      settleCart(state, {
        currentCart: cart,
        notifications: state.notifications.filter(isOfAnyCart),
        savedCopy,
        isPaymentDatePicked: false,
        saleBegunAt,
        customerSignature: null,
        activeModal: null,
        activeCartItem: null,
        activeDiscountItem: null,
        variantModalServiceId: null,
        variantModalProductId: null,
      }),
    );
    void getCustomerDetails();
    return true;
  }

  function createFreshCart(given: Parameters<typeof createEmptyCart>[0] = {}): CheckoutCart {
    const { posSettings, currentUser, defaultCommissionPattern, defaultRewardProgram } = get();
    const cart = createEmptyCart({
      posSettings,
      currentUser,
      branch: given.branch,
      commissionPattern: given.commissionPattern ?? defaultCommissionPattern,
      rewardProgram: given.rewardProgram ?? defaultRewardProgram,
    });
    return { ...cart, isCommissionPatternChosen: Boolean(given.commissionPattern) };
  }

  /** Reads the whole record of the cart's customer. */
  async function getCustomerDetails(): Promise<void> {
    const { business, currentCart } = get();
    const customerId = currentCart.customer?.customerId;
    const read = {};
    latestRead = read;
    change("getCustomerDetails", {
      isCustomerDetailsLoading: Boolean(customerId),
      customerReadFailure: null,
    });
    if (!customerId) return;
    try {
      const customer = await callGetCustomer({ businessId: business.businessId, customerId });
      if (latestRead !== read) return;
      change("getCustomerDetails/completed", (state) => ({
        currentCart: { ...state.currentCart, customer },
        isCustomerDetailsLoading: false,
      }));
    } catch (failure) {
      if (latestRead !== read) return;
      change("getCustomerDetails/error", {
        isCustomerDetailsLoading: false,
        customerReadFailure: Object(failure),
      });
      // A toast would lie over the notice that says why the sale was refused, such as that she has been deleted.
      if (!get().paymentFailure) reportFailure(i18next.t("CustomerNotRead"), failure);
    }
  }

  function forgetCustomerRead(): void {
    latestRead = undefined;
    change("getCustomerDetails/forgotten", { isCustomerDetailsLoading: false });
  }

  /** The same in the background: what was read before holds until then, also if this fails. */
  async function renewCustomer(): Promise<void> {
    const { business, currentCart, isCustomerDetailsLoading } = get();
    const customerId = currentCart.customer?.customerId;
    if (!customerId || isCustomerDetailsLoading) return;
    const read = {};
    latestRead = read;
    const customer = await callGetCustomer({ businessId: business.businessId, customerId }).catch(() => null);
    if (!customer || latestRead !== read) return;
    change("renewCustomer", (state) => ({
      currentCart: { ...state.currentCart, customer },
      customerReadFailure: null,
    }));
  }

  /**
   * Before a cart that was continued is saved or paid: fails if another till has changed the saved copy since. The
   * cashier then knows, so trying again goes on. A list that cannot be read holds nobody up.
   */
  async function requireUnchangedCopy(): Promise<void> {
    const { business, branch, currentCart, savedCopy } = get();
    if (!savedCopy) return;
    const list = listCartDrafts({ businessId: business.businessId, branchId: branch.branchId });
    const carts = await Promise.race([list.catch(() => []), sleep(LIST_LIMIT_MS)]);
    const stored = carts?.find(({ cartId }) => cartId === savedCopy.cartId);
    // After a lost answer, what is stored may be this very cart.
    if (!stored || isSameDraft(stored, savedCopy) || isSameDraft(stored, currentCart)) return;
    change("requireUnchangedCopy/told", { savedCopy: stored });
    throw new Error(i18next.t("CartChangedElsewhere"));
  }

  function reportFailure(title: string, failure: unknown, logText = "Error occurred"): void {
    logger.error(logText, failure);
    const toast = createFailureToast(failure, { title });
    change("reportFailure", ({ notifications }) => ({ notifications: [...notifications, toast] }));
  }

  return {
    get,
    change,
    editCart,
    replaceCart,
    createFreshCart,
    getCustomerDetails,
    forgetCustomerRead,
    renewCustomer,
    requireUnchangedCopy,
    reportFailure,
    ...createVisitTools({ get, change, editCart, reportFailure }),
  };
}

/** Adds what follows from a changed cart: its totals, and the end of choices that no longer fit it. */
function settleCart(before: CheckoutData, changes: Changes): Changes {
  const {
    business,
    currentCart,
    isPaymentDatePicked,
    posSettings,
    activeSelectedPaymentMethod: chosen,
  } = { ...before, ...changes };
  const { currentCart: former } = before;
  const now = nowInSeconds();
  const timeZone = getBusinessTimeZone(business);
  const isSameCart = former.cartId === currentCart.cartId;
  const isFirstLine = isSameCart && !hasChosenItems(former) && hasChosenItems(currentCart);
  const isEmptied = isSameCart && hasChosenItems(former) && !hasChosenItems(currentCart);
  const begun = isEmptied ? beginAnew(currentCart, before) : currentCart;
  // A till may have stood open since yesterday, with an open sale or without one.
  const isDateDue =
    !isPaymentDatePicked && (isFirstLine || !TimeService.isSameDay(currentCart.checkoutDate, now, timeZone));
  const cart = letGoOfBooking(isDateDue ? { ...begun, checkoutDate: now } : begun);
  const isOtherCustomer = cart.customer?.customerId !== former.customer?.customerId;
  const isOfHers = isOtherCustomer && CUSTOMER_PAYMENT_METHODS.includes(chosen?.referenceId ?? "");
  const isOffered = listMethodsFor(cart, posSettings).some(
    ({ referenceId }) => referenceId === chosen?.referenceId,
  );
  const method = isOffered && !isOfHers ? chosen : null;
  const evaluated = evaluateCart(cart, {
    posSettings,
    paymentMethod: method?.referenceId,
    timeZone,
  });
  const hasLetGo = former.linkedBooking && !cart.linkedBooking;
  const isCreditOutdated = cart.creditSelections && getUnpaidAmount(evaluated) !== getUnpaidAmount(cart);
  return {
    ...changes,
    // A cart that was copied or saved has not begun here, but loses its last line here.
    ...((isFirstLine || isEmptied) && { saleBegunAt: now }),
    ...(hasLetGo && { notifications: (changes.notifications ?? before.notifications).filter(isOfAnyCart) }),
    currentCart: isCreditOutdated ? { ...evaluated, creditSelections: undefined } : evaluated,
    activeSelectedPaymentMethod: method,
    paymentFailure: changes.paymentFailure ?? null,
  };
}

/** Without a line it is the next customer's: what the business has changed meanwhile holds for her. */
function beginAnew(cart: CheckoutCart, now: CheckoutData): CheckoutCart {
  const { posSettings, defaultCommissionPattern, catalogue } = now;
  const emptied = {
    ...cart,
    discountPrograms: renewDiscounts(cart.discountPrograms, catalogue),
    commissionPattern: cart.isCommissionPatternChosen ? cart.commissionPattern : defaultCommissionPattern,
  };
  return posSettings ? applyPosSettingsToCart(emptied, posSettings, true) : emptied;
}
