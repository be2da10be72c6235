// One payment of each kind that the details of a payment have to cope with: P-0021 to P-0026.
import { PAYMENT_METHOD, PAYMENT_RECORD_VERSION, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment, PaymentItem } from "../../../contracts/records/Payment.ts";
import { toCents } from "../../money.ts";
import { describeMembership } from "../../payments/describeMembership.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { shelfOf } from "../../shelfOf.ts";
import { createDeposit, createSale, type Occasion, type Sale, sellService } from "../createSale.ts";
import { DAY, dayOf, HOUR, SEED_TIME_ZONE, timeOn } from "../localTime.ts";
import { BANGSAR, DEMO_BUSINESS_ID as businessId, CURRENCY } from "./DEMO_BUSINESS.ts";
import { DEMO_REWARD_PROGRAM } from "./DEMO_PROMOTIONS.ts";

const { CASH, CARD, E_WALLET, MIXED, REWARD_PTS } = PAYMENT_METHOD;

const HAFIZ = { userId: "hafiz", name: "Hafiz bin Ismail" };
const MEI_FONG = { userId: "meifong", name: "Mei Fong Wong" };

const HAIRCUT = sellService("hair-1", "Ladies' cut", 88);
const FACIAL = sellService("face-3", "深层补水面部护理", 268);

export function seedPaymentKinds(store: RecordStore, now: number): void {
  const firstVisit = timeOn(dayOf(now - 20 * DAY), 14 * 60);
  const customer: Customer = {
    customerId: "huang-shuhui",
    businessId,
    branchId: BANGSAR,
    customerName: "黄淑慧",
    customerEmail: "shuhui@mail.example",
    customerPhoneNo: "+60170000921",
    signedUpDate: firstVisit,
    balance: 0,
    credit: 0,
    rewardPts: 456,
  };
  const payments = listPayments(customer, firstVisit);
  const paid = payments.filter(({ status }) => status === PAYMENT_STATUS.PAID);
  // Adds up only the lines that brought in money: those paid in points are left out, and the
  // pending P-0026 is already gone through the filter above.
  const money = paid
    .flatMap(({ payments = [] }) => payments)
    .filter((line) => line.paymentMethod !== REWARD_PTS);
  const totalSpentLifeTime = toCents(money.reduce((sum, { total = 0 }) => sum + total, 0));
  // The payments are listed in order of time, so the last paid one is the newest. Without a paid
  // one the date is undefined.
  const held = { ...customer, totalSpentLifeTime, lastPaymentDate: paid.at(-1)?.createdAt };
  shelfOf(store, "customers").put(businessId, customer.customerId, held, firstVisit);
  for (const payment of payments) {
    shelfOf(store, "payments").put(businessId, payment.paymentId, payment, payment.createdAt);
  }
}

function listPayments(customer: Customer, firstVisit: number): Payment[] {
  // P-0021 falls on the first visit, and each number after it comes 3 days and 1 hour later.
  // P-0026 is 15 days and 5 hours on, which is five days ago at 19:00. A number below 21 would lie
  // before the customer signed up.
  const timeOf = (number: number) => firstVisit + (number - 21) * (3 * DAY + HOUR);
  const occasion = (number: number): Occasion => ({
    paymentId: `${businessId}|P-00${number}`,
    businessId,
    branchId: BANGSAR,
    at: timeOf(number),
    currency: CURRENCY,
    customer,
    member: HAFIZ,
  });
  // The sale is spread last, so whatever the caller names replaces the haircut, the card or the
  // tax of 6%. The snapshot holds 300 points, the balance before P-0025, and not the 456 with
  // which the customer ends.
  const sell = (number: number, sale: Partial<Sale>): Payment => ({
    ...createSale({
      ...occasion(number),
      sold: [HAIRCUT],
      method: CARD,
      discountRate: 0,
      taxRate: 6,
      ...sale,
    }),
    customerMembershipSnapshot: describeMembership(
      { ...customer, rewardPts: 300 },
      { now: timeOf(number), timeZone: SEED_TIME_ZONE },
    ),
  });
  // Makes an audit entry with a single change, dated in hours after the payment's own time. The
  // latest entry of a payment has to agree with the updatedAt written beside it.
  const edit = (
    number: number,
    hours: number,
    attr: string,
    old: string | number,
    next: string | number,
  ) => ({
    updatedAt: timeOf(number) + hours * HOUR,
    updatedBy: "priya",
    changes: [{ attr, old, new: next }],
  });
  const note = "Paid by card; the till had it as cash.";

  // P-0021 is taxed at 5% because 88 + 4.40 = 92.40 needs no rounding to 0.05, while 6% would give
  // 93.28. P-0024 was entered a day late, which actualCreatedAt keeps; an hour after that, at 25
  // hours, its createdAt was moved back by a day, as the audit entry shows.
  return [
    // Of a round amount: no report knows the rounding of records before version 3.
    toLegacy(sell(21, { method: CASH, taxRate: 5 }), PAYMENT_RECORD_VERSION.V2),
    toLegacy(
      sell(22, { sold: [HAIRCUT, FACIAL], discountRate: 10, chargeRate: 10 }),
      PAYMENT_RECORD_VERSION.V4,
    ),
    {
      ...sell(23, {}),
      note,
      updatedAt: timeOf(23) + 2 * HOUR,
      audit: [edit(23, 1, "paymentMode", CASH, CARD), edit(23, 2, "note", "", note)],
    },
    {
      ...sell(24, { method: E_WALLET }),
      actualCreatedAt: timeOf(24) + DAY,
      updatedAt: timeOf(24) + 25 * HOUR,
      privateNote: "Rung up a day late.",
      audit: [edit(24, 25, "createdAt", timeOf(24) + DAY, timeOf(24))],
    },
    withPoints(
      shareWork(sell(25, { sold: [FACIAL, HAIRCUT], method: MIXED, discountRate: 5, chargeRate: 10 })),
    ),
    {
      ...createDeposit(occasion(26), 50),
      status: PAYMENT_STATUS.PENDING,
      paymentProvider: "BILLPLZ",
      billPlzId: "8x0iyzaw",
    },
  ];
}

