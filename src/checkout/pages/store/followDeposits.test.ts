import { expect, test } from "vitest";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { cartOf } from "../../../testing/saleTestTools.ts";
import { followDeposits, linkPaid } from "./followDeposits.ts";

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
