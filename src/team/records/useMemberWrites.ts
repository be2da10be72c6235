// Writes members and keeps what is cached of them in step, so that no screen has to think of it.
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { MEMBER_OPERATION } from "../../../contracts/members.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import { changeCachedList, deleteListed, rereadIfUnanswered } from "../../core/cache/cachedLists.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { callDeleteUser, callUpdateUser } from "../../core/session/calls/memberCalls.ts";

interface MemberUpdate {
  member: Member;
  operation: MEMBER_OPERATION;
}

/**
 * Offers three mutations that share one cached list, the one under the current business's key.
 * Updates and invitations end in putLast, deletions filter the list. Callers get mutateAsync, so a
 * failure is logged here and still rejects at the caller.
 */
export function useMemberWrites() {
  const { business, currUser } = useAppContext();
  const queryClient = useQueryClient();
  const businessId = business?.businessId;
  const queryKey = QUERY_KEYS.members.list(businessId);
  // Drops the old copy before appending the saved one, so a member stands in the list once: a, b,
  // c with b saved becomes a, c, b. For an invited member the filter finds nothing and the record
  // is just added.
  function putLast(saved: Member) {
    changeCachedList<Member>(queryClient, queryKey, (members) => [
      ...members.filter(({ userId }) => userId !== saved.userId),
      saved,
    ]);
    // The rights on every screen come from the session's copy.
    if (saved.userId === currUser?.userId) {
      // Not awaited, so the write resolves without waiting for the session to be read again.
      void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.session.all });
    }
  }

  // Takes the message when the mutation is set up and returns the handler that later receives the
  // failure.
  const report = (message: string) => (failure: Error) => {
    logger.error(message, failure);
    rereadIfUnanswered(queryClient, queryKey, failure);
  };

  const update = useMutation({
    mutationFn({ member, operation }: MemberUpdate) {
      const { userId } = member;
      // Thrown inside the mutation, so that a missing id becomes a rejection and passes through
      // onError like a refused request.
      if (!businessId || !userId) throw new Error("Missing businessId or userId for member update");
      return callUpdateUser(businessId, userId, { data: member, options: { operation } });
    },
    onSuccess: putLast,
    onError: report("Failed to update member"),
  });

  const invite = useMutation({
    mutationFn(member: Partial<Member>) {
      if (!businessId) throw new Error("Missing businessId for member invite");
      const options = { operation: MEMBER_OPERATION.create };
      // A new member has no id yet, so "create" takes the place of the userId.
      return callUpdateUser(businessId, "create", { data: member, options });
    },
    onSuccess: putLast,
    onError: report("Failed to invite member"),
  });

  const remove = useMutation({
    async mutationFn(userIds: string[]) {
      if (!businessId) throw new Error("Missing businessId for member deletion");
      await deleteListed(queryClient, queryKey, userIds, (userId) => callDeleteUser(businessId, userId));
      // Hands the ids on to onSuccess, which needs them to filter the list. If a deletion rejects,
      // this is not reached.
      return userIds;
    },
    // Takes all the deleted members out in one change of the list.
    onSuccess: (userIds) =>
      changeCachedList<Member>(queryClient, queryKey, (members) =>
        members.filter(({ userId }) => !userIds.includes(userId)),
      ),
    onError: (failure) => logger.error("Failed to delete members", failure),
  });

  return {
    updateMember: update.mutateAsync,
    inviteUser: invite.mutateAsync,
    deleteUsers: remove.mutateAsync,
  };
}
