// All that the current branch has had with a customer, however many pages that takes.
import { useQuery } from "@tanstack/react-query";
import { BOOKING_STATUS } from "../../../contracts/bookings.ts";
import { LIST_OPERATOR } from "../../../contracts/lists.ts";
import { PAYMENT_PURPOSE } from "../../../contracts/payments.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { eachGuestPays, isSamePerson, listOpenParts } from "../../../rules/visitParts.ts";
import { callGetBookingWithPayments, fetchAllBookingPages } from "../../appointments/records/bookingCalls.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { completePage } from "../../core/services/readAllPages.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { TimeService } from "../../core/time/TimeService.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { callListAllPayments } from "../../payments/records/paymentCalls.ts";
import { findListRights, onlyOfMember } from "../../payments/records/paymentRights.ts";
import { usePaymentViewer } from "../../payments/records/usePaymentViewer.ts";
import { listOpenDeposits } from "./cart/fillCartFromBooking.ts";
import { sumMoney } from "./cart/money.ts";

export interface CustomerAtBranch {
  businessId: string;
  branchId: string;
  customerId: string;
}

const YEAR = 365 * 24 * 60 * 60;
const WHOLE_LIST = { ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL], meta: { cache: false } };

const selectCustomer = ({ customerId, ...branch }: CustomerAtBranch) => ({
  ...branch,
  fromDateTime: 0,
  filters: [{ key: "customerId", operator: LIST_OPERATOR.EQUALS, value: customerId }],
});

export function useAllCustomerPayments(at: CustomerAtBranch) {
  const { ownUserId } = findListRights(usePaymentViewer());
  const { filters, ...request } = selectCustomer(at);
  const key = QUERY_KEYS.customers.payments(at.businessId, at.branchId, at.customerId);
  return useQuery({
    ...WHOLE_LIST,
    queryKey: [...key, ownUserId, "all"],
    queryFn: () =>
      callListAllPayments({ ...request, filters: [...filters, ...onlyOfMember(ownUserId)], toDateTime: 0 }),
  });
}

/** Up to a year ahead. */
export const useAllCustomerBookings = (at: CustomerAtBranch) =>
  useQuery({
    ...WHOLE_LIST,
    queryKey: [...QUERY_KEYS.customers.bookings(at.businessId, at.branchId, at.customerId), "all"],
    // Held as one page: a booking that is saved takes its place in all lists of hers.
    queryFn: async () =>
      completePage({
        result: await fetchAllBookingPages({ ...selectCustomer(at), toDateTime: nowInSeconds() + YEAR }),
      }),
    select: ({ result }) => result,
  });

export interface TodaysVisit {
  bookingId: string;
  /** Paid ahead, and used by no sale yet. */
  deposit: number;
  /** The ids of the services that are still to be sold to her. */
  unsold: string[];
}

/** Her visits of today that are still to be paid. Empty while that is not known. */
export function useTodaysVisits(at: CustomerAtBranch, isNeeded: boolean): TodaysVisit[] {
  const { timeZone } = useTimeZone();
  const today = TimeService.startOfDay(nowInSeconds(), timeZone);
  const { data = [] } = useQuery({
    ...WHOLE_LIST,
    // The last sale may have paid for what was read before it.
    gcTime: 0,
    queryKey: QUERY_KEYS.checkout.todaysVisits(at.businessId, at.branchId, at.customerId, today),
    async queryFn() {
      const toDateTime = TimeService.endOfDay(today, timeZone);
      const visits = await fetchAllBookingPages({ ...selectCustomer(at), fromDateTime: today, toDateTime });
      const coming = visits.filter(({ status }) => status !== BOOKING_STATUS.CANCELLED);
      return Promise.all(
        coming.map(async (visit) => ({
          bookingId: visit.bookingId,
          deposit: await sumDeposits(at, visit),
          unsold: listOpenParts(visit)
            .filter(({ guests }) => guests.some((guest) => isSamePerson(guest, at)))
            .map(({ service }) => service.id),
        })),
      );
    },
    enabled: isNeeded && Boolean(at.customerId),
  });
  // What has been read stays known while it is not needed.
  return isNeeded ? data : [];
}

async function sumDeposits(at: CustomerAtBranch, visit: Booking): Promise<number> {
  if (!visit.payments?.some(({ purpose }) => purpose === PAYMENT_PURPOSE.DEPOSIT)) return 0;
  const { payments = [] } = await callGetBookingWithPayments({ ...at, bookingId: visit.bookingId });
  // In a class, another guest has paid for herself.
  const isHers = ({ customerId = at.customerId }: Payment) =>
    customerId === at.customerId || !eachGuestPays(visit);
  return sumMoney(
    listOpenDeposits(payments).filter(isHers),
    ({ totalIncludingTax = 0 }) => totalIncludingTax,
  );
}
