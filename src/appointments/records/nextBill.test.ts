import { expect, test } from "vitest";
import type { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import type { ITEM_PURPOSE } from "../../../contracts/payments.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { findNextBill } from "./nextBill.ts";

/** Who has paid, for what, and for how many guests who are still there. */
type Sold = [
  payer: string,
  serviceIds: string[],
  places?: number,
  classification?: CATALOGUE_TYPE,
  purposeId?: ITEM_PURPOSE,
];

test.each<[string, string[], string[], Sold[], string | undefined]>([
  ["of a visit that was exchanged", ["gita"], ["brows"], [["gita", ["nails"]]], "gita: brows"],
  ["once a friend has left with her part", ["hana"], ["nails"], [["gita", ["facial"]]], "hana: nails"],
  ["after an online payment", ["gita"], ["brows"], [["gita", []]], undefined],
  ["after a sale of goods", ["gita"], ["brows"], [["gita", ["serum"], 1, "Product"]], undefined],
  [
    "after classes for later, from which a deposit came off",
    ["gita"],
    ["yoga"],
    [["gita", ["yoga"], 1, "Service", "save-for-later"]],
    "gita: yoga",
  ],
  [
    "of a class whose first guest has bought only others for later",
    ["gita", "hana"],
    ["yoga"],
    [
      ["gita", ["yoga"], 0, "Service", "save-for-later"],
      ["hana", ["yoga"]],
    ],
    "gita: yoga",
  ],
  [
    "of a class whose first guest left out the mat",
    ["gita", "hana", "ines"],
    ["yoga", "mat"],
    [["gita", ["yoga"]]],
    "hana: mat",
  ],
  ["of a class whose payer has left", ["hana", "ines"], ["yoga"], [["gita", ["yoga"], 0]], "hana: yoga"],
  [
    "of such a class, of which one more has paid",
    ["hana", "ines"],
    ["yoga"],
    [
      ["gita", ["yoga"], 0],
      ["hana", ["yoga"]],
    ],
    "ines: yoga",
  ],
  ["of a class that has become one guest", ["hana"], ["yoga"], [["gita", ["yoga"], 0]], "hana: yoga"],
  ["after whoever paid for both has left", ["hana"], ["yoga"], [["gita", ["yoga", "yoga"], 1]], undefined],
])("the next bill %s", (_, guests, services, sold, expected) => {
  const payments = sold.map(
    ([customerId, ids, , classification = "Service", purposeId], index): Payment => ({
      ...{ paymentId: `b|${index}`, status: "PAID", purpose: "GENERAL", customerId },
      items: ids.map((id) => ({ id, classification, purposeId })),
    }),
  );
  const booking = {
    bookingId: "visit",
    customers: guests.map((id) => ({ customerId: id })),
    cart: { items: services.map((id) => ({ id })) },
    payments: sold.map(([, , places], index) => ({
      id: `b|${index}`,
      purpose: "GENERAL" as const,
      ...(places !== undefined && { places }),
    })),
  };
  const bill = findNextBill(booking, payments);
  expect(bill && `${bill.guest?.customerId}: ${bill.services.map(({ id }) => id)}`).toBe(expected);
});
