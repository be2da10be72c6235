/*
 * Grants, edits and deletes the vouchers a customer holds, which are stored inside the customer
 * record. Each change builds a new voucher list, has it described by describeVoucherChange, and
 * goes through one save that writes the history entry and the record together. Granting works out
 * the validity once, as fixed times in seconds, so later reads need no durations. Those times are
 * counted in the time zone of the business, because a day or a month has no fixed length in
 * seconds.
 */
import { randomUUID } from "node:crypto";
import { fromAbsolute, parseDuration, toCalendarDate } from "@internationalized/date";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { CustomerHistoryChange } from "../../contracts/records/CustomerHistoryEntry.ts";
import type { CustomerVoucher } from "../../contracts/records/Redeemables.ts";
import type { VoucherValidity } from "../../contracts/records/Voucher.ts";
import { REDEEMABLE_VOUCHER_ACTION } from "../../contracts/redeemables.ts";
import type { VoucherWrite, WrittenVoucher } from "../../contracts/services/PromotionsService.ts";
import { Refusal } from "../Refusal.ts";
import { SEED_TIME_ZONE } from "../seed/localTime.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";
import { countUses, describeCounts, requireLatest } from "./heldHistory.ts";
import { recordHistory } from "./recordHistory.ts";

const { ADD_VOUCHER, SET_VOUCHER, DELETE_VOUCHER } = REDEEMABLE_VOUCHER_ACTION;

export function changeVouchers(
  desk: CustomerDesk,
  customerId: string,
  { options: { action }, voucher: sent }: VoucherWrite,
): WrittenVoucher {
  const { store, businessId, now } = desk;
  const customers = shelfOf(store, "customers");
  const customer = found(customers.get(businessId, customerId));
  const { vouchers = [] } = customer;
  // The history entry is added to the changed customer before the put, so the change and its
  // record are stored in one write.
  const save = (changed: Customer, eventType: string, change: CustomerHistoryChange) => {
    const recorded = recordHistory(desk, changed, { eventType, changes: [change] });
    return customers.put(businessId, customerId, { ...recorded, lastUpdated: now });
  };

  if (action === ADD_VOUCHER) {
    const voucher = grantVoucher(desk, customer, sent);
    const changed = { ...customer, vouchers: [...vouchers, voucher] };
    return { voucher, customer: save(changed, "voucher-add", describeVoucherChange(undefined, voucher)) };
  }
  const held = found(vouchers.find(({ customerVoucherId }) => customerVoucherId === sent.customerVoucherId));
  if (action === SET_VOUCHER) {
    // This comes before anything is built from the sent voucher, so that an edit based on an
    // outdated copy does not get as far as the save.
    requireLatest(held, sent);
    // The count alone decides the status: 0 gives "redeemed", and raising it to 2 later gives
    // "active" again, whatever status was sent.
    const isFullyRedeemed = (sent.count ?? held.count) <= 0;
    const status = isFullyRedeemed ? "redeemed" : "active";
    const edited = { ...held, ...sent };
    const entry = describeCounts("edit", { before: countUses(held), after: countUses(edited) }, desk);
    // The stored history is extended and a sent one is ignored. An edit that leaves the count
    // alone adds no entry here, though the customer's own history still gets one.
    const history = [...(held.history ?? []), ...(edited.count === held.count ? [] : [entry])];
    const voucher: CustomerVoucher = { ...edited, isFullyRedeemed, status, history };
    const changed = { ...customer, vouchers: vouchers.map((other) => (other === held ? voucher : other)) };
    return { voucher, customer: save(changed, "voucher-edit", describeVoucherChange(held, voucher)) };
  }
  if (action !== DELETE_VOUCHER) throw new Refusal(400, "No such action");
  const changed = { ...customer, vouchers: vouchers.filter((other) => other !== held) };
  return { customer: save(changed, "voucher-delete", describeVoucherChange(held, undefined)) };
}

/**
 * Builds the voucher without storing it; the caller has to put it into the customer. Fields named
 * after the spread of what was sent win over it, so a sender cannot choose the id, the times or
 * the status. A count of 3 without ori_count also makes 3 the original count.
 */
export function grantVoucher(
  { store, now, userId, businessId }: CustomerDesk,
  { customerId, customerName, customerPhoneNo }: Customer,
  { voucher, count = 1, ...sent }: Partial<CustomerVoucher>,
): CustomerVoucher {
  if (voucher === undefined) throw new Refusal(400, "There is no voucher to grant");
  const { validFrom, expiredAt } = readValidity(voucher.validity, now, timeZoneOf(store, businessId));
  return {
    ...sent,
    customerId,
    customerName,
    businessId,
    customerPhoneNo: customerPhoneNo ?? undefined,
    customerVoucherId: randomUUID(),
    voucher,
    count,
    ori_count: sent.ori_count ?? count,
    purchasedAt: now,
    validFrom,
    expiredAt,
    hasExpiryDate: voucher.hasExpiryDate !== false && expiredAt > 0,
    isFullyRedeemed: false,
    status: "active",
    history: [describeCounts("create", { after: countUses({ voucher, count }) }, { now, userId })],
  };
}

/** An end of 0 is none. */
function readValidity(validity: VoucherValidity | undefined, now: number, timeZone: string) {
  if (validity?.type === "exact-date") {
    return { validFrom: validity.fixedStart ?? now, expiredAt: validity.fixedEnd ?? 0 };
  }
  if (validity?.type !== "relative") return { validFrom: now, expiredAt: 0 };
  // A missing delay reads as "never" in addDuration and so gives undefined: the voucher is then
  // valid from this very second, not from the morning.
  const delayedTo = addDuration(now, validity.activationDelay, timeZone);
  // Delays are whole days: what was bought in the afternoon counts from that day's morning.
  const validFrom = delayedTo ? startOfDay(delayedTo, timeZone) : now;
  return { validFrom, expiredAt: addDuration(validFrom, validity.validDuration, timeZone) ?? 0 };
}

/** Undefined for "never". */
export function addDuration(time: number, duration = "never", timeZone = SEED_TIME_ZONE): number | undefined {
  if (duration === "never") return undefined;
  // Months are added on the calendar: one month after 31 January is the last day of February, at
  // the same time of day.
  const end = fromAbsolute(time * 1000, timeZone).add(parseDuration(duration));
  return end.toDate().getTime() / 1000;
}

const startOfDay = (time: number, timeZone: string) =>
  toCalendarDate(fromAbsolute(time * 1000, timeZone))
    .toDate(timeZone)
    .getTime() / 1000;

/**
 * Having an "after" is what makes an increment, so an edit that lowers the count is recorded as
 * one too.
 */
export const describeVoucherChange = (
  before: CustomerVoucher | undefined,
  after: CustomerVoucher | undefined,
): CustomerHistoryChange => ({
  category: "vouchers",
  changeType: after ? "increment" : "decrement",
  before: before && describeVoucher(before),
  after: after && describeVoucher(after),
});

/**
 * A voucher stored without a status is described as active, and one without a reference gets no
 * voucherCode key at all.
 */
const describeVoucher = ({ voucher, status = "active" }: CustomerVoucher) => ({
  voucherName: voucher.name,
  ...(voucher.reference && { voucherCode: voucher.reference }),
  status,
});
