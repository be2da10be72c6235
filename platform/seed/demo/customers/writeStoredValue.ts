// Packages on their way from full to empty, loose items, vouchers, debts and money paid ahead.

import type { Customer } from "../../../../contracts/records/Customer.ts";
import {
  type CustomerCredit,
  type CustomerVoucher,
  MISC_CREDIT_ID,
} from "../../../../contracts/records/Redeemables.ts";
import type { Voucher } from "../../../../contracts/records/Voucher.ts";
import { countUses, describeCounts } from "../../../customers/heldHistory.ts";
import { grantPackage } from "../../../payments/grantPackage.ts";
import type { Random } from "../../createRandom.ts";
import { DAY } from "../../localTime.ts";
import { CURRENCY, DEMO_BUSINESS_ID } from "../DEMO_BUSINESS.ts";
import { DEMO_PACKAGES } from "../DEMO_PACKAGES.ts";

/**
 * discountOfferValueType tells which field holds the discount: the percentage of 20 in the first,
 * the amount of 15 in the second, which also has a condition on the total price.
 */
export const DEMO_VOUCHERS: Voucher[] = [
  {
    voucherId: "birthday-20",
    businessId: DEMO_BUSINESS_ID,
    status: "active",
    name: "Birthday treat: 20% off",
    reference: "BDAY20",
    description: "On the whole bill, in the month of your birthday",
    type: "whole-bill-discount",
    discountConditionType: "none",
    discountOfferValueType: "percentage",
    discountOfferPercentage: 20,
    hasExpiryDate: true,
    validity: { type: "relative", activationDelay: "never", validDuration: "P1M" },
  },
  {
    voucherId: "welcome-back",
    businessId: DEMO_BUSINESS_ID,
    status: "active",
    name: "Welcome back: RM 15 off",
    reference: "BACK15",
    type: "whole-bill-discount",
    discountConditionType: "total-price",
    discountConditionTotalPrice: 100,
    discountOfferValueType: "amount",
    discountOfferAmount: 15,
    hasExpiryDate: false,
    validity: { type: "never" },
  },
];

/**
 * Returns a copy of the customer with a debt, prepaid money, packages, loose items and vouchers,
 * each added by its own chance. What the customer already holds is kept, though credits that
 * nobody has used yet may get partly used here.
 */
export function writeStoredValue(customer: Customer, random: Random, now: number): Customer {
  const { balance = 0, credit = 0, credits = [], vouchers = [] } = customer;
  // A balance that is already there is left alone. A debt is a negative balance, from -10 to -80
  // in steps of ten.
  const owes = balance === 0 && random.chance(0.06);
  const packages = random.chance(0.22) ? [buyPackage(customer, random, now)] : [];
  // Held and newly bought credits both go through useSome. The loose items don't, as they are
  // created with one of two already gone.
  return {
    ...customer,
    balance: owes ? -random.integer(1, 8) * 10 : balance,
    credit: random.chance(0.1) ? random.integer(1, 10) * 10 : credit,
    credits: [
      ...credits.map((held) => useSome(held, random, now)),
      ...packages.map((bought) => useSome(bought, random, now)),
      ...(random.chance(0.08) ? [createLooseItems(customer)] : []),
    ],
    vouchers: [...vouchers, ...(random.chance(0.12) ? [createVoucher(customer, random, now)] : [])],
  };
}

/**
 * The id joins package and customer, so the same package bought twice by one customer would get
 * the same id. This is called at most once per customer.
 */
function buyPackage(customer: Customer, random: Random, now: number): CustomerCredit {
  const at = now - random.integer(20, 300) * DAY;
  const catalogue = random.pick(DEMO_PACKAGES);
  const bought = grantPackage(`${catalogue.packageId}-${customer.customerId}`, catalogue, {
    customer,
    paymentId: "",
    at,
  });
  // It was paid before the first payment on record.
  return { ...bought, paymentId: undefined };
}

/**
 * Uses up a random share of a credit and rewrites its history to match, so that the counts and the
 * entries agree.
 */
