// For tests: carts, lines and offers in a few words.
import type { Booking, BookingPaymentRef } from "../../contracts/records/Booking.ts";
import type { CartItem, CheckoutCart, DiscountProgramEntry } from "../../contracts/records/CheckoutCart.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { Discount, Offer } from "../../contracts/records/Voucher.ts";
import { describeCover } from "../../rules/describeCover.ts";
import { buildCartItem } from "../checkout/records/cart/buildCartItem.ts";
import { cartFromPayment, keepCharges, recallDiscounts } from "../checkout/records/cart/cloneCart.ts";
import { createEmptyCart } from "../checkout/records/cart/createEmptyCart.ts";
import { evaluateCart, type Till } from "../checkout/records/cart/evaluateCart.ts";
import type { MenuItemInput } from "../checkout/records/cart/MenuItemInput.ts";
import { recomputeCartItem } from "../checkout/records/cart/recomputeCartItem.ts";
import { buildSalePayment } from "../checkout/records/payment/buildSalePayment.ts";
import { createRandomId } from "../core/values/createRandomId.ts";

export const serviceAt = (amount: number, serviceId = "cut"): MenuItemInput => ({
  classification: "Service",
  service: { serviceId, name: serviceId, priceStrategy: "fixed", price: { amount }, tags: ["hair"] },
});

export const lineOf = (amount: number, fields: Partial<CartItem> = {}): CartItem =>
  recomputeCartItem({ ...buildCartItem({ input: serviceAt(amount) }), ...fields });

export const cartOf = (fields: Partial<CheckoutCart>, till: Till = {}): CheckoutCart =>
  evaluateCart({ ...createEmptyCart(till), ...fields }, till);

const OFFER: Offer = { name: "Offer", type: "whole-bill-discount", discountOfferValueType: "amount" };

export const discountOf = (offer: Partial<Discount>): DiscountProgramEntry => ({
  type: "discount",
  valid: true,
  cartItemId: createRandomId(),
  discount: { discountId: "offer", ...OFFER, ...offer },
});

export const voucherOf = (offer: Partial<Offer>): DiscountProgramEntry => ({
  type: "voucher",
  valid: true,
  cartItemId: createRandomId(),
  customerVoucherId: "held",
  voucher: {
    customerVoucherId: "held",
    count: 1,
    ori_count: 1,
    voucher: { voucherId: "gift", ...OFFER, ...offer },
  },
});

/** The visit once these sales have been made, one after the other. */
export function payVisit(visit: Booking, ...sales: Payment[]): Booking {
  const payments: BookingPaymentRef[] = [];
  const paid = { ...visit, payments };
  for (const sale of sales) {
    const purpose = sale.status === "PAID" ? "GENERAL" : undefined;
    payments.push({ id: sale.paymentId, purpose, ...describeCover(paid, sale) });
  }
  return paid;
}

export const sellCart = (cart: CheckoutCart): Payment =>
  buildSalePayment({
    cart,
    business: { businessId: "salon", name: "Salon" },
    branchId: "branch",
    paymentSubmissionMode: "pay-full",
    getMemberById: () => null,
  });

/** The cart is sold and voided. `discounts` is the catalogue of then. */
export function copyVoidedSale(
  cart: CheckoutCart,
  till: Till = {},
  discounts: (Discount | undefined)[] = (cart.discountPrograms ?? []).map(({ discount }) => discount),
) {
  const sale = sellCart(cart);
  const items = sale.items?.map((item) => ({
    ...item,
    tags: cart.items.find(({ id }) => id === item.id)?.tags,
  }));
  const { discountPrograms, lost } = recallDiscounts(sale, (id) =>
    discounts.find((discount) => discount?.discountId === id),
  );
  const copy = keepCharges(cartFromPayment({ ...sale, items }, createEmptyCart({})), sale);
  return { copy: evaluateCart({ ...copy, discountPrograms }, till), lost };
}

/** Throws unless the amount is a whole number of cents, without any binary remainder. */
export function toCents(amount: number | undefined): number {
  const cents = Math.round(Number(amount) * 100);
  if (!Number.isFinite(cents) || cents / 100 !== amount)
    throw new Error(`${amount} is no whole number of cents`);
  return cents + 0;
}

export const sumCents = <Row>(
  rows: readonly Row[] | null | undefined,
  read: (row: Row) => number | undefined,
) => (rows ?? []).reduce((sum, row) => sum + toCents(read(row)), 0);
