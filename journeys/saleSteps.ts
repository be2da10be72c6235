// A customer with something of everything, and the presses that sales have in common.
import type { Locator, Page } from "playwright";
import type { Customer } from "../contracts/records/Customer.ts";
import type { Platform } from "../platform/Platform.ts";
import { createPayment } from "../platform/payments/writePayment.ts";
import { DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";

/**
 * `readHoldings` finds the product by this name and `addMask` its tile, so it has to equal the
 * name in the store letter for letter.
 */
export const MASK = "Argan repair mask 200 ml";
/**
 * Both ids repeat those in `addLina`, which has to run before a page opens this link.
 */
export const BOOKING_LINK = "/checkout/menu?bookingId=lina-today&branchId=bangsar";

/**
 * `readHoldings` finds these by position: `credits[0]` must stay the package of spas and
 * `credits[1]` the one with a money balance. Before a sale it therefore reads 4 spas, a credit of
 * [30, 20], 1 voucher and 1000 points.
 */
const LINA: Customer = {
  customerId: "lina",
  businessId,
  customerName: "Lina Chong",
  customerPhoneNo: "+60123456789",
  customerEmail: "lina@example.com",
  balance: 0,
  credit: 20,
  rewardPts: 1000,
  credits: [
    {
      customerCreditId: "spas",
      packageName: "Ten hair spas",
      hasExpiryDate: false,
      items: [
        { id: "hair-8", name: "Hair spa", type: "Service", count: 4, ori_count: 10, unit_p_amount: 118 },
      ],
    },
    {
      customerCreditId: "credit",
      packageName: "RM 500 credit",
      hasExpiryDate: false,
      creditBalance: 30,
      originalCreditBalance: 500,
    },
  ],
  vouchers: [
    {
      customerVoucherId: "birthday",
      hasExpiryDate: false,
      count: 1,
      ori_count: 1,
      voucher: {
        voucherId: "birthday",
        name: "Birthday RM 20",
        type: "whole-bill-discount",
        discountOfferValueType: "amount",
        discountOfferAmount: 20,
      },
    },
  ],
};

/** Lina has booked a blow-dry of RM 150 and paid a deposit of RM 30. */
export function addLina({ store }: Platform) {
  // In seconds, as are the 3600 of an hour and the 60 of a minute below.
  const now = Math.floor(Date.now() / 1000);
  const place = { businessId, branchId: "bangsar", bookingId: "lina-today" };
  shelfOf(store, "customers").put(businessId, "lina", LINA);
  const booking = {
    ...place,
    startTime: now,
    endTime: now + 3600,
    // Her number has changed since.
    customers: [{ customerId: "lina", name: LINA.customerName, phoneNo: "+60198765432" }],
    staffs: [{ staffId: "hafiz", name: "Hafiz" }],
    cart: { items: [{ id: "former", label: "Bridal blow-dry", price: { amount: 150 } }] },
  };
  shelfOf(store, "bookings").put(businessId, place.bookingId, booking, now);
  const deposit = { status: "PAID", purpose: "DEPOSIT", paymentMode: "CARD", totalIncludingTax: 30 } as const;
  // Spreading `place` ties the deposit to the booking that was stored just before.
  createPayment({ store, userId: "priya", now }, businessId, { paymentId: "create", ...place, ...deposit });

  // The deposit has to be written before this snapshot; otherwise `listSales` would return it as a
  // sale.
  const paymentsBefore = new Set(listLatest().map(({ paymentId }) => paymentId));
  function listLatest() {
    return shelfOf(store, "payments").list(businessId, { from: now - 60 });
  }
  return {
    listSales: () => listLatest().filter(({ paymentId }) => !paymentsBefore.has(paymentId)),
    readHoldings() {
      const { credit, rewardPts, credits, vouchers } =
        shelfOf(store, "customers").get(businessId, "lina") ?? {};
      const mask = shelfOf(store, "products")
        .list(businessId)
        .find(({ name }) => name === MASK);
      // A customer who is not found leaves her fields undefined, while a mask without a stock
      // record counts as 0.
      return {
        spas: credits?.[0]?.items?.[0]?.count,
        credit: [credits?.[1]?.creditBalance, credit],
        vouchers: vouchers?.[0]?.count,
        rewardPts,
        stock: mask?.stk_totalAmount ?? 0,
      };
    },
  };
}

/**
 * `exact` makes a string match the whole name, capitals included. Playwright ignores it for a
 * pattern, so a pattern needs its own ^ and $.
 */
export const nameButton = (page: Page | Locator, name: string | RegExp) =>
  page.getByRole("button", { name, exact: true });

/** A tile or a row is pressed as a whole; its button lies beneath what it shows. */
export const pressArea = (page: Page | Locator, name: string | RegExp) =>
  nameButton(page, name)
    .locator("..")
    .click({ position: { x: 24, y: 16 } });

/**
 * Another width, or a page without a fixed viewport, counts as a desk.
 */
const isPhone = (page: Page) => page.viewportSize()?.width === 390;

/** From the menu. */
export async function addMask(page: Page): Promise<void> {
  await nameButton(page, /^Products?$/).click();
  // The price is part of the tile's name: once the mask costs something else, this finds nothing.
  await pressArea(page, `${MASK} RM 79.00`);
}

export async function goToReview(page: Page): Promise<void> {
  // The desk's button carries the total, so only its beginning is matched.
  await nameButton(page, isPhone(page) ? "Review cart" : /^Continue RM/).click();
}

export async function goOnToPayment(page: Page): Promise<void> {
  // At a desk this does nothing, so a caller need not know which screen it is on.
  if (isPhone(page)) await nameButton(page, "Select payment").click();
}

/** From the review: a hair spa of her package, and her voucher. */
export async function redeemPackageAndVoucher(page: Page): Promise<void> {
  await pressArea(page, "Customer Lina Chong");
  const dialog = page.getByRole("dialog");
  await nameButton(dialog, "Redeemable bundles").click();
  await pressArea(dialog, /^Hair spa/);
  await nameButton(dialog, "Vouchers").click();
  await pressArea(dialog, /^Birthday RM 20/);
  await page.keyboard.press("Escape");
}
