// The rules that keep a business from losing its last administrator.
import { MEMBER_ACCESS_LEVEL } from "../../../contracts/members.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import { isOrgAdmin } from "../../core/permissions/useAccess.ts";
import { useAppStore } from "../../core/session/AppContext.ts";
import { useMembers } from "./useMembers.ts";

const { admin } = MEMBER_ACCESS_LEVEL;

export const MEMBER_ACCESS_LEVEL_OPTIONS = [
  { label: "Admin", i18nLabel: "Admin", value: MEMBER_ACCESS_LEVEL.admin },
  { label: "Member", i18nLabel: "Member", value: MEMBER_ACCESS_LEVEL.member },
] as const;

const leavesAnAdmin = (members: readonly Member[], leavingIds: readonly string[]): boolean =>
  members.some(({ orgAccessLevel, userId }) => orgAccessLevel === admin && !leavingIds.includes(userId));

export function useCanDeleteTeamMembers(memberIds: readonly string[]): boolean {
  const { members = [] } = useMembers();
  return useAppStore(isOrgAdmin) && leavesAnAdmin(members, memberIds);
}

export function useCanChangeOrgAccessLevel(member: Member, level: MEMBER_ACCESS_LEVEL): boolean {
  const { members = [] } = useMembers();
  const isDemotion = member.orgAccessLevel === admin && level !== admin;
  return useAppStore(isOrgAdmin) && (!isDemotion || leavesAnAdmin(members, [member.userId]));
}
