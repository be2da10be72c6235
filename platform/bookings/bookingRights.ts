// A member's right holds for all bookings of a branch, or for those that the member is staffed on.
import { BOOKING_TYPE } from "../../contracts/bookings.ts";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { Member } from "../../contracts/records/Member.ts";
import { Refusal } from "../Refusal.ts";
import type { RecordFilter } from "../recordFilters.ts";
import { levelOf, requireLevel } from "../services/rights.ts";

const { VIEW, EDIT } = PERMISSION_LEVEL;
const { EQUALS } = LIST_OPERATOR;

/** Refuses a member without any right to the branch's bookings. Who sees only their own sees its blockers too. */
export function listVisibilityFilters(member: Member, branchId: string): RecordFilter[] {
  requireLevel(member, ["booking_all", "booking_self"], VIEW, branchId);
  if (levelOf(member, "booking_all", branchId) >= VIEW) return [];
  const or = { fields: ["subType"], operator: EQUALS, value: BOOKING_TYPE.BranchBlocker };
  return [{ fields: ["staffIds"], operator: EQUALS, value: member.userId, or }];
}

export function requireOnBooking(member: Member, booking: Booking, level: PERMISSION_LEVEL): void {
  // The branch's blockers are seen by all, and nobody's own.
  const isOwn =
    booking.subType === BOOKING_TYPE.BranchBlocker
      ? level === VIEW
      : booking.staffIds?.includes(member.userId);
  requireLevel(member, isOwn ? ["booking_all", "booking_self"] : "booking_all", level, booking.branchId);
}

/** Who may only book themselves stays on the booking, and puts nobody else on it. */
export function requireToWrite(member: Member, booking: Booking, stored: Booking | undefined): void {
  if (stored) requireOnBooking(member, stored, EDIT);
  if (levelOf(member, "booking_all", booking.branchId) >= EDIT) return;
  requireOnBooking(member, booking, EDIT);
  const allowed = [member.userId, ...(stored?.staffIds ?? [])];
  if (booking.staffIds?.some((staffId) => !allowed.includes(staffId))) {
    throw new Refusal(403, "You may only book yourself");
  }
}
