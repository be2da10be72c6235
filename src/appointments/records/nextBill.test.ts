import { expect, test } from "vitest";
import type { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import type { ITEM_PURPOSE } from "../../../contracts/payments.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Payment, PaymentItem } from "../../../contracts/records/Payment.ts";
import { payVisit } from "../../testing/saleTestTools.ts";
import { listBookingBadges } from "./bookingBadges.ts";
import { findNextBill } from "./nextBill.ts";

/** "gita, hana: massage 60, nails" */
type Visit = string;
type Sold = [payer: string, services: string, classification?: CATALOGUE_TYPE, purposeId?: ITEM_PURPOSE];

/** The visit as it was paid, who paid for what, and the visit as it is now, if it has changed. */
test.each<[string, Visit, Sold[], Visit | undefined, string | undefined]>([
  ["of a visit that was exchanged", "gita: nails", [["gita", "nails"]], "gita: brows", "gita: brows"],
  ["after an exchange at the till", "gita: brows", [["gita", "nails"]], undefined, undefined],
  ["once the visit follows such an exchange", "gita: brows", [["gita", "nails"]], "gita: nails", undefined],
  ["after something was left out", "gita: facial, nails", [["gita", "facial"]], undefined, undefined],
  ["of what came later", "gita: facial", [["gita", "facial"]], "gita: facial, nails", "gita: nails"],
  [
    "of what became longer",
    "gita: massage 60",
    [["gita", "massage 60"]],
    "gita: massage 90",
    "gita: massage 90",
  ],
  ["of what the till made longer", "gita: massage 60", [["gita", "massage 90"]], undefined, undefined],
  ["of the second friend", "gita, hana: facial, nails", [["gita", "facial"]], undefined, "hana: nails"],
  ["after one paid for both", "gita, hana: facial, nails", [["gita", "facial, nails"]], undefined, undefined],
  [
    "of a friend, after a longer part",
    "gita, hana: nails, massage 60",
    [["gita", "massage 90"]],
    undefined,
    "hana: nails",
  ],
  [
    "while one friend has got something else",
    "gita, hana: facial, nails",
    [["hana", "mask"]],
    undefined,
    "gita: facial",
  ],
  [
    "once the visit says what she got",
    "gita, hana: massage 60, massage 60",
    [["gita", "massage 90"]],
    "gita, hana: massage 90, massage 60",
    "hana: massage 60",
  ],
  [
    "after both friends, of whom one has got something else",
    "gita, hana: facial, nails",
    [
      ["gita", "mask"],
      ["hana", "nails"],
    ],
    undefined,
    undefined,
  ],
  [
    "after a friend's bill with something more",
    "gita, hana: facial, nails",
    [["gita", "mask, nails"]],
    undefined,
    "hana: facial",
  ],
  [
    "after a mother's bill for one of two services",
    "gita: facial, nails",
    [["mother", "facial"]],
    undefined,
    "gita: nails",
  ],
  [
    "after a mother's bill with something else",
    "gita: facial, nails",
    [["mother", "facial, mask"]],
    undefined,
    undefined,
  ],
  [
    "once a friend has left with her part",
    "gita, hana: facial, nails",
    [["gita", "facial"]],
    "hana: nails",
    "hana: nails",
  ],
  ["after an online payment", "gita: brows", [["gita", ""]], undefined, undefined],
  ["of what came after it", "gita: brows", [["gita", ""]], "gita: brows, nails", "gita: nails"],
  [
    "of a friend who has bought only goods",
    "gita, hana: facial, nails",
    [["gita", "serum", "Product"]],
    undefined,
    "hana: nails",
  ],
  ["after a sale of goods", "gita: brows", [["gita", "serum", "Product"]], undefined, undefined],
  [
    "after classes for later, from which a deposit came off",
    "gita: yoga",
    [["gita", "yoga", "Service", "save-for-later"]],
    undefined,
    "gita: yoga",
  ],
  [
    "after a pass, from which a deposit came off",
    "gita: yoga",
    [["gita", "ten classes", "Package"]],
    undefined,
    "gita: yoga",
  ],
  [
    "of a class whose first guest has bought only others for later",
    "gita, hana: yoga",
    [
      ["gita", "yoga", "Service", "save-for-later"],
      ["hana", "yoga"],
    ],
    undefined,
    "gita: yoga",
  ],
  [
    "of a class whose first guest left out the mat",
    "gita, hana, ines: yoga, mat",
    [["gita", "yoga"]],
    undefined,
    "hana: yoga, mat",
  ],
  [
    "of a class whose payer has left",
    "gita, hana, ines: yoga",
    [["gita", "yoga"]],
    "hana, ines: yoga",
    "hana: yoga",
  ],
  [
    "of such a class, of which one more has paid",
    "gita, hana, ines: yoga",
    [
      ["gita", "yoga"],
      ["hana", "yoga"],
    ],
    "hana, ines: yoga",
    "ines: yoga",
  ],
  [
    "of a class that has become one guest",
    "gita, hana: yoga",
    [["gita", "yoga"]],
    "hana: yoga",
    "hana: yoga",
  ],
  [
    "after whoever paid for both has left",
    "gita, hana: yoga",
    [["gita", "yoga, yoga"]],
    "hana: yoga",
    undefined,
  ],
  [
    "of two friends, once a third who only came along is taken off",
    "gita, hana, ines: yoga, facial",
    [["gita", "yoga"]],
    "gita, hana: yoga, facial",
    "hana: facial",
  ],
  [
    "of a class that a friend joins for whom has been paid",
    "gita, hana: yoga",
    [["gita", "yoga, yoga, yoga"]],
    "gita, hana, ines: yoga",
    undefined,
  ],
  [
    "of a class whose first guest has also paid for a friend",
    "gita, hana, ines: yoga",
    [
      ["gita", "yoga"],
      ["gita", "yoga"],
    ],
    undefined,
    "ines: yoga",
  ],
  ["of a class paid by a mother", "gita, hana: yoga", [["mother", "yoga"]], undefined, "hana: yoga"],
])("the next bill %s", (_, before, sold, after, expected) => {
  const { visit, payments } = sell(before, sold, after);
  const bill = findNextBill(visit, payments);
  const names = bill?.services.map(({ id, variantId }) => [id, variantId].filter(Boolean).join(" "));
  expect(bill && `${bill.guest?.customerId}: ${names?.join(", ")}`).toBe(expected);
});

const GIFT: PaymentItem = { isAutoAddedComplimentaryItem: true };
const KEPT: PaymentItem = { classification: "Service", purposeId: "save-for-later" };

test.each<[string, Visit, Visit | undefined, string, PaymentItem]>([
  ["a free gift that is booked later", "gita: facial", "gita: facial, nails", "gita", GIFT],
  ["a free gift for a friend", "gita, hana: facial, nails", undefined, "gita", GIFT],
  ["what a mother has paid and kept for later", "gita: facial, nails", undefined, "mother", KEPT],
])("%s is not charged again", (_, before, after, customerId, fields) => {
  const items: PaymentItem[] = [
    { id: "facial", classification: "Service" },
    { id: "nails", ...fields },
  ];
  const sale: Payment = { paymentId: "b|0", status: "PAID", purpose: "GENERAL", customerId, items };
  const visit = { ...payVisit(readVisit(before), sale), ...(after && readVisit(after)) };
  expect(findNextBill(visit, [sale])).toBeUndefined();
});

test("a service is still to be taken from the pass that is sold in its place, unless it is kept for later", () => {
  const pass: PaymentItem = {
    id: "pass",
    classification: "Package",
    orvellaPackage: { packageId: "pass", items: [{ type: "Service", id: "facial", count: 5 }] },
  };
  function listNext(...more: PaymentItem[]) {
    const items: PaymentItem[] = [{ id: "nails", classification: "Service" }, pass, ...more];
    const sale: Payment = {
      paymentId: "b|0",
      status: "PAID",
      purpose: "GENERAL",
      customerId: "gita",
      items,
    };
    return findNextBill(payVisit(readVisit("gita: facial, nails, brows"), sale), [sale])?.services;
  }
  expect(listNext()).toEqual([{ id: "facial" }]);
  expect(listNext({ id: "facial", classification: "Service", purposeId: "save-for-later" })).toBeUndefined();
});

test.each<[Visit, Sold[], Visit | undefined, string[]]>([
  ["gita: facial", [["gita", "facial"]], "gita: facial, nails", ["CHANGED_AFTER_PAYMENT"]],
  ["gita, hana: facial, nails", [["gita", "facial"]], undefined, ["PAID_IN_PART"]],
  [
    "gita, hana: facial, nails",
    [["gita", "facial, nails"]],
    "gita, hana: facial, nails, mask",
    ["CHANGED_AFTER_PAYMENT"],
  ],
  ["gita, hana: yoga", [["gita", "yoga"]], "hana: yoga", []],
  ["gita: yoga", [["gita", "yoga", "Service", "save-for-later"]], undefined, []],
])("%s, of which %o are paid, is later %s, and its badges are %o", (before, sold, after, badges) => {
  expect(listBookingBadges(sell(before, sold, after).visit, "Asia/Kuala_Lumpur")).toEqual(badges);
});

test("a friend whose sale is voided is asked once more", () => {
  const bills: Sold[] = [
    ["gita", "facial"],
    ["hana", "nails"],
  ];
  const { visit, payments } = sell("gita, hana: facial, nails", bills, undefined);
  const links = visit.payments?.map((link, index) => (index === 0 ? { ...link, purpose: undefined } : link));
  const voided = { ...visit, payments: links };
  expect(listBookingBadges(voided, "Asia/Kuala_Lumpur")).toEqual(["PAID_IN_PART"]);
  expect(findNextBill(voided, payments.slice(1))).toMatchObject({
    guest: { customerId: "gita" },
    services: [{ id: "facial" }],
  });
});

function sell(before: Visit, sold: Sold[], after: Visit | undefined) {
  const payments = sold.map(
    ([customerId, names, classification = "Service", purposeId], index): Payment => ({
      ...{ paymentId: `b|${index}`, status: "PAID", purpose: "GENERAL", customerId },
      items: readServices(names).map((service) => ({ ...service, classification, purposeId })),
    }),
  );
  return { visit: { ...payVisit(readVisit(before), ...payments), ...(after && readVisit(after)) }, payments };
}

function readVisit(visit: Visit): Booking {
  const [guests = "", services = ""] = visit.split(": ");
  const customers = guests.split(", ").map((customerId) => ({ customerId }));
  return { bookingId: "visit", customers, cart: { items: readServices(services) } };
}

function readServices(names: string) {
  return names
    .split(", ")
    .filter(Boolean)
    .map((name) => {
      const [id = "", variantId] = name.split(" ");
      return { id, variantId };
    });
}
