// Who may do what with customers. They belong to the whole business, not to one branch.
import type { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Member } from "../../contracts/records/Member.ts";
import { isAdmin } from "../../rules/administrators.ts";
import type { Caller } from "../Caller.ts";
import { requireLevel, requireMember } from "../services/rights.ts";

export function requireCustomers(caller: Caller, businessId: string, level: PERMISSION_LEVEL): Member {
  const member = requireMember(caller, businessId);
  if (!runsBranch(member)) requireLevel(member, "customers", level);
  return member;
}

/** Whoever sells or books needs customers for it: to find one, and to begin a new one. */
export function requireService(caller: Caller, businessId: string, level: PERMISSION_LEVEL): Member {
  const member = requireMember(caller, businessId);
  if (!runsBranch(member) && !member.permissions?.pos) {
    requireLevel(member, ["customers", "booking_all", "booking_self"], level);
  }
  return member;
}

export const hidesContacts = (member: Member): boolean =>
  !isAdmin(member) && member.permissions?.customers_contacts_hide === true;

/** Then a member may do everything with that branch's customers, and so with all. */
export const runsBranch = (member: Member) =>
  member.branches?.some(({ branchId }) => isAdmin(member, branchId));
