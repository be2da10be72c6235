// Taking the money and recording the sale. From the moment its write begins the cart is locked, and only a
// refusal, or proof that the write never arrived, frees it.
import i18next from "i18next";
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import type { CreditSelection } from "../../../../contracts/records/CheckoutCart.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { Payment, SubPayment } from "../../../../contracts/records/Payment.ts";
import type { PaymentMethodEntry } from "../../../../contracts/records/PosSettings.ts";
import type { WrittenPayment } from "../../../../contracts/services/FinanceService.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { logger } from "../../../core/logging/logger.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { isAnswerLost, NotSent, OutcomeUnknown } from "../../../core/services/lostAnswers.ts";
import { isUnreachable } from "../../../core/services/takeAnswer.ts";
import { getBusinessTimeZone } from "../../../core/session/rules/getBusinessTimeZone.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { sleep } from "../../../core/values/sleep.ts";
import type { MemberLookup } from "../../records/commission/constructFinalMemberIds.ts";
import { buildSalePayment, PAYMENT_SUBMISSION_MODE } from "../../records/payment/buildSalePayment.ts";
import {
  findSaleObstacle,
  METHODS_WITH_DIALOG,
  type SaleAtTill,
} from "../../records/payment/findSaleObstacle.ts";
import {
  applyCashTendered,
  applyCreditSelections,
  getUnpaidAmount,
  putPaymentLine,
} from "../../records/payment/paymentLines.ts";
import { findRecordedSale, mergeCustomerAfterPayment, recordSale } from "../../records/payment/saleWrites.ts";
import { CHECKOUT_MODAL } from "./CHECKOUT_MODAL.ts";
import { type CheckoutData, isCartLocked } from "./CheckoutData.ts";
import type { CheckoutTools } from "./createCheckoutTools.ts";
import { forgetSentSale, keepWhileSent } from "./sentSales.ts";
import { isOfAnyCart } from "./visitNotices.ts";

export interface SaleHelpers {
  getMemberById: MemberLookup;
  addToRecentCustomers?: (customer: Customer) => void;
}

interface Submission extends SaleHelpers {
  submissionMode: PAYMENT_SUBMISSION_MODE;
  /** A calculator has just added its line, and must not be opened again. */
  cashContinue?: boolean;
}

const { PAY_FULL } = PAYMENT_SUBMISSION_MODE;

/** With a customer waiting. */
const SEARCH_SECONDS = 4;

const FULL_DIALOGS: Record<(typeof METHODS_WITH_DIALOG)[number], CHECKOUT_MODAL> = {
  CASH: CHECKOUT_MODAL.CASH_CHANGES_CALCULATOR,
  PROFILE_CREDIT: CHECKOUT_MODAL.PICK_CREDIT_SOURCES,
  REWARD_PTS: CHECKOUT_MODAL.REWARD_PTS_CASH_REDEMPTION_CALCULATOR,
};
const PART_DIALOGS = { ...FULL_DIALOGS, REWARD_PTS: CHECKOUT_MODAL.PAY_PART_REWARD_PTS };

function findDialog(dialogs: typeof FULL_DIALOGS, method: string | undefined): CHECKOUT_MODAL | undefined {
  const known = METHODS_WITH_DIALOG.find((one) => one === method);
  return known && dialogs[known];
}

export const describeSale = (state: CheckoutData, mode: PAYMENT_SUBMISSION_MODE): SaleAtTill => ({
  cart: state.currentCart,
  paymentSubmissionMode: mode,
  selectedPaymentMethod: state.activeSelectedPaymentMethod?.referenceId,
  posSettings: state.posSettings,
  isCustomerDetailsLoading: state.isCustomerDetailsLoading,
  hasCustomerReadFailed: state.customerReadFailure !== null,
  currency: state.business.currency,
  timeZone: getBusinessTimeZone(state.business),
});

