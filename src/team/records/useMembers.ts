/*
 * Gives screens the members of the current business, two sorted views of them, and the writes.
 * MEMBER_LIST tells useHeldList how to read, put and remove a member, and the hook wraps the
 * writes that come back. Plain updates and invitations go through save, while account operations
 * go through write and changeAccount, which can find out from a fresh list whether a write took
 * effect. Successful updates, edits and deletions then pass renewSession, which matters when the
 * signed-in person is the one changed.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import { MEMBER_OPERATION } from "../../../contracts/members.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import { type HeldList, type ListPlace, NEW_ID } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useHeldList } from "../../core/cache/useHeldList.ts";
import { settleWrite } from "../../core/services/lostAnswers.ts";
import type { Changes } from "../../core/services/recordChanges.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { callDeleteUser, callGetUsers, callUpdateUser } from "../../core/session/calls/memberCalls.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { listBookableMembers, toMemberOptions } from "./memberLists.ts";

const { create, update } = MEMBER_OPERATION;

const sendMember = ({ businessId }: ListPlace, member: Member, operation: MEMBER_OPERATION) =>
  callUpdateUser(businessId, member.userId, { data: member, options: { operation } });

/** After a lost answer, a revocation shows in the account and an invitation in its time. */
const changeAccount = (place: ListPlace, member: Member, operation: MEMBER_OPERATION) =>
  settleWrite(
    () => sendMember(place, member, operation),
    async () => {
      // Reads the list afresh, because the cached one can't tell whether the unanswered write
      // arrived.
      const stored = (await callGetUsers(place.businessId)).find(({ userId }) => userId === member.userId);
      // A revocation is done once the account is gone. For other operations the account must exist
      // and invitedAt must differ from the one sent: still the same time means that the invitation
      // didn't get through.
      const isDone =
        operation === MEMBER_OPERATION.revoke_account
          ? !stored?.accAccess
          : stored?.accAccess && stored.invitedAt !== member.invitedAt;
      // A member missing from the fresh list gives undefined as well, even for a revocation, where
      // isDone is true without a stored record.
      return isDone ? stored : undefined;
    },
  );

const MEMBER_LIST: HeldList<Member> = {
  name: "member",
  idField: "userId",
  key: QUERY_KEYS.members.list,
  list: ({ businessId }) => callGetUsers(businessId),
  // The id alone decides between create and update, so any other operation has to be sent by
  // changeAccount instead.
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
  const { items: members, getById, getByIds, reading, save, edit, write, remove } = useHeldList(MEMBER_LIST);

  // While members is undefined both views are empty lists, so they can't show whether loading has
  // finished; members itself can.
  const memberOptions = useMemo(() => toMemberOptions(members ?? [], language), [members, language]);
  // With neither a given nor a current branch this is undefined, which matches no branch id, and
  // nobody is listed as bookable.
  const bookedBranchId = branchId ?? currentBranchId;
  const availableStaffs = useMemo(
    () => listBookableMembers(members ?? [], bookedBranchId, language),
    [members, bookedBranchId, language],
  );

  /** The rights on every screen come from the session's copy. */
  function renewSession<Changed extends Pick<Member, "userId">>(changed: Changed): Changed {
    if (changed.userId === currUser?.userId) {
      // Matches every cached session by the shared start of the key. The caller's promise doesn't
      // wait for the new read.
      void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.session.all });
    }
    // Returns what it was given, so it can stand in a then without changing the caller's result.
    return changed;
  }

  return {
    /** Absent until they are loaded. */
    members,
    memberOptions,
    availableStaffs,
    getMemberById: getById,
    getMembersByIds: getByIds,
    ...reading,
    // Without an operation this is a plain update and goes through save. Others, such as
    // revoke_account, must keep their own operation and therefore take the path through write.
    updateSingleUser: (member: Member, operation: MEMBER_OPERATION = update): Promise<Member> =>
      (operation === update
        ? save(member)
        : write(member.userId, (place) => changeAccount(place, member, operation))
      ).then(renewSession),
    /** Lays the edited fields over the member as the services hold it now. */
    editUser: (userId: string, changes: Changes<Member>): Promise<Member> =>
      edit(userId, changes).then(renewSession),
    async inviteUser(member: Partial<Member>): Promise<Member> {
      // In an async method this throw reaches the caller as a rejection.
      if (!business) throw new Error("Missing businessId for member invite");
      // A second press may come with the record that the first one has made.
      const userId = member.userId || NEW_ID;
      // The order of the spread matters: an e-mail in member replaces the empty default, while
      // businessId and userId come last, so member can't override them. An empty userId counts as
      // none and becomes NEW_ID.
      return save({ userEmail: "", ...member, businessId: business.businessId, userId });
    },
    async deleteUsers(userIds: string[]): Promise<void> {
      await remove(userIds);
      // Has an effect only for the signed-in person's own id, and runs after the removal has
      // succeeded.
      for (const userId of userIds) renewSession({ userId });
    },
  };
}
