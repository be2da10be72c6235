/*
 * Offers the member, business and branch edits as react-query mutations that share one pair of
 * success and failure handlers. Each mutation checks its ids before it calls the server. The
 * business and branch ones then write the outcome into the cached session under `queryKey`, so
 * screens change before any refetch. After a success the session, member list and branch list are
 * marked outdated.
 */
import { type QueryKey, useMutation, useQueryClient } from "@tanstack/react-query";
import { MEMBER_OPERATION } from "../../../contracts/members.ts";
import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Business } from "../../../contracts/records/Business.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import type { SessionRecord } from "../../../contracts/services/AccountService.ts";
import { storePicture } from "../assets/storePicture.ts";
import { dataSetOf } from "../cache/dataSetOf.ts";
import { QUERY_KEYS } from "../cache/QUERY_KEYS.ts";
import { logger } from "../logging/logger.ts";
import { isAnswerLost } from "../services/lostAnswers.ts";
import { callDeleteBranch, callSaveBranch } from "./calls/branchCalls.ts";
import { callUpdateBusiness } from "./calls/businessCalls.ts";
import { callUpdateUser } from "./calls/memberCalls.ts";

/** A branch as a form holds it. */
interface BranchDraft extends Branch {
  /** A picture that was picked on this device. */
  branchImage?: unknown;
}

/**
 * Derived from the hook's return value, so whatever is added there reaches the users of this type
 * without a second declaration.
 */
export type SessionChanges = ReturnType<typeof useSessionChanges>;

/** Writes the member, the business and its branches, and brings up to date whatever shows them. */
export function useSessionChanges(queryKey: QueryKey, businessId: string | undefined) {
  const queryClient = useQueryClient();
  // The refetches are not awaited: a mutation settles without waiting for them.
  function refresh() {
    const { session, members, branches } = QUERY_KEYS;
    for (const outdated of [session.all, members.list(businessId), branches.list(businessId)]) {
      void queryClient.invalidateQueries({ queryKey: outdated });
    }
  }
  // Spread into each mutation below. A mutation that defines its own `onError` replaces this one
  // and has to call it itself.
  const settle = {
    onSuccess: refresh,
    onError(failure: Error) {
      logger.error("The session data could not be changed", failure);
      // With the answer lost, the server may or may not have made the change, so the records are
      // read again. After other failures the cache stays as it is.
      if (isAnswerLost(failure)) refresh();
    },
  };
  // With no session in the cache the updater returns undefined, which makes react-query write
  // nothing, so a patch never creates a half-filled record.
  const patch = (change: (session: SessionRecord) => SessionRecord) =>
    queryClient.setQueryData<SessionRecord>(queryKey, (session) => session && change(session));
  const patchBranches = (change: (branches: Branch[]) => Branch[]) =>
    patch((session) => ({ ...session, branches: change(session.branches ?? []) }));

  const user = useMutation({
    ...settle,
    async mutationFn(data: Member) {
      // These ids come from the member's record and hide the hook's `businessId`, which `refresh`
      // still uses for its lists.
      const { businessId, userId } = data;
      if (!businessId || !userId) throw new Error("Missing businessId or userId for user update");
      return callUpdateUser(businessId, userId, { data, options: { operation: MEMBER_OPERATION.update } });
    },
  });

  const business = useMutation({
    ...settle,
    async mutationFn(changes: Partial<Business>) {
      if (!changes.businessId) throw new Error("Missing businessId for business update");
      const saved = await callUpdateBusiness(changes.businessId, changes);
      // Without a record in the answer the cached business stays until the refetch that follows
      // the success.
      if (saved) patch((session) => ({ ...session, business: saved }));
      return saved;
    },
  });

  const branch = useMutation({
    ...settle,
    // Stands in for the shared handler, because a lost answer also leaves the separately cached
    // booking settings of this branch in doubt.
    onError(failure: Error, { branchId }: BranchDraft) {
      settle.onError(failure);
      const queryKey = QUERY_KEYS.branches.bookingSettings(businessId, branchId);
      if (isAnswerLost(failure)) void queryClient.invalidateQueries({ queryKey });
    },
    // Taking `branchImage` out here keeps the picked file out of the record that is sent.
    async mutationFn({ branchImage, ...record }: BranchDraft) {
      if (!businessId || !record.branchId)
        throw new Error("Missing businessId or branchId for branch update");
      // The upload comes first because the record carries the picture's address; if it fails, the
      // branch is not saved. Without a newly picked file the result is null and the existing
      // `imageUrl` is kept.
      const imageUrl =
        branchImage instanceof File
          ? await storePicture({ businessId, purpose: "BranchImage", file: branchImage })
          : null;
      const saved = await callSaveBranch(businessId, { ...record, imageUrl: imageUrl ?? record.imageUrl });
      // Replaces the branch in its place or appends a new one: with A and B cached, saving B gives
      // A and the new B, while saving C gives A, B and C.
      patchBranches((branches) =>
        branches.some((known) => known.branchId === saved.branchId)
          ? branches.map((known) => (known.branchId === saved.branchId ? saved : known))
          : [...branches, saved],
      );
      // The booking settings are part of the record, and are saved as a whole from this copy.
      queryClient.setQueryData(QUERY_KEYS.branches.bookingSettings(businessId, saved.branchId), saved);
      return saved;
    },
  });

  const removal = useMutation({
    ...settle,
    // Runs after a failure as well as a success, and beside the shared handlers, which it does not
    // replace.
    onSettled() {
      // The products' totals no longer count this branch's stock.
      const { all, details } = QUERY_KEYS.products;
      for (const queryKey of [all, dataSetOf(details(null, null))]) {
        void queryClient.invalidateQueries({ queryKey });
      }
    },
    async mutationFn(branchId: string) {
      if (!businessId || !branchId) throw new Error("Missing branchId or businessId for branch removal");
      const answer = await callDeleteBranch({ businessId, branchId });
      // Reached only once the call has succeeded, so a refused removal leaves the branch on
      // screen.
      patchBranches((branches) => branches.filter((known) => known.branchId !== branchId));
      return answer;
    },
  });

  return {
    /** For callers that do not wait for the outcome. */
    updateUser: user.mutate,
    updateUserAsync: user.mutateAsync,
    isUpdatingUser: user.isPending,
    updateBusiness: business.mutateAsync,
    isUpdatingBusiness: business.isPending,
    updateBranch: branch.mutateAsync,
    isUpdatingBranch: branch.isPending,
    removeBranch: removal.mutateAsync,
    isRemovingBranch: removal.isPending,
    /** Shows another record of the business without saving it. */
    overwriteBusiness: (record: Business) => void patch((session) => ({ ...session, business: record })),
  };
}