export function createPaymentActions(tools: CheckoutTools) {
  const { get, change, editCart } = tools;
  const seesAllPayments = () => get().checkoutCallbacksRef.current.seesAllPayments ?? false;
  /** The last sale that had not arrived when it was looked for. It may still have been on its way. */
  let missingSale: Payment | undefined;

  async function handleOnPaymentSubmitted(submission: Submission): Promise<void> {
    const { submissionMode, cashContinue, getMemberById } = submission;
    const shownAmount = getUnpaidAmount(get().currentCart);
    // A computer that has just woken may still show yesterday's bill. This gives it the date of today.
    editCart("handleOnPaymentSubmitted/today", (cart) => cart);
    const state = get();
    // A voucher may have expired overnight: the new amount has to be seen before it is paid.
    if (isCartLocked(state) || getUnpaidAmount(state.currentCart) !== shownAmount) return;
    const sale = describeSale(state, submissionMode);
    const obstacle = findSaleObstacle(sale);
    if (obstacle) {
      const dialog =
        obstacle.kind === "unpaid" && !cashContinue && findDialog(FULL_DIALOGS, sale.selectedPaymentMethod);
      const paymentFailure = obstacle.kind === "unpaid" && (dialog || cashContinue) ? null : obstacle.message;
      return change("handleOnPaymentSubmitted/notReady", { activeModal: dialog || null, paymentFailure });
    }
    const record = buildSalePayment({
      ...sale,
      business: state.business,
      branchId: state.branch.branchId,
      getMemberById,
    });
    lock(submissionMode);
    try {
      await tools.requireUnchangedCopy();
      complete(await send(record, recordSale), submission);
    } catch (failure) {
      if (failure instanceof OutcomeUnknown) return holdUnsettled(record, failure, null);
      const late = isAnswerLost(failure) ? undefined : await findMissingSale(record);
      if (!late) return release(failure, record);
      complete(late, submission);
      // The money may have been taken both ways.
      const { paymentId: toastId } = late.payment;
      const toast: ToastItem = { toastId, color: "warning", title: describeFailure(failure) };
      change("handleOnPaymentSubmitted/late", ({ notifications }) => ({
        notifications: [...notifications, toast],
      }));
    }
  }

  /** A sale that arrived late is why another one of the same cart is refused. */
  async function findMissingSale({ cartId }: Payment): Promise<WrittenPayment | undefined> {
    if (!missingSale || missingSale.cartId !== cartId) return undefined;
    return findRecordedSale(missingSale, seesAllPayments()).catch(() => undefined);
  }

  /** While the outcome is unknown. A refusal of a second attempt says nothing about the first. */
  async function settle(attempt: typeof findRecordedSale, helpers: SaleHelpers): Promise<void> {
    const { unsettledPayment: record, isPaymentSubmitting } = get();
    if (!record || isPaymentSubmitting) return;
    lock(PAY_FULL);
    try {
      const written = await send(record, attempt);
      if (written) complete(written, helpers);
      else release(undefined, record);
    } catch (failure) {
      const isSilent = failure instanceof OutcomeUnknown || failure instanceof NotSent;
      const isTold = attempt === recordSale && !isSilent;
      if (isTold && isAnswerLost(failure)) return release(failure, record);
      holdUnsettled(record, failure, isTold ? describeFailure(failure) : i18next.t("PaymentStillUnknown"));
    }
  }

  const send = <Answer>(record: Payment, attempt: (record: Payment, seesAll: boolean) => Promise<Answer>) =>
    keepWhileSent({ cart: get().currentCart, record }, () => attempt(record, seesAllPayments()));

  const lock = (mode: PAYMENT_SUBMISSION_MODE) =>
    change("handleOnPaymentSubmitted/preventDouble", ({ notifications }) => ({
      isPaymentSubmitting: mode,
      paymentFailure: null,
      activeModal: null,
      // Whoever pays has read it, and once the sale is paid it says nothing any more.
      notifications: notifications.filter(isOfAnyCart),
    }));

  function holdUnsettled(record: Payment, failure: unknown, paymentFailure: string | null): void {
    logger.error("Error occurred", failure);
    change("handleOnPaymentSubmitted/unknown", {
      isPaymentSubmitting: null,
      unsettledPayment: record,
      paymentFailure,
    });
  }

  /** The sale is certainly not recorded. Without a failure, a search has shown that. */
  function release(failure: unknown, record: Payment): void {
    if (failure) logger.error("Error occurred", failure);
    forgetSentSale(get().currentCart.cartId);
    const isRefused = failure !== undefined && !isAnswerLost(failure);
    if (!isRefused) missingSale = record;
    change("handleOnPaymentSubmitted/failed", {
      isPaymentSubmitting: null,
      unsettledPayment: null,
      paymentFailure: isRefused ? describeFailure(failure) : i18next.t("PaymentDidNotArrive"),
    });
    if (!isRefused || isUnreachable(failure)) return;
    // Another till may have used up what the customer held, or her deposit, and another deposit may have come.
    void tools.getCustomerDetails();
    void tools.renewVisit();
  }

  function complete({ payment, customer, customerCredits }: WrittenPayment, helpers: SaleHelpers): void {
    const { currentCart: cart, checkoutCallbacksRef, navigate } = get();
    forgetSentSale(cart.cartId);
    const merged = customer?.customerId && {
      customer: mergeCustomerAfterPayment({
        oldCustomer: cart.customer,
        newCustomer: customer,
        updatedCredits: customerCredits,
      }),
    };
    change("pos/handleOnPayButtonClicked/setLastSubmittedPayment", {
      isPaymentSubmitting: null,
      unsettledPayment: null,
      currentCart: { ...cart, ...merged, submittedPayment: payment },
    });
    if (merged) tools.forgetCustomerRead();
    else void tools.getCustomerDetails();

    const callbacks = checkoutCallbacksRef.current;
    const hasCash = payment.payments?.some(({ paymentMethod }) => paymentMethod === PAYMENT_METHOD.CASH);
    afterwards(() => callbacks.onPaymentSubmitted?.(payment));
    afterwards(() => hasCash && callbacks.onCashPaymentCompleted?.());
    afterwards(() => cart.customer && helpers.addToRecentCustomers?.(cart.customer));
    // A reload forgets the cart, but not the page's entry in the history.
    const state = { paymentId: payment.paymentId };
    afterwards(() => navigate(ROUTES.CHECKOUT_COMPLETED, { state }));
  }

  return {
    onPaymentMethodClicked: (method: PaymentMethodEntry) =>
      editCart("onPaymentMethodClicked", (cart) => cart, { activeSelectedPaymentMethod: method }),
    onPaymentDateSelected: (checkoutDate: number) =>
      editCart("onPaymentDateSelected", (cart) => ({ ...cart, checkoutDate }), { isPaymentDatePicked: true }),
    onPartialPaymentClicked: () =>
      change("onPartialPaymentClicked", ({ activeSelectedPaymentMethod: method }) => ({
        activeModal: findDialog(PART_DIALOGS, method?.referenceId) ?? CHECKOUT_MODAL.PAY_PART,
      })),
    onPartialPaymentAdded: (line: SubPayment) =>
      editCart("pos/onSubpaymentUpdated", (cart) => putPaymentLine(cart, line)),
    onPartialPaymentRemoved: (line: SubPayment) =>
      editCart("pos/onSubpaymentRemoved", (cart) => {
        const field = line.type === "PREVIOUS" ? "paymentsFromLinkedBooking" : "payments";
        return { ...cart, [field]: cart[field]?.filter(({ id }) => id !== line.id) ?? null };
      }),
    onCashPaymentAdded: (received: number) =>
      editCart("pos/onSubpaymentUpdated", (cart) =>
        applyCashTendered(cart, received, get().business.currency),
      ),
    onCreditSourcesPicked: (selections: CreditSelection[]) =>
      editCart("pos/onCreditSourcesPicked", (cart) => applyCreditSelections(cart, selections)),

    onPaymentSubmitted: (submission: Omit<Submission, "cashContinue">) =>
      handleOnPaymentSubmitted(submission),
    onCashPaymentContinue: (helpers: SaleHelpers) =>
      handleOnPaymentSubmitted({ ...helpers, submissionMode: PAY_FULL, cashContinue: true }),
    onUnsettledPaymentSearched: (helpers: SaleHelpers) => settle(searchRecordedSale, helpers),
    onUnsettledPaymentResent: (helpers: SaleHelpers) => settle(recordSale, helpers),
    /** Gives the cart up without knowing. It is dropped, so that it cannot be paid a second time. */
    onUnsettledPaymentLeft(): void {
      if (get().isPaymentSubmitting) return;
      forgetSentSale(get().currentCart.cartId);
      change("onUnsettledPaymentLeft", { unsettledPayment: null });
      tools.replaceCart("checkout/handleResetCart", tools.createFreshCart({ branch: get().branch }));
      get().navigate(ROUTES.CHECKOUT_CARTS);
    },

    /** Ignored if the checkout has gone on to another cart meanwhile. */
    onSubmittedPaymentUpdated: (payment: Payment) =>
      change("onSubmittedPaymentUpdated", ({ currentCart: cart }) =>
        cart.cartId === payment.cartId ? { currentCart: { ...cart, submittedPayment: payment } } : {},
      ),
    onCustomerSignatureUpdated: (customerSignature: string | null) =>
      change("onCustomerSignatureUpdated", ({ currentCart: cart }) => ({
        customerSignature,
        currentCart: {
          ...cart,
          submittedPayment: cart.submittedPayment && {
            ...cart.submittedPayment,
            customerSignature: customerSignature ?? "",
            customerSignatureCreatedAt: nowInSeconds(),
          },
        },
      })),
  };
}

/**
 * Looks for some seconds: a page that is reloaded leaves its call behind, and the service may still be at work on it. What
 * is said not to be recorded may be typed in and charged again.
 */
const searchRecordedSale: typeof findRecordedSale = async (record, seesAllPayments) => {
  for (let second = 0; second < SEARCH_SECONDS; second += 1) {
    const written = await findRecordedSale(record, seesAllPayments);
    if (written) return written;
    await sleep(1000);
  }
  return findRecordedSale(record, seesAllPayments);
};

/** The sale is recorded: nothing that follows may make it look failed. */
function afterwards(step: () => unknown): void {
  try {
    step();
  } catch (error) {
    logger.error("Error occurred", error);
  }
}
