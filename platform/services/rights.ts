// What a caller may do, read from the member record behind the token.
import { type LevelledKey, PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Member } from "../../contracts/records/Member.ts";
import { isAdmin, isMakersStaff } from "../../rules/administrators.ts";
import type { Caller } from "../Caller.ts";
import { Refusal } from "../Refusal.ts";

/** Refuses people from elsewhere; the maker's staff may enter every business. */
export function requireMember({ member }: Caller, businessId: string): Member {
  if (member !== undefined && (member.businessId === businessId || isMakersStaff(member))) return member;
  throw new Refusal(403, "You do not belong to this business");
}

/** Refuses everybody but the member that an address names. */
export function requireSelf(caller: Caller, { businessId, userId }: Pick<Member, "businessId" | "userId">) {
  if (requireMember(caller, businessId).userId !== userId)
    throw new Refusal(403, "This belongs to somebody else");
}

export function requireOrgAdmin(caller: Caller, businessId: string): Member {
  const member = requireMember(caller, businessId);
  if (isAdmin(member)) return member;
  throw new Refusal(403, "Only administrators of the organisation may do this");
}

export function requireBranchAdmin(caller: Caller, businessId: string, branchId: string): Member {
  const member = requireMember(caller, businessId);
  if (isAdmin(member, branchId)) return member;
  throw new Refusal(403, "Only administrators of the branch may do this");
}

/** Refuses a member without this right, or one of these, at the given level or above. */
export function requireLevel(
  member: Member,
  keys: LevelledKey | LevelledKey[],
  level: PERMISSION_LEVEL,
  branchId?: string,
): void {
  if ([keys].flat().some((key) => levelOf(member, key, branchId) >= level)) return;
  throw new Refusal(403, "You do not have the right to do this");
}

/** Administrators hold every right: of the organisation everywhere, of a branch in that branch. */
export function levelOf(member: Member, key: LevelledKey, branchId?: string): PERMISSION_LEVEL {
  if (isAdmin(member, branchId)) return PERMISSION_LEVEL.DELETE;
  return member.permissions?.[key] ?? PERMISSION_LEVEL.NO_ACCESS;
}
