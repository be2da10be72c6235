import { expect, test } from "vitest";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { listOpenParts } from "../../../../rules/visitParts.ts";
import { cartOf, lineOf, payVisit, sellCart } from "../../../testing/saleTestTools.ts";
import { cartFromPayment } from "../../records/cart/cloneCart.ts";
import { createEmptyCart } from "../../records/cart/createEmptyCart.ts";
import { fillCartFromBooking, letGoOfBooking } from "../../records/cart/fillCartFromBooking.ts";
import { followDeposits, linkPaid, takeUpVisit } from "./followDeposits.ts";

test("a deposit follows what becomes of it elsewhere, and one that was taken off by hand stays off", () => {
  const deposit: Payment = { paymentId: "b|1", status: "PAID", purpose: "DEPOSIT", totalIncludingTax: 30 };
  const waiting: Payment = { ...deposit, paymentId: "b|2", status: "PENDING" };
  const sale: Payment = {
    paymentId: "b|3",
    status: "PAID",
    purpose: "GENERAL",
    previousPayments: [{ id: "b|1" }],
  };
  const payments = linkPaid([deposit, waiting]);
  let cart = cartOf({ linkedBooking: { bookingId: "visit", businessId: "b", payments } });
  const readIds = (...now: Payment[]) => {
    cart = followDeposits(cart, now).cart;
    return [cart.paymentsFromLinkedBooking, cart.linkedBooking?.payments].map((rows) =>
      rows?.map(({ id }) => id),
    );
  };

  expect(readIds(deposit, waiting)).toEqual([[], ["b|1"]]);
  expect(readIds(deposit, { ...waiting, status: "PAID" })).toEqual([["b|2"], ["b|1", "b|2"]]);
  const usesBoth = { ...sale, previousPayments: [{ id: "b|1" }, { id: "b|2" }] };
  expect(readIds(deposit, { ...waiting, status: "PAID" }, usesBoth)).toEqual([[], ["b|1"]]);
  expect(readIds(deposit, { ...waiting, status: "PAID" }, { ...usesBoth, status: "CANCELLED" })).toEqual([
    ["b|2"],
    ["b|1", "b|2"],
  ]);
});

test("the copy of a voided sale takes up its visit with the deposit, also after a sale of something else", () => {
  const deposit: Payment = { paymentId: "b|1", status: "PAID", purpose: "DEPOSIT", totalIncludingTax: 30 };
  const booking = { bookingId: "visit", cart: { items: [{ id: "cut" }] } };
  const readKnown = (...items: PaymentItem[]) => {
    const sale: Payment = { paymentId: "b|2", status: "PAID", purpose: "GENERAL", items };
    const visit = { booking: payVisit(booking, sale), payments: [deposit, sale] };
    const copy = takeUpVisit(cartOf({ items: [lineOf(100)] }), visit);
    return copy.linkedBooking?.payments?.map(({ id }) => id);
  };
  expect([
    readKnown({ id: "shampoo", classification: "Product" }),
    readKnown({ id: "cut", classification: "Service" }),
  ]).toEqual([["b|2", "b|1"], undefined]);
});

test.each([
  ["knows of the sale before it", ["massage"], ["b|1"]],
  ["is left to the platform with what a friend has paid since", ["massage", "facial"], []],
  ["is left to it also if that is the same service", ["massage", "massage"], []],
  ["knows of that if it was paid before the voided sale", ["massage", "massage"], ["b|1"], "b|2"],
])("the copy of a sale of what was booked later %s", (_, copied, known, voidedId?: string) => {
  const sold = { id: "facial", classification: "Service" } as const;
  const sale: Payment = { paymentId: "b|1", status: "PAID", purpose: "GENERAL", items: [sold] };
  const paid = payVisit({ bookingId: "visit", cart: { items: [{ id: "facial" }] } }, sale);
  const payments = [...(paid.payments ?? []), { id: "b|2" }];
  const booking = { ...paid, payments, cart: { items: [{ id: "facial" }, { id: "massage" }] } };
  const copy = cartOf({ items: copied.map((id) => lineOf(100, { id })) });
  const { linkedBooking } = takeUpVisit(copy, { booking, payments: [sale] }, voidedId);
  expect(linkedBooking?.payments?.map(({ id }) => id)).toEqual(known);
});

test("what was booked while a bill was open is still to be sold, also once that sale is voided and copied", () => {
  const booking = {
    bookingId: "visit",
    cart: { items: [{ id: "massage", variantId: "60" }, { id: "mask" }] },
  };
  const later = {
    ...booking,
    cart: { items: [{ id: "massage", variantId: "90" }, { id: "mask" }, { id: "nails" }] },
  };
  const bill = fillCartFromBooking(createEmptyCart({}), { booking }, { getServiceById: () => null });
  const sale = sellCart({ ...bill, items: bill.items.slice(0, 1) });
  const copy = takeUpVisit(cartFromPayment(sale, createEmptyCart({})), { booking: later });
  for (const sold of [sale, sellCart(copy)]) {
    expect(listOpenParts(payVisit(later, sold))).toMatchObject([
      { service: { variantId: "90" } },
      { service: { id: "nails" } },
    ]);
  }
});

test("the copy of what was sold in place of a booked service keeps the visit, also if its guest was corrected", () => {
  const booking = {
    bookingId: "visit",
    customers: [{ customerId: "nair" }],
    cart: { items: [{ id: "cut" }] },
  };
  const copy = cartOf({ items: [lineOf(100, { id: "mask" })], customer: { customerId: "menon" } });
  expect(letGoOfBooking(takeUpVisit(copy, { booking })).linkedBooking?.bookingId).toBe("visit");
});

test.each<[string, string[], string, string, string[], boolean]>([
  [
    "in place of her part, once a friend has paid the other",
    ["cut", "wash"],
    "mask",
    "meena",
    ["wash"],
    true,
  ],
  ["in place of all, once that has been sold", ["cut", "wash"], "mask", "meena", ["cut", "wash"], false],
  ["of a class that another guest has paid for herself", ["yoga"], "yoga", "meena", ["yoga"], true],
  ["of a class that she has paid otherwise since", ["yoga"], "yoga", "anjali", ["yoga"], false],
])("the copy of a voided sale %s keeps or leaves its visit", (_, booked, copied, payer, sold, isKept) => {
  const booking: Booking = {
    bookingId: "visit",
    customers: [{ customerId: "anjali" }, { customerId: "meena" }],
    cart: { items: booked.map((id) => ({ id })) },
  };
  const items = sold.map((id) => ({ id, classification: "Service" }) as const);
  const sale: Payment = { paymentId: "b|1", status: "PAID", customerId: payer, items };
  const copy = cartOf({ items: [lineOf(100, { id: copied })], customer: { customerId: "anjali" } });
  expect(
    takeUpVisit(copy, { booking: payVisit(booking, sale), payments: [sale] }).linkedBooking !== null,
  ).toBe(isKept);
});
