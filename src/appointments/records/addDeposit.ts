import type { QueryClient } from "@tanstack/react-query";
import i18next from "i18next";
import { BOOKING_STATUS } from "../../../contracts/bookings.ts";
import { PAYMENT_METHOD, PAYMENT_OPERATION, PAYMENT_PURPOSE } from "../../../contracts/payments.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Payment, SubPayment } from "../../../contracts/records/Payment.ts";
import {
  autoAllocateCreditSources,
  listCreditSources,
} from "../../checkout/records/payment/creditSources.ts";
import {
  createPaymentLine,
  creditSelectionsToSubPayments,
  sumPaymentLines,
} from "../../checkout/records/payment/paymentLines.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { formatMoney } from "../../core/money/formatMoney.ts";
import { createSingleWrite } from "../../core/services/lostAnswers.ts";
import { MissingAnswer } from "../../core/services/takeAnswer.ts";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { formatTimestamp } from "../../core/time/timeTexts.ts";
import { callGetCustomer } from "../../customers/records/customerCalls.ts";
import { refreshAfterPayments } from "../../payments/records/paymentCache.ts";
import { callPutPayment } from "../../payments/records/paymentCalls.ts";
import { formatPaymentId } from "../../payments/records/paymentTexts.ts";
import { putSavedBooking } from "./bookingCache.ts";
import { callGetBooking } from "./bookingCalls.ts";

interface NewDeposit {
  /** As the person knows it. */
  booking: Booking;
  payment: Payment;
  timeZone: string;
  /** The same for every try of one dialog. */
  draftId: string;
}

/** Refuses a deposit until the person has heard what is new on the booking. Her next try goes on from that. */
export class BookingChanged extends Error {
  override readonly name = "BookingChanged";
  readonly booking: Booking;

  constructor(message: string, booking: Booking) {
    super(message);
    this.booking = booking;
  }
}

/** Deposits that differ in one of these are two. */
const DEPOSIT_FACTS = ["totalIncludingTax", "paymentMode", "customerId", "customerName"] as const;

/** They outlive the dialogs: whoever closes one after a lost answer may enter the same deposit into the next. */
const writers = new WeakMap<QueryClient, ReturnType<typeof createDepositWriter>>();

/** Takes the money once, however often an answer is lost, and shows it wherever the booking shows. */
export async function addDeposit(queryClient: QueryClient, deposit: NewDeposit) {
  const write = writers.get(queryClient) ?? createDepositWriter();
  writers.set(queryClient, write);
  const { booking } = deposit;
  try {
    const payment = await write(deposit);
    queryClient.setQueryData<Payment[]>(
      QUERY_KEYS.payments.relatedToAppointment(booking.bookingId),
      (known = []) => [...known.filter(({ paymentId }) => paymentId !== payment.paymentId), payment],
    );
    const linked = linkPayment(booking, payment);
    putSavedBooking(queryClient, payment.businessId ?? "", linked);
    return { payment, booking: linked };
  } finally {
    refreshAfterPayments(queryClient, [{ ...deposit.payment, bookingId: booking.bookingId }]);
  }
}

/** As the service does it, which the device never has to write. */
function linkPayment(booking: Booking, payment: Payment): Booking {
  const { paymentId: id, purpose = PAYMENT_PURPOSE.DEPOSIT, createdAt } = payment;
  const others = booking.payments?.filter((link) => link.id !== id) ?? [];
  return { ...booking, payments: [...others, { id, purpose, createdAt }] };
}

const createDepositWriter = () =>
  createSingleWrite<NewDeposit, Payment>({
    // Whoever has seen the earlier deposit on the booking means a further one.
    isRetry: ({ draftId, booking }, earlier) =>
      draftId === earlier.draftId ||
      (booking.bookingId === earlier.booking.bookingId &&
        booking.payments?.length === earlier.booking.payments?.length),
    explainConflict: ({ payment }, { payment: earlier }) =>
      DEPOSIT_FACTS.every((fact) => payment[fact] === earlier[fact])
        ? undefined
        : i18next.t("DepositSavedAfterAll", {
            amount: formatMoney(earlier.totalIncludingTax, earlier.currency),
          }),
    async send(deposit, made) {
      if (made) return made;
      await requireKnownBooking(deposit);
      const { payment, timeZone } = deposit;
      const options = { operation: PAYMENT_OPERATION.CREATE };
      const payments = await drawOnProfile(payment, timeZone);
      const written = await callPutPayment({
        paymentId: "create",
        payment: payments ? { ...payment, payments } : payment,
        options,
      });
      if (!written.payment) throw new MissingAnswer("The service has answered without the payment");
      return written.payment;
    },
    // By the booking's links: not everybody who takes a deposit may read payments.
    async findDone({ booking, payment }) {
      const stored = await readBooking(payment);
      const link = stored.payments?.find(
        ({ id, purpose, createdAt }) =>
          purpose === PAYMENT_PURPOSE.DEPOSIT &&
          createdAt === payment.createdAt &&
          !booking.payments?.some((known) => known.id === id),
      );
      return link && { ...payment, paymentId: link.id };
    },
  });

const readBooking = ({ businessId = "", branchId = "", bookingId = "" }: Payment) =>
  callGetBooking({ businessId, branchId, bookingId });

/** A colleague may have entered the same money on another device. */
async function requireKnownBooking({ booking, payment, timeZone }: NewDeposit): Promise<void> {
  const stored = await readBooking(payment);
  const cancelled = `: ${i18next.t("CANCELLED")}`;
  const changes = (stored.payments ?? []).flatMap(({ id, purpose, createdAt: timestamp }) => {
    const known = booking.payments?.find((link) => link.id === id);
    if (known && known.purpose === purpose) return [];
    const time = formatTimestamp({ timestamp, timeZone, format: DATE_FORMAT.MINIMAL_DATE_TIME });
    return `${i18next.t("Payment")} ${formatPaymentId(id)} (${time})${known && !purpose ? cancelled : ""}`;
  });
  if (stored.status === BOOKING_STATUS.CANCELLED && booking.status !== stored.status)
    changes.push(i18next.t("Appointment") + cancelled);
  if (changes.length > 0)
    throw new BookingChanged(i18next.t("DepositOnChangedBooking", { changes: changes.join(", ") }), stored);
}

/** The lines of a deposit that the customer pays with what she holds. Money that was received has none. */
async function drawOnProfile(deposit: Payment, timeZone: string): Promise<SubPayment[] | undefined> {
  const { paymentMode, totalIncludingTax: amount = 0, businessId = "", customerId, currency } = deposit;
  if (amount <= 0) return undefined;
  if (paymentMode === PAYMENT_METHOD.PROFILE_BALANCE) return [createPaymentLine(paymentMode, amount)];
  if (paymentMode !== PAYMENT_METHOD.PROFILE_CREDIT) return undefined;
  const customer = customerId ? await callGetCustomer({ businessId, customerId }) : undefined;
  const sources = listCreditSources(customer, timeZone);
  const lines = creditSelectionsToSubPayments(autoAllocateCreditSources(sources, amount));
  const held = sumPaymentLines(lines);
  if (held < amount) throw new Error(i18next.t("CreditTooSmall", { amount: formatMoney(held, currency) }));
  return lines;
}
