import * as fc from "fast-check";
import { expect, test } from "vitest";
import type { Booking, BookingPaymentRef, ServiceChoice } from "../contracts/records/Booking.ts";
import { describeCover } from "./describeCover.ts";
import { listOpenParts } from "./visitParts.ts";

/** The visit with one more sale. */
function pay(visit: Booking, customerId: string | undefined, sold: ServiceChoice[]): Booking {
  const { payments = [] } = visit;
  const paymentId = `${payments.length}`;
  const items = sold.map((service) => ({ ...service, classification: "Service" }) as const);
  const cover = describeCover(visit, { paymentId, customerId, items });
  return { ...visit, payments: [...payments, { id: paymentId, purpose: "GENERAL", ...cover }] };
}

const describeOpen = (visit: Booking) =>
  listOpenParts(visit).map(({ service, guests }) => [service, guests.map(({ customerId }) => customerId)]);

const service = fc.constantFrom<ServiceChoice>(
  { id: "facial" },
  { id: "nails" },
  { id: "massage", variantId: "60" },
  { id: "massage", variantId: "90" },
);
const guest = fc.constantFrom("gita", "hana", "ines");
const visits = fc.record({
  guests: fc.uniqueArray(guest, { minLength: 1 }),
  booked: fc.array(service, { minLength: 1, maxLength: 3 }),
  /** One more is sold, or booked. */
  steps: fc.array(fc.record({ payer: fc.option(guest, { nil: undefined }), service }), { maxLength: 3 }),
});

test("a voided sale opens just what it had closed, and paying for each place ends in a paid visit", async () => {
  await fc.assert(
    fc.property(visits, ({ guests, booked, steps }) => {
      let visit: Booking = {
        bookingId: "visit",
        customers: guests.map((customerId) => ({ customerId })),
        cart: { items: booked },
      };
      for (const { payer, service: next } of steps) {
        const before = describeOpen(visit);
        const paid = pay(visit, payer, [next]);
        expect(describeOpen(paid).length).toBeLessThanOrEqual(before.length);
        const links = paid.payments as BookingPaymentRef[];
        const voided = links.map((link, index) =>
          index < links.length - 1 ? link : { ...link, purpose: undefined },
        );
        expect(describeOpen({ ...paid, payments: voided })).toEqual(before);
        visit = payer ? paid : { ...visit, cart: { items: [...(visit.cart?.items ?? []), next] } };
      }

      const due = listOpenParts(visit).length;
      let sold = 0;
      for (let [part] = listOpenParts(visit); part && sold <= due; [part] = listOpenParts(visit)) {
        const { guests: payers } = part;
        const bill = listOpenParts(visit).filter((one) => one.guests[0] === payers[0]);
        visit = pay(
          visit,
          payers[0]?.customerId,
          bill.map((one) => one.service),
        );
        sold += bill.length;
      }
      expect(sold).toBe(due);
    }),
    { numRuns: 500, seed: 87 },
  );
});