function useSome(credit: CustomerCredit, random: Random, now: number): CustomerCredit {
  // A credit with anything beyond its creation in the history has really been used. Its counts
  // already fit its entries, and another round would break that.
  if (credit.history?.some(({ action }) => action !== "create")) return credit;
  // One half stands twice, so it comes up in two of six draws. 0 leaves the credit untouched, 1
  // empties it.
  const share = random.pick([0, 0.3, 0.5, 0.5, 0.8, 1]);
  const { purchasedAt = now, originalCreditBalance = 0 } = credit;
  // Uses are whole, and the used part is rounded up: of 5 at a share of 0.3, 1.5 becomes 2 and 3
  // are left.
  const items = credit.items?.map((item) => ({
    ...item,
    count: item.ori_count - Math.ceil(item.ori_count * share),
  }));
  // A credit bought with an original balance is spent as money: 500 at a share of 0.3 leaves 350.
  // Its items stay as they were, and no redemption is written into its history.
  const isMoney = originalCreditBalance > 0;
  const creditBalance = Math.round(originalCreditBalance * (1 - share));
  const isFullyRedeemed = share === 1;
  // Halfway between purchase and now, so the use never comes before the purchase: bought 100 days
  // ago, used 50 days ago.
  const updatedAt = purchasedAt + Math.floor((now - purchasedAt) / 2);
  // The creation entry is written from credit.items, the counts before this use, and the
  // redemption then leads from ori_count to what is left. Any earlier creation entry is replaced.
  return {
    ...credit,
    items: isMoney ? credit.items : items,
    ...(isMoney && { creditBalance }),
    isFullyRedeemed,
    status: isFullyRedeemed ? "redeemed" : "active",
    history: [
      describeCounts("create", { after: credit.items }, { now: purchasedAt, userId: "priya" }),
      ...(share === 0 || isMoney
        ? []
        : [
            {
              action: "redemption" as const,
              items: items?.map(({ id, name, count, ori_count }) => ({
                itemId: id,
                itemName: name,
                old_count: ori_count,
                new_count: count,
              })),
              updatedAt,
              updatedBy: "priya",
            },
          ]),
    ],
  };
}

/**
 * Every customer's loose items sit under the one fixed id MISC_CREDIT_ID. They don't expire, which
 * is written as false together with an expiredAt of 0.
 */
const createLooseItems = ({ customerId, customerName, customerPhoneNo }: Customer): CustomerCredit => ({
  customerCreditId: MISC_CREDIT_ID,
  customerId,
  customerName,
  customerPhoneNo: customerPhoneNo ?? undefined,
  businessId: DEMO_BUSINESS_ID,
  hasExpiryDate: false,
  expiredAt: 0,
  status: "active",
  items: [
    {
      id: "hair-8",
      name: "Hair spa with argan oil",
      type: "Service",
      count: 1,
      ori_count: 2,
      unit_p_amount: 118,
      unit_p_curr: CURRENCY,
    },
  ],
  history: [],
});

/**
 * Hands out one unused voucher, bought 1 to 50 days ago and valid from then on. One that expires
 * does so 30 days after purchase; the other gets 0. The voucher's whole definition is kept inside
 * the record, beside the customer's details.
 */
export function createVoucher(customer: Customer, random: Random, now: number): CustomerVoucher {
  const voucher = random.pick(DEMO_VOUCHERS);
  const purchasedAt = now - random.integer(1, 50) * DAY;
  const { customerId, customerName, customerPhoneNo, businessId } = customer;
  return {
    customerVoucherId: `${voucher.voucherId}-${customerId}`,
    customerId,
    customerName,
    customerPhoneNo: customerPhoneNo ?? undefined,
    businessId,
    voucher,
    count: 1,
    ori_count: 1,
    purchasedAt,
    validFrom: purchasedAt,
    expiredAt: voucher.hasExpiryDate ? purchasedAt + 30 * DAY : 0,
    hasExpiryDate: voucher.hasExpiryDate,
    status: "active",
    isFullyRedeemed: false,
    history: [
      describeCounts(
        "create",
        { after: countUses({ voucher, count: 1 }) },
        { now: purchasedAt, userId: "weiling" },
      ),
    ],
  };
}
