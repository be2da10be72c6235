/*
 * Stores a few waiting checkout carts for one branch. Each entry of a short list becomes a cart:
 * its item ids are looked up among the stored services and products, the lines are added up, and
 * the cart goes on the branch's own shelf, placed by the time it was put aside. The services,
 * products and customers must therefore be in the store first.
 */
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import {
  type CartItem,
  type CheckoutCart,
  CUSTOM_TAX_NAME,
} from "../../../contracts/records/CheckoutCart.ts";
import { toCents } from "../../money.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { savedCartsOf } from "../../services/savedCartCalls.ts";
import { shelfOf } from "../../shelfOf.ts";
import { COMMISSION_PATTERN } from "../COMMISSION_PATTERN.ts";
import { BANGSAR, CURRENCY, DEMO_BUSINESS_ID } from "./DEMO_BUSINESS.ts";
import { DEMO_POS_SETTINGS } from "./DEMO_POS_SETTINGS.ts";

const WAITING = [
  { minutesAgo: 25, customerId: "customer-3", itemIds: ["hair-8", "product-1"] },
  { minutesAgo: 70, customerId: "", itemIds: ["nails-1"] },
  { minutesAgo: 1200, customerId: "customer-12", itemIds: ["face-3", "nails-2", "nails-6"] },
];

/** Three carts that the desk in Bangsar has put aside. */
export function seedSavedCarts(store: RecordStore, now: number): void {
  for (const [at, { minutesAgo, customerId, itemIds }] of WAITING.entries()) {
    const items = itemIds.map((id) => createLine(store, id));
    const cart: CheckoutCart = {
      cartId: `saved-cart-${at + 1}`,
      items,
      tax: { type: "percentage", percentage: DEMO_POS_SETTINGS.defaultTaxRate },
      discount: { type: "percentage", percentage: 0 },
      displayNote: false,
      displayTermsNConditions: false,
      checkoutDate: now - minutesAgo * 60,
      payments: [],
      linkedBooking: null,
      paymentsFromLinkedBooking: null,
      selectedOffsettingBookingPayments: null,
      customer: shelfOf(store, "customers").get(DEMO_BUSINESS_ID, customerId),
      commissionPattern: COMMISSION_PATTERN,
      rewardProgram: null,
      evaluatedCart: addUp(items),
      submittedPayment: null,
    };
    savedCartsOf(store).put(`${DEMO_BUSINESS_ID}|${BANGSAR}`, cart.cartId, cart, cart.checkoutDate);
  }
}

/**
 * The service wins if an id is on both shelves. An id found on neither still gives a line, marked
 * as a product but without name or price, and addUp counts it as 0.
 */
function createLine(store: RecordStore, id: string): CartItem {
  const service = shelfOf(store, "services").get(DEMO_BUSINESS_ID, id);
  const product = shelfOf(store, "products").get(DEMO_BUSINESS_ID, id);
  const { name, tags, price } = service ?? product ?? {};
  return {
    cartItemId: `line-${id}`,
    id,
    name,
    tags,
    service,
    product,
    classification: service ? CATALOGUE_TYPE.SERVICE : CATALOGUE_TYPE.PRODUCT,
    currency: CURRENCY,
    quantity: 1,
    unitPrice: price?.amount,
    subtotal: price?.amount,
    totalExcludingTax: price?.amount,
    commissionSplitType: "exact",
  };
}

function addUp(items: CartItem[]): CheckoutCart["evaluatedCart"] {
  const taxRate = DEMO_POS_SETTINGS.defaultTaxRate;
  // Unit prices are enough here, because createLine gives each line a quantity of 1.
  const net = items.reduce((sum, { unitPrice = 0 }) => sum + unitPrice, 0);
  // The rate is in percent, so net times rate is already in cents: at a rate of 6, a net of 88
  // gives 528, or 5.28.
  const taxAmount = Math.round(net * taxRate) / 100;
  const withTax = toCents(net + taxAmount);
  // Only the payable amount is rounded to the nearest 0.05: 93.28 × 20 = 1865.6, which rounds to
  // 1866 and gives 93.30. totalIncludingTax keeps the 93.28.
  return {
    totalNetAmount: net,
    totalDiscountAmount: 0,
    totalChargeAmount: 0,
    totalExcludingTax: net,
    totalTaxAmount: taxAmount,
    totalIncludingTax: withTax,
    totalPayableAmount: Math.round(withTax * 20) / 20,
    billWideDiscounts: [],
    billWideTaxes: [{ taxName: CUSTOM_TAX_NAME, taxType: "percentage", taxRate, taxAmount }],
  };
}
