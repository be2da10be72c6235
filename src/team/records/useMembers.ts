import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { MEMBER_OPERATION } from "../../../contracts/members.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { callGetUsers } from "../../core/session/calls/memberCalls.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { OPTION_STATUS_BY_QUERY_STATUS } from "../../core/values/OPTION_STATUS_BY_QUERY_STATUS.ts";
import { listBookableMembers, toMemberOptions } from "./memberLists.ts";
import { useMemberWrites } from "./useMemberWrites.ts";

/** The business's staff, and those whom customers can book in a branch: the current one, if none is given. */
export function useMembers(branchId?: string) {
  const { business } = useAppContext();
  const businessId = business?.businessId;
  const currentBranchId = useAppStore((state) => state.currBranch?.branchId);
  const language = useDateLanguage();
  const { data, status, isFetching, isLoading, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: QUERY_KEYS.members.list(businessId),
    queryFn: () => callGetUsers(businessId ?? ""),
    enabled: Boolean(businessId),
  });
  const { updateMember, inviteUser, deleteUsers } = useMemberWrites();

  const lookUp = useMemo(() => indexMembers(data ?? []), [data]);
  const memberOptions = useMemo(() => toMemberOptions(data ?? [], language), [data, language]);
  const bookedBranchId = branchId ?? currentBranchId;
  const availableStaffs = useMemo(
    () => listBookableMembers(data ?? [], bookedBranchId, language),
    [data, bookedBranchId, language],
  );

  return {
    /** Absent until they are loaded. */
    members: data,
    memberOptions,
    availableStaffs,
    ...lookUp,
    optionStatus: OPTION_STATUS_BY_QUERY_STATUS[status],
    isFetching,
    isLoading,
    refreshData: refetch,
    refetch,
    updateSingleUser: (member: Member, operation: MEMBER_OPERATION = MEMBER_OPERATION.update) =>
      updateMember({ member, operation }),
    inviteUser,
    deleteUsers,
  };
}

function indexMembers(members: readonly Member[]) {
  const index = new Map(members.map((member) => [member.userId, member]));
  return {
    getMemberById: (userId: string | null | undefined): Member | null => index.get(userId ?? "") ?? null,
    getMembersByIds: (userIds: readonly string[]): Member[] =>
      userIds.flatMap((userId) => index.get(userId) ?? []),
  };
}
