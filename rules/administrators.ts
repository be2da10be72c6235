// Who may do everything, in the whole business or in a branch.
import { INTERNAL_ROLE, MEMBER_ACCESS_LEVEL } from "../contracts/members.ts";
import type { Member } from "../contracts/records/Member.ts";

const { admin } = MEMBER_ACCESS_LEVEL;

/** Without a branch it is about the whole organisation. */
export const isAdmin = (member: Member, branchId?: string): boolean =>
  isMakersStaff(member) ||
  member.orgAccessLevel === admin ||
  (Boolean(branchId) &&
    member.branches?.find((branch) => branch.branchId === branchId)?.accessLevel === admin);

/** They may enter every business. */
export const isMakersStaff = (member: Member | null | undefined): boolean =>
  Object.values<unknown>(INTERNAL_ROLE).includes(member?._internalRole);
