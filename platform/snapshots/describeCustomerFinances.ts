/*
 * Works out one financial row for each customer who had signed up by a given moment, and a summary
 * over those rows. Payments are gone through once to give a map of spending by customer id, then
 * each customer is joined with that map and with the packages held. The same clock goes into both
 * steps, so the year and the expiry of packages are judged at the same time and in the business's
 * time zone.
 */
import { fromAbsolute, startOfYear, toCalendarDate } from "@internationalized/date";
import { PAYMENT_METHOD, PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { Payment, SubPayment } from "../../contracts/records/Payment.ts";
import type {
  CustomerFinancialRow,
  CustomerFinancialSnapshotData,
} from "../../contracts/records/Snapshot.ts";
import type { BusinessClock } from "../../rules/redeemables.ts";
import { toCents } from "../money.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { listHeldPackages } from "./listHeldPackages.ts";
import { sumItems } from "./sumItems.ts";

/** What every customer has spent, holds and owes; `at` in Unix seconds. */
export function describeCustomerFinances(
  store: RecordStore,
  businessId: string,
  at: number,
): CustomerFinancialSnapshotData {
  const clock = { now: at, timeZone: timeZoneOf(store, businessId) };
  const spent = sumSpendingOfYear(store, businessId, clock);
  // A customer without a sign-up date counts as having been there from the start. One without
  // payments this year gets a spending of 0.
  const data = shelfOf(store, "customers")
    .list(businessId, { byName: true })
    .filter(({ signedUpDate = 0 }) => signedUpDate <= at)
    .map((customer) => describeCustomer(customer, spent.get(customer.customerId) ?? 0, clock));
  const sum = (read: (row: CustomerFinancialRow) => number | undefined) =>
    toCents(data.reduce((total, row) => total + (read(row) ?? 0), 0));
  // A negative balance is a debt. Balances of -30, 20 and -5 give 35 unpaid, as credit of one
  // customer does not lessen the debt of another, while all three count as customers with a
  // balance.
  return {
    data,
    summary: {
      totalCustomers: data.length,
      totalCustomersWithCredits: data.filter(({ totalCredits }) => totalCredits).length,
      totalCustomersWithBalance: data.filter(({ totalBalance }) => totalBalance).length,
      totalUnredeemedCreditsAmount: sum((row) => row.totalCredits),
      // What customers still have to pay.
      totalUnpaidBalance: sum(({ totalBalance = 0 }) => Math.max(0, -totalBalance)),
    },
  };
}

function describeCustomer(
  customer: Customer,
  totalSpentYearToDate: number,
  clock: BusinessClock,
): CustomerFinancialRow {
  const { storedValue, bundles } = listHeldPackages(customer, clock);
  const left = sumItems(bundles.flatMap(({ items }) => items));
  // The customer's own credit is the starting value: 50 with two packages holding 100 and 20 gives
  // 170.
  const credit = storedValue.reduce(
    (sum, { creditBalance = 0 }) => sum + creditBalance,
    customer.credit ?? 0,
  );
  return {
    customerId: customer.customerId,
    customerName: customer.customerName,
    customerPhoneNo: customer.customerPhoneNo ?? undefined,
    customerEmail: customer.customerEmail,
    totalSpentYearToDate,
    totalUnredeemedPackageItem: left.count,
    totalUnredeemedPackageAmount: left.value,
    totalCredits: toCents(credit),
    totalBalance: customer.balance ?? 0,
    totalPoints: customer.rewardPts ?? 0,
  };
}

function sumSpendingOfYear(
  store: RecordStore,
  businessId: string,
  { now: at, timeZone }: BusinessClock,
): Map<string, number> {
  // The year begins at midnight in the business's time zone. At +08:00, 2026 starts at 16:00 UTC
  // on 31 December 2025. The date library works in milliseconds, hence the factor of 1000 both
  // ways.
  const from =
    startOfYear(toCalendarDate(fromAbsolute(at * 1000, timeZone)))
      .toDate(timeZone)
      .getTime() / 1000;
  const spent = new Map<string, number>();
  for (const payment of shelfOf(store, "payments").list(businessId, { from, to: at })) {
    const { customerId, status } = payment;
    // Payments without a customer have no row to go to, and those not in the paid state are no
    // spending.
    if (!customerId || status !== PAYMENT_STATUS.PAID) continue;
    spent.set(customerId, toCents((spent.get(customerId) ?? 0) + sumMoney(payment)));
  }
  return spent;
}

/** Not what had been paid before: stored value and deposits. */
function sumMoney({ payments, purpose, totalIncludingTax = 0 }: Payment): number {
  // A payment without parts counts only if it is a deposit, and then in full. With parts, 100 in
  // cash, 40 of type DEPOSIT and 10 by REWARD_PTS give 100.
  if (!payments?.length) return purpose === PAYMENT_PURPOSE.DEPOSIT ? totalIncludingTax : 0;
  return payments.filter(isMoney).reduce((sum, { total = 0 }) => sum + total, 0);
}

/**
 * Typed to allow undefined, so a part without a method can be looked up. It is not found here and
 * thus counts as money.
 */
const STORED_VALUE: (string | undefined)[] = [
  PAYMENT_METHOD.PROFILE_BALANCE,
  PAYMENT_METHOD.PROFILE_CREDIT,
  PAYMENT_METHOD.REWARD_PTS,
  PAYMENT_METHOD.REDEMPTION,
];

const isMoney = ({ type, paymentMethod }: SubPayment) =>
  type !== "PREVIOUS" && type !== "DEPOSIT" && !STORED_VALUE.includes(paymentMethod);
