/*
 * Derives the entered business from the store's form on each render and resets that form by a
 * timer when the token expires. The business id then decides whether the member list is fetched,
 * and the chosen member is picked from that list. Both results are empty while nothing is entered.
 */
import { useQuery } from "@tanstack/react-query";
import { useEffect } from "react";
import { useStore } from "zustand";
import type { Member } from "../../../contracts/records/Member.ts";
import { isMakersStaff } from "../../../rules/administrators.ts";
import { useAuth } from "../auth/AuthContext.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../cache/QUERY_KEYS.ts";
import { findEnteredBusiness } from "../permissions/BusinessOverrideForm.ts";
import { nowInSeconds } from "../time/nowInSeconds.ts";
import { callGetUsers } from "./calls/memberCalls.ts";
import { sessionQuery } from "./sessionQuery.ts";
import type { AppStore } from "./store/createAppStore.ts";

/** Timers that are set further ahead run at once. */
const LONGEST_TIMER_MS = 2 ** 31 - 1;

/** The business that the maker's staff have entered, and the member whose view they take; ends as the token does. */
export function useStaffOverride(appStore: AppStore) {
  const form = useStore(appStore, (state) => state.overwriteModalForm);
  const overwritingBusinessId = findEnteredBusiness(form, nowInSeconds());
  const expiry = overwritingBusinessId === null ? undefined : form?.overwriteTokenExpiry;

  // A changed expiry clears the old timer before a new one is set, so an earlier token cannot end
  // a later entry.
  useEffect(() => {
    if (expiry === undefined) return;
    // The expiry is in seconds and the clock in milliseconds: an expiry of 1000 at clock 940,000
    // leaves 60,000 ms. A past expiry gives a negative delay, which fires at once.
    const remaining = Math.min(expiry * 1000 - Date.now(), LONGEST_TIMER_MS);
    const timer = setTimeout(() => appStore.getState().onResetBusinessModalForm(), remaining);
    return () => clearTimeout(timer);
  }, [appStore, expiry]);

  const { cognitoUser = null } = useAuth();
  const { data: isStaff = false } = useQuery({
    ...sessionQuery(cognitoUser, null),
    // Narrowed to a boolean, so other changes in the session do not render this hook's users
    // again.
    select: ({ user }) => isMakersStaff(user),
  });
  const memberId = form?.overwritingPerspective === "user" ? form.overwritingMemberId : undefined;
  const { data: overwritingMember } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: QUERY_KEYS.members.list(overwritingBusinessId),
    // The empty text only satisfies the type, as `enabled` keeps the query from running without a
    // business.
    queryFn: () => callGetUsers(overwritingBusinessId ?? ""),
    select: (members: Member[]) => members.find(({ userId }) => userId === memberId),
    enabled: isStaff && overwritingBusinessId !== null && memberId !== undefined,
  });
  return { overwritingBusinessId, overwritingMember };
}