/** With the fields in which the earlier dashboard kept its totals. */
function toLegacy(sale: Payment, version: PAYMENT_RECORD_VERSION): Payment {
  // Takes out the four newer fields. The totals stay in kept under their present names, beside the
  // older names added below.
  const { billWideDiscounts, billWideCharges, billWideTaxes, commissionPatternVersion, ...kept } = sale;
  // The older form has room for one discount rate and one tax rate, so only the first of each is
  // carried over, and undefined if there is none. The charges are all kept.
  return {
    ...kept,
    version,
    subtotal: sale.totalNetAmount,
    discount: billWideDiscounts?.[0]?.discountRate,
    discountAmount: sale.totalDiscountAmount,
    otherCharges: billWideCharges?.map((charge) => ({
      name: charge.chargeName,
      percentage: charge.chargeRate,
      amount: charge.chargeAmount,
    })),
    taxRate: billWideTaxes?.[0]?.taxRate,
    taxAmount: sale.totalTaxAmount,
    amount: sale.totalPayableAmount,
    // Then "PARTIAL" meant an earlier payment.
    payments: sale.payments?.map(({ type, ...line }) => line),
    items: sale.items?.map(({ commission, ...item }) => ({
      ...item,
      total: item.totalExcludingTax,
      commsType: "percentage",
      commsValue: 10,
      totalComms: commission?.services?.totalComms,
    })),
  };
}

/** Two members did the first item, and halved its commission by hand. */
function shareWork({ items: [first, ...others] = [], ...sale }: Payment): Payment {
  const totalComms = first?.commission?.services?.totalComms ?? 0;
  // Puts the same value under both user ids, so that the maps in services and the memberIds below
  // have the same two keys.
  const forBoth = <Value>(value: Value) => ({ [HAFIZ.userId]: value, [MEI_FONG.userId]: value });
  // Each member gets half: a commission of 26.80 would become 13.40 for both. The equal ratios say
  // the same, and the overwrite flags mark both shares as set by hand.
  const services = {
    totalComms,
    membersComms: forBoth(totalComms / 2),
    membersSplitRatio: forBoth(500),
    commsOverwriteMembers: forBoth(true),
  };
  // Only services is replaced; the rest of the item and of its commission stays. A sale without
  // items would still come out with one, holding nothing but this commission.
  const shared: PaymentItem = { ...first, commission: { ...first?.commission, services } };
  return {
    ...sale,
    items: [shared, ...others],
    members: [HAFIZ, MEI_FONG],
    memberIds: Object.keys(forBoth(0)),
  };
}

/** 200 points paid 10 of it, and every ringgit of its items earned one. */
function withPoints({ payments: [first, ...others] = [], ...sale }: Payment): Payment {
  // What the points paid comes off the first line, so that both lines together still make the
  // amount of the sale.
  const total = (first?.total ?? 0) - 10;
  const points = { id: REWARD_PTS, name: REWARD_PTS, paymentMethod: REWARD_PTS, price_amount: 10, total: 10 };
  // The points have to add up: 300 held, less 200 redeemed, plus 268 and 88 earned on the two
  // items, makes 456. That figure also stands in the customer's rewardPts, so a new price or
  // another number of points means changing all of them.
  return {
    ...sale,
    rewardProgramId: DEMO_REWARD_PROGRAM.programId,
    items: sale.items?.map((item) => ({ ...item, rewardPtsCollectedPerItem: item.unitPrice })),
    payments: [
      { ...points, type: "PARTIAL", rewardPtsRedempted: 200 },
      { id: CASH, ...first, price_amount: total, total, cashTendered: 200, cashChange: 200 - total },
      ...others,
    ],
    customerMembershipSnapshot: { ...sale.customerMembershipSnapshot, rewardPtsToDate: 456 },
    resourceChanges: [{ resourceCategory: "customerRewardPts", oldValue: 300, newValue: 456 }],
  };
}
