// A customer's packages, loose items and the three numbers of stored value.
import { randomUUID } from "node:crypto";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { CustomerHistoryChange } from "../../contracts/records/CustomerHistoryEntry.ts";
import { type CustomerCredit, MISC_CREDIT_ID } from "../../contracts/records/Redeemables.ts";
import { REDEEMABLE_CREDIT_ACTION } from "../../contracts/redeemables.ts";
import type { CreditWrite, WrittenCredit } from "../../contracts/services/PromotionsService.ts";
import { isCreditUsedUp } from "../../rules/redeemables.ts";
import { Refusal } from "../Refusal.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";
import { describeCounts, requireLatest } from "./heldHistory.ts";
import { addItems } from "./looseItems.ts";
import { describeNumberChange, readCurrency, recordHistory } from "./recordHistory.ts";

const { ADD_PACKAGE, ADD_ITEM, SET_PACKAGE, DELETE_PACKAGE, SET_BALANCE, SET_CREDIT, SET_REWARD_PTS } =
  REDEEMABLE_CREDIT_ACTION;

export function changeCredits(desk: CustomerDesk, customerId: string, write: CreditWrite): WrittenCredit {
  const { store, businessId, now } = desk;
  const customers = shelfOf(store, "customers");
  const customer = found(customers.get(businessId, customerId));
  const { credit, customer: changed } = change(desk, customer, write);
  return { credit, customer: customers.put(businessId, customerId, { ...changed, lastUpdated: now }) };
}

interface Changed {
  customer: Customer;
  credit?: CustomerCredit;
}

function change(desk: CustomerDesk, customer: Customer, write: CreditWrite): Changed {
  const { credit = {}, customer: sent, options } = write;
  switch (options.action) {
    case ADD_PACKAGE:
      return addPackage(desk, customer, credit);
    case ADD_ITEM:
      return addLooseItems(desk, customer, credit);
    case SET_PACKAGE:
      return setPackage(desk, customer, credit);
    case DELETE_PACKAGE:
      return deletePackage(desk, customer, credit);
    case SET_BALANCE:
      return setNumber(desk, customer, "balance", sent?.balance);
    case SET_CREDIT:
      return setNumber(desk, customer, "credit", sent?.credit);
    case SET_REWARD_PTS:
      return setNumber(desk, customer, "rewardPts", sent?.rewardPts);
    default:
      throw new Refusal(400, "No such action");
  }
}

/** An id is granted once: sent again after a lost answer, it finds the package there. */
function addPackage(desk: CustomerDesk, customer: Customer, sent: Partial<CustomerCredit>): Changed {
  const { credits = [] } = customer;
  const granted = credits.find(({ customerCreditId }) => customerCreditId === sent.customerCreditId);
  if (granted) return { customer, credit: granted };
  const purchasedAt = sent.purchasedAt ?? desk.now;
  const credit: CustomerCredit = {
    ...sent,
    customerCreditId: sent.customerCreditId ?? randomUUID(),
    purchasedAt,
    validFrom: sent.validFrom ?? purchasedAt,
    hasExpiryDate: sent.hasExpiryDate ?? Boolean(sent.expiredAt),
    isFullyRedeemed: false,
    status: "active",
    history: [describeCounts("create", { after: sent.items }, desk)],
  };
  const changes = [describePackage(undefined, credit)];
  const changed = { ...customer, credits: [...credits, credit] };
  return { credit, customer: recordHistory(desk, changed, { eventType: "package-add", changes }) };
}

/** They all lie in one credit, which belongs to no package and never expires. */
function addLooseItems(
  desk: CustomerDesk,
  customer: Customer,
  { items = [], ...sent }: Partial<CustomerCredit>,
) {
  const { credits = [] } = customer;
  const held = credits.find(({ customerCreditId }) => customerCreditId === MISC_CREDIT_ID);
  const empty = { ...sent, customerCreditId: MISC_CREDIT_ID, hasExpiryDate: false, expiredAt: 0 };
  const history = [...(held?.history ?? []), describeCounts("create", { after: items }, desk)];
  const credit = { ...addItems(held ?? empty, items), history };
  const changed = { ...customer, credits: [...credits.filter((other) => other !== held), credit] };
  const given = items.map(({ name, count }) => ({ name, quantity: count }));
  const event = {
    eventType: "package-add",
    changes: [describePackage(held, credit)],
    context: { items: given },
  };
  return { credit, customer: recordHistory(desk, changed, event) };
}

function setPackage(desk: CustomerDesk, customer: Customer, sent: Partial<CustomerCredit>): Changed {
  const held = findCredit(customer, sent);
  requireLatest(held, sent);
  const { history = [] } = held;
  const edited: CustomerCredit = { ...held, ...sent, customerCreditId: held.customerCreditId };
  const isFullyRedeemed = isCreditUsedUp(edited);
  const credit: CustomerCredit = {
    ...edited,
    isFullyRedeemed,
    status: isFullyRedeemed ? "redeemed" : "active",
    history: [...history, describeCounts("edit", { before: held.items, after: edited.items }, desk)],
  };
  const credits = customer.credits?.map((other) => (other === held ? credit : other));
  const event = { eventType: "package-edit", changes: [describePackage(held, credit)] };
  return { credit, customer: recordHistory(desk, { ...customer, credits }, event) };
}

function deletePackage(desk: CustomerDesk, customer: Customer, sent: Partial<CustomerCredit>): Changed {
  const held = findCredit(customer, sent);
  const credits = customer.credits?.filter((other) => other !== held);
  const event = { eventType: "package-delete", changes: [describePackage(held, undefined)] };
  return { customer: recordHistory(desk, { ...customer, credits }, event) };
}

const EVENTS = {
  balance: { eventType: "balance-adjust", category: "credit-balance", field: "balance" },
  credit: { eventType: "credit-adjust", category: "credit-balance", field: "balance" },
  rewardPts: { eventType: "points-adjust", category: "reward-points", field: "points" },
} as const;

function setNumber(
  desk: CustomerDesk,
  customer: Customer,
  name: keyof typeof EVENTS,
  value: number | undefined,
): Changed {
  if (typeof value !== "number" || !Number.isFinite(value)) throw new Refusal(400, "That is no number");
  const { eventType, ...what } = EVENTS[name];
  const unit = name === "rewardPts" ? "points" : readCurrency(desk);
  const changes = describeNumberChange({ ...what, before: customer[name], after: value, unit });
  return { customer: recordHistory(desk, { ...customer, [name]: value }, { eventType, changes }) };
}

const findCredit = ({ credits = [] }: Customer, sent: Partial<CustomerCredit>): CustomerCredit =>
  found(credits.find(({ customerCreditId }) => customerCreditId === sent.customerCreditId));

const countItems = ({ items = [] }: CustomerCredit) => items.reduce((sum, { count }) => sum + count, 0);

export function describePackage(
  before: CustomerCredit | undefined,
  after: CustomerCredit | undefined,
): CustomerHistoryChange {
  const describe = (credit: CustomerCredit | undefined) =>
    credit && { packageName: credit.packageName ?? "Misc", remainingCount: countItems(credit) };
  const [old, current] = [describe(before), describe(after)];
  const grows = (current?.remainingCount ?? 0) >= (old?.remainingCount ?? 0);
  return {
    category: "packages",
    changeType: grows ? "increment" : "decrement",
    before: old,
    after: current,
  };
}
