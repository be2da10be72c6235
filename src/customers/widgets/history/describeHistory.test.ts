/*
 * Runs one table of entries through both describers, the one for the full text and the one for the
 * short table cell. The wording is built from the real English texts and the real contact masks,
 * so a changed translation or mask shows up here too.
 */
import i18next from "i18next";
import { expect, test } from "vitest";
import type {
  CustomerHistoryChange,
  CustomerHistoryEntry,
  CustomerHistoryEntryV1,
  CustomerHistoryEntryV2,
} from "../../../../contracts/records/CustomerHistoryEntry.ts";
import app from "../../../../public/locales/en/app.json" with { type: "json" };
import { maskEmail, maskPhone } from "../../records/contactMasks.ts";
import { describeHistoryDetails } from "./describeHistoryDetails.ts";
import { describeHistoryEntry } from "./describeHistoryEntry.ts";

// Awaited before the tests are declared, so the texts are loaded when a describer asks for one.
// The locale file is the default namespace, which lets keys go without a prefix.
await i18next.init({ lng: "en", resources: { en: { app } }, defaultNS: "app" });
const wording = {
  t: i18next.t,
  // Masks every contact, as for somebody who may not see them: "+60120555111" becomes
  // "*******5111".
  maskContact: (text: string, kind: "email" | "phone") => (kind === "email" ? maskEmail : maskPhone)(text),
};

/**
 * Builds an older entry, which has an action and no version.
 */
const action = (name: string, more: Partial<CustomerHistoryEntryV1> = {}): CustomerHistoryEntry => ({
  action: name,
  ...more,
});
/**
 * Builds a newer entry with one change at most. Changes and context are left out entirely when not
 * given, so the defaults of the describers are tried as well.
 */
const event = (
  eventType: string,
  change?: CustomerHistoryChange,
  context?: CustomerHistoryEntryV2["context"],
): CustomerHistoryEntry => ({
  version: 2,
  eventId: eventType,
  eventType,
  ...(change && { changes: [change] }),
  ...(context && { context }),
});

// Each row holds a name, the entry, the title and lines expected in full, and the text expected in
// the cell. The two may differ for the same value: 12.345 is rounded to 12.35 in the full text but
// stays 12.345 in the cell. "toString" and "valueOf" stand for unknown kinds because every plain
// object inherits them, so a lookup that accepts inherited keys would fail here.
test.each<[string, CustomerHistoryEntry, string[], string]>([
  [
    "points and money at the till",
    action("pos-customer-update", {
      changes: [
        { attr: "balance", old: 12.345, new: "10.50" },
        { attr: "pts", new: 4 },
      ],
    }),
    ["Balance updated at POS checkout (12.35 -> 10.5)", "Reward points updated at POS checkout (0 -> 4)"],
    "Balance: 12.345 → 10.50",
  ],
  ["a credit without numbers", action("set-credit"), ["Credit set by admin (0 -> 0)"], ""],
  [
    "an added package",
    action("add-package", { itemName: "5 facials", count: 2 }),
    ["Add 2 5 facials"],
    "2x 5 facials",
  ],
  [
    "a used package",
    action("pos-package-use", { items: [{ name: "Facial", count: 1 }, {}] }),
    ["1 Facial, 0  package redeemed at POS checkout"],
    "",
  ],
  [
    "an edited package",
    action("edit-package", { items: [{ name: "Facial", count: 3 }] }),
    ["3 Facial package edited"],
    "",
  ],
  ["an action of tomorrow", action("toString"), ["History event"], ""],
  [
    "a sale",
    event(
      "pos-checkout",
      { category: "reward-points", changeType: "increment", delta: { amount: 30 } },
      { items: [{ quantity: 2, name: "Cut" }, { name: "BalanceTopUp" }] },
    ),
    ["POS checkout", "2x Cut", "1x Balance top up", "Reward Points: +30 points"],
    "+30 points",
  ],
  [
    "a package with fewer sessions",
    event(
      "package-edit",
      {
        category: "packages",
        before: { packageName: "Facials", remainingCount: 5 },
        after: { packageName: "Facials", variantName: "Long", remainingCount: 0 },
      },
      { reason: "Miscounted" },
    ),
    ["Package edited", "Facials (Long)", "Remaining count: 5 -> 0", "Reason: Miscounted"],
    "Facials",
  ],
  [
    "a voucher in the same state",
    event("voucher-edit", {
      category: "vouchers",
      before: { voucherCode: "MAY", status: "active" },
      after: { status: "active" },
    }),
    ["Voucher edited", "- (MAY)"],
    "-",
  ],
  [
    "a debt",
    event("balance-adjust", {
      category: "credit-balance",
      before: { balance: 50 },
      after: { balance: -30, currency: "MYR" },
      delta: { amount: 80, unit: "MYR" },
    }),
    ["Balance adjusted", "MYR50 -> MYR-30", "-80 MYR"],
    "-80 MYR",
  ],
  [
    "a contact that may not be seen",
    event("profile-update", {
      category: "profile",
      before: { field: "customerPhoneNo", value: "+60120555111" },
      after: { field: "customerPhoneNo", value: "" },
    }),
    ["Profile updated", "Phone number: *******5111 -> -"],
    "",
  ],
  [
    "another record of the same person",
    event("customers-combine", {
      category: "profile",
      before: { field: "customerEmail", value: "meiling@mail.example" },
    }),
    ["Records combined", "Email: ***ling@mail.example"],
    "",
  ],
  [
    "a payment in the same state",
    event("payment-edit", {
      category: "payments",
      before: { status: "PAID" },
      after: { status: "PAID", amount: 88, currency: "MYR" },
    }),
    ["Payment edited", "Status: Paid -> Paid", "Amount: MYR88"],
    "",
  ],
  ["an event of tomorrow", event("valueOf"), ["History event"], ""],
])("the history tells of %s", (_name, entry, told, details) => {
  // Older entries of a known action have no title, so their expected texts begin with the first
  // line.
  const { title, lines } = describeHistoryEntry(entry, wording);
  expect([...(title ? [title] : []), ...lines]).toEqual(told);
  expect(describeHistoryDetails(entry, wording)).toBe(details);
});
