// One entry of each kind, without its time and its author.
import type {
  CustomerHistoryEntryV1,
  CustomerHistoryEntryV2,
} from "../../../../contracts/records/CustomerHistoryEntry.ts";

/**
 * The older format has no fixed shape: depending on the action an entry carries changes, a list of
 * items, a single itemName with a count, or nothing but the action, as delete-package does. The
 * values are uneven on purpose of coverage: points appear as the number 40 and as the text "40",
 * and a balance as 120 and as "120.00". Code that shows them has to take both, and also a balance
 * below zero, as in 32.5 to -20.
 */
export const OLD_ACTIONS: CustomerHistoryEntryV1[] = [
  {
    action: "pos-customer-update",
    changes: [
      { attr: "balance", old: 120, new: 32.5 },
      { attr: "rewardPts", old: "40", new: "52" },
    ],
  },
  { action: "set-reward-pts", changes: [{ attr: "rewardPts", old: 0, new: 40 }] },
  { action: "add-item", itemName: "Hair spa with argan oil", count: 2 },
  { action: "add-package", itemName: "5 hydrating facials", count: 1 },
  { action: "pos-package-use", items: [{ name: "Hydrating facial", count: 1 }] },
  { action: "pos-package-refund", items: [{ name: "Hydrating facial", count: 1 }] },
  { action: "pos-balance", changes: [{ attr: "balance", old: "0.00", new: "120.00" }] },
  { action: "set-balance", changes: [{ attr: "balance", old: 32.5, new: -20 }] },
  { action: "set-credit", changes: [{ attr: "credit", old: 0, new: 50 }] },
  { action: "edit-package", items: [{ name: "Hydrating facial", count: 3 }] },
  { action: "delete-package" },
];

/**
 * These four fields are left to whoever turns an example into a full entry. The compiler still
 * checks the remaining ones against the record type.
 */
type Event = Omit<CustomerHistoryEntryV2, "version" | "eventId" | "source" | "createdAt">;

/**
 * Spread into both sides of a package change, so that before and after name the same package and
 * differ just in remainingCount.
 */
const FACIALS = { packageName: "5 hydrating facials" };
/**
 * Does the same for the voucher events, where the status is what changes. Name and code stay
 * together, so a change here reaches the add, the edit and the delete alike.
 */
const TREAT = { voucherName: "Birthday treat: 20% off", voucherCode: "BDAY20" };

/**
 * An addition has no before and a deletion has no after; edits have both. The delta is an unsigned
 * size, and changeType gives the direction: a balance going from 50 to -30 is a decrement of 80,
 * points from 120 to 150 an increment of 30. Profile and payment changes have no changeType, since
 * nothing is counted. Neighbouring events fit together: the package goes from 5 to 4 and is
 * deleted with 4 left, and the payment lowered to 88 is voided at 88.
 */
export const NEW_EVENTS: Event[] = [
  {
    eventType: "package-add",
    categories: ["packages"],
    changes: [{ category: "packages", changeType: "increment", after: { ...FACIALS, remainingCount: 5 } }],
    context: { reason: "Won in the Merdeka raffle" },
  },
  {
    eventType: "package-edit",
    categories: ["packages"],
    changes: [
      {
        category: "packages",
        changeType: "decrement",
        before: { ...FACIALS, remainingCount: 5 },
        after: { ...FACIALS, remainingCount: 4 },
      },
    ],
  },
  {
    eventType: "package-delete",
    categories: ["packages"],
    changes: [{ category: "packages", changeType: "decrement", before: { ...FACIALS, remainingCount: 4 } }],
    context: { reason: "Entered twice" },
  },
  {
    eventType: "voucher-add",
    categories: ["vouchers"],
    changes: [{ category: "vouchers", changeType: "increment", after: { ...TREAT, status: "active" } }],
  },
  {
    eventType: "voucher-edit",
    categories: ["vouchers"],
    changes: [
      {
        category: "vouchers",
        changeType: "decrement",
        before: { ...TREAT, status: "active" },
        after: { ...TREAT, status: "redeemed" },
      },
    ],
  },
  {
    eventType: "voucher-delete",
    categories: ["vouchers"],
    changes: [{ category: "vouchers", changeType: "decrement", before: { ...TREAT, status: "redeemed" } }],
  },
  {
    eventType: "balance-adjust",
    categories: ["credit-balance"],
    changes: [
      {
        category: "credit-balance",
        changeType: "decrement",
        before: { balance: 50, currency: "MYR" },
        after: { balance: -30, currency: "MYR" },
        delta: { amount: 80, unit: "MYR" },
      },
    ],
    context: { reason: "Forgot her purse" },
  },
  {
    eventType: "credit-adjust",
    categories: ["credit-balance"],
    changes: [
      {
        category: "credit-balance",
        changeType: "increment",
        before: { balance: 0, currency: "MYR" },
        after: { balance: 25, currency: "MYR" },
        delta: { amount: 25, unit: "MYR" },
      },
    ],
  },
  {
    eventType: "points-adjust",
    categories: ["reward-points"],
    changes: [
      {
        category: "reward-points",
        changeType: "increment",
        before: { points: 120 },
        after: { points: 150 },
        delta: { amount: 30, unit: "points" },
      },
    ],
    context: { reason: "Sorry for the wait" },
  },
  {
    eventType: "profile-update",
    categories: ["profile"],
    changes: [
      {
        category: "profile",
        before: { field: "customerPhoneNo", value: "+60120555111" },
        after: { field: "customerPhoneNo", value: "+60120555222" },
      },
      {
        category: "profile",
        before: { field: "customerEmail", value: "" },
        after: { field: "customerEmail", value: "regular@example.com" },
      },
    ],
  },
  {
    eventType: "payment-edit",
    categories: ["payments"],
    changes: [
      {
        category: "payments",
        before: { status: "PAID", amount: 98, currency: "MYR" },
        after: { status: "PAID", amount: 88, currency: "MYR" },
      },
    ],
  },
  {
    eventType: "payment-void",
    categories: ["payments"],
    changes: [
      {
        category: "payments",
        before: { status: "PAID", amount: 88, currency: "MYR" },
        after: { status: "CANCELLED", amount: 88, currency: "MYR" },
      },
    ],
    context: { reason: "Paid twice" },
  },
];
