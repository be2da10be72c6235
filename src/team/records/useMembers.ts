import { useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import { MEMBER_OPERATION } from "../../../contracts/members.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import { type HeldList, type ListPlace, NEW_ID } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useHeldList } from "../../core/cache/useHeldList.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { callDeleteUser, callGetUsers, callUpdateUser } from "../../core/session/calls/memberCalls.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { listBookableMembers, toMemberOptions } from "./memberLists.ts";

const { create, update } = MEMBER_OPERATION;

const sendMember = ({ businessId }: ListPlace, member: Member, operation: MEMBER_OPERATION) =>
  callUpdateUser(businessId, member.userId, { data: member, options: { operation } });

const MEMBER_LIST: HeldList<Member> = {
  name: "member",
  idField: "userId",
  key: QUERY_KEYS.members.list,
  list: ({ businessId }) => callGetUsers(businessId),
  put: (place, member) => sendMember(place, member, member.userId === NEW_ID ? create : update),
  remove: ({ businessId }, userId) => callDeleteUser(businessId, userId),
  putsLast: "saved",
  knownBy: "userEmail",
};

/** The business's staff, and those whom customers can book in a branch: the current one, if none is given. */
export function useMembers(branchId?: string) {
  const queryClient = useQueryClient();
  const { business, currUser } = useAppContext();
  const currentBranchId = useAppStore((state) => state.currBranch?.branchId);
  const language = useDateLanguage();
  const { items: members, getById, getByIds, reading, save, write, remove } = useHeldList(MEMBER_LIST);

  const memberOptions = useMemo(() => toMemberOptions(members ?? [], language), [members, language]);
  const bookedBranchId = branchId ?? currentBranchId;
  const availableStaffs = useMemo(
    () => listBookableMembers(members ?? [], bookedBranchId, language),
    [members, bookedBranchId, language],
  );

  return {
    /** Absent until they are loaded. */
    members,
    memberOptions,
    availableStaffs,
    getMemberById: getById,
    getMembersByIds: getByIds,
    ...reading,
    async updateSingleUser(member: Member, operation: MEMBER_OPERATION = update): Promise<Member> {
      // What another operation does cannot be told from the record that was sent.
      const saved = await (operation === update
        ? save(member)
        : write(member.userId, (place) => sendMember(place, member, operation)));
      // The rights on every screen come from the session's copy.
      if (saved.userId === currUser?.userId) {
        void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.session.all });
      }
      return saved;
    },
    async inviteUser(member: Partial<Member>): Promise<Member> {
      if (!business) throw new Error("Missing businessId for member invite");
      return save({ userEmail: "", ...member, businessId: business.businessId, userId: NEW_ID });
    },
    deleteUsers: remove,
  };
}
