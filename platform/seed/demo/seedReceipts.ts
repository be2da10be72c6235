// The logo, and one payment of each kind that a receipt has to cope with: P-0012 to P-0017.
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import { PAYMENT_METHOD, PAYMENT_RECORD_VERSION, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { toCents } from "../../money.ts";
import { describeMembership } from "../../payments/describeMembership.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { shelfOf } from "../../shelfOf.ts";
import { createSale, type Sale, sellService } from "../createSale.ts";
import { DAY, dayOf, HOUR, SEED_TIME_ZONE, timeOn } from "../localTime.ts";
import { toDataAddress } from "./customers/drawPicture.ts";
import { BANGSAR, DEMO_BUSINESS_ID as businessId, CURRENCY } from "./DEMO_BUSINESS.ts";
import { DEMO_PRODUCTS } from "./DEMO_PRODUCTS.ts";

const { CASH, CARD, MIXED, REWARD_PTS } = PAYMENT_METHOD;

/**
 * The drawing is centred on 0,0 and rotate turns around that point, so one ellipse set 62 above it
 * becomes five petals, 72 degrees apart. Their tips reach 62 + 50 = 112, inside the disc of radius
 * 156.
 */
const PETALS = [0, 72, 144, 216, 288].map(
  (turn) => `<ellipse cy="-62" rx="34" ry="50" transform="rotate(${turn})"/>`,
);
const LOGO = `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="320" viewBox="-160 -160 320 320"><circle r="156"
fill="#751457"/><g fill="#fff">${PETALS.join("")}</g><circle r="22" fill="#f1a075"/></svg>`;
const SIGNATURE = `<svg xmlns="http://www.w3.org/2000/svg" width="360" height="140"><path fill="none" stroke="#111"
stroke-width="4" stroke-linecap="round" d="M30 100c30-90 60-90 45-20s30-50 45-30-5 60 25 20 30-20 35 5 30-40 45-20 10 40 45
10 40-15 60-20M60 118l240-14"/></svg>`;

export function seedReceipts(store: RecordStore, now: number): void {
  const businesses = shelfOf(store, "businesses");
  const business = businesses.get(businessId, businessId);
  // Relies on the business that seedDemoBusiness stores. If it is not there, the logo is skipped,
  // while the customer and the payments are still written. The spread keeps the other fields of
  // the record.
  if (business) businesses.put(businessId, businessId, { ...business, businessLogoUrl: toDataAddress(LOGO) });

  const firstVisit = timeOn(dayOf(now - 50 * DAY), 11 * 60);
  const customer: Customer = {
    customerId: "chen-meiling",
    businessId,
    branchId: BANGSAR,
    customerName: "陈美玲",
    customerEmail: "meiling@mail.example",
    customerPhoneNo: "+60170000912",
    signedUpDate: firstVisit,
    balance: 35,
    credit: 0,
    rewardPts: 180,
  };
  const payments = listPayments(customer, firstVisit);
  // Leaves the cancelled P-0014 out of both the lifetime total and the date of the last payment.
  const paid = payments.filter(({ status }) => status === PAYMENT_STATUS.PAID);
  const totalSpentLifeTime = toCents(
    paid.reduce((sum, { totalPayableAmount = 0 }) => sum + totalPayableAmount, 0),
  );
  const lastPaymentDate = paid.at(-1)?.createdAt;
  shelfOf(store, "customers").put(
    businessId,
    customer.customerId,
    { ...customer, totalSpentLifeTime, lastPaymentDate },
    firstVisit,
  );
  for (const payment of payments)
    shelfOf(store, "payments").put(businessId, payment.paymentId, payment, payment.createdAt);
}

function listPayments(customer: Customer, firstVisit: number): Payment[] {
  const sell = (number: number, sale: Pick<Sale, "sold" | "method"> & Partial<Sale>): Payment => {
    // P-0012 falls on the first visit, 50 days ago at 11:00, and each next number comes 1 day and
    // 1 hour later, so P-0017 is at 16:00 five days on.
    const at = firstVisit + (number - 12) * (DAY + HOUR);
    const payment = createSale({
      paymentId: `${businessId}|P-00${number}`,
      businessId,
      branchId: BANGSAR,
      at,
      currency: CURRENCY,
      customer,
      member: { userId: "aisyah", name: "Nurul Aisyah binti Rahman" },
      discountRate: 0,
      taxRate: 6,
      ...sale,
    });
    // The snapshot says a balance of 120 and 40 points, where the customer's record says 35 and
    // 180. A receipt that took the present figures instead of those of the sale would show it.
    return {
      ...payment,
      billWideTaxes: payment.billWideTaxes?.map((tax) => ({ ...tax, taxName: "SST" })),
      customerMembershipSnapshot: describeMembership(
        { ...customer, balance: 120, rewardPts: 40 },
        { now: at, timeZone: SEED_TIME_ZONE },
      ),
    };
  };
  // The price is picked to make the lines fit: 47.17 plus 6% tax of 2.83 is 50.00, paid as 10 in
  // points and 40 in cash, with 10 back from 50. These lines replace those of createSale and are
  // not calculated, so they must be rewritten when the price or the tax changes.
  const withPoints = (number: number): Payment => ({
    ...sell(number, { sold: [sellService("hair-4", "Wash and blow", 47.17)], method: MIXED }),
    payments: [
      {
        id: REWARD_PTS,
        name: REWARD_PTS,
        paymentMethod: REWARD_PTS,
        type: "PARTIAL",
        total: 10,
        rewardPtsRedempted: 100,
      },
      // On records before version 3 a partial line is money that was collected earlier.
      { id: CASH, name: CASH, paymentMethod: CASH, total: 40, cashTendered: 50, cashChange: 10 },
    ],
  });
  const haircut = sellService("hair-1", "Ladies' cut", 88);
  // Borrows the shape that sellService gives and then marks it as a product. A product without an
  // amount is sold at 0.
  const shelf = DEMO_PRODUCTS.map(({ productId, name = "", price }) => ({
    ...sellService(productId, name, price?.amount ?? 0),
    classification: CATALOGUE_TYPE.PRODUCT,
  }));
  // A long name without spaces, for a receipt that has to break the line itself.
  const treatment = sellService(
    "face-3",
    "深层补水保湿修护面部护理套餐（含肩颈按摩及头皮舒缓护理与眼部紧致精华导入）",
    268,
  );
  // P-0012 and P-0013 are paid alike and differ in version, which decides how a partial line is
  // read. P-0017 has 60 lines: the treatment first, then the products from shelf[1] on, starting
  // again at shelf[0] when the list runs out. With no products at all, the treatment would fill
  // every line.
  return [
    { ...withPoints(12), version: PAYMENT_RECORD_VERSION.V5 },
    { ...withPoints(13), version: PAYMENT_RECORD_VERSION.V2 },
    { ...sell(14, { sold: [haircut], method: CARD }), status: PAYMENT_STATUS.CANCELLED },
    sell(15, { sold: [haircut], method: CASH }),
    {
      ...sell(16, { sold: [haircut, treatment], method: CARD }),
      customerSignature: toDataAddress(SIGNATURE),
      displayNote: true,
      note: "Keep the hair dry for 24 hours.\nNext treatment in six weeks.",
      termsNConditions: "Services are not refundable. Products may be exchanged unopened within 7 days.",
    },
    sell(17, {
      sold: Array.from({ length: 60 }, (_, index) => (index > 0 && shelf[index % shelf.length]) || treatment),
      method: CARD,
    }),
  ];
}
