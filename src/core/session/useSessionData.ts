import { useQuery } from "@tanstack/react-query";
import { isMakersStaff } from "../../../rules/administrators.ts";
import { useAuth } from "../auth/AuthContext.ts";
import { sessionQuery } from "./sessionQuery.ts";
import { type SessionChanges, useSessionChanges } from "./useSessionChanges.ts";

interface SessionDataOptions {
  /** The business that the maker's staff have entered; it counts for nobody else. */
  overwritingBusinessId?: string | null;
}

/** The signed-in member, the business and its branches, and the ways to change them. */
export function useSessionData({ overwritingBusinessId = null }: SessionDataOptions = {}) {
  const { cognitoUser = null, isLoading: isSigningIn } = useAuth();
  const own = sessionQuery(cognitoUser, null);
  const ownSession = useQuery(own);
  const isEntered = overwritingBusinessId !== null && isMakersStaff(ownSession.data?.user);
  const other = sessionQuery(cognitoUser, overwritingBusinessId);
  const otherSession = useQuery({ ...other, enabled: isEntered });
  const { data, isPending, isFetching, isLoadingError, error, refetch } = isEntered
    ? otherSession
    : ownSession;
  const changes: SessionChanges = useSessionChanges(
    isEntered ? other.queryKey : own.queryKey,
    isEntered ? overwritingBusinessId : data?.business?.businessId,
  );
  return {
    /** The whole record as it lies in the cache; the same object until something in it changes. */
    session: data,
    currUser: data?.user,
    business: data?.business,
    branches: data?.branches,
    /** Also while a load waits for the network, or for the word on who is signed in. */
    isLoading: isPending && (cognitoUser !== null || isSigningIn),
    isFetching,
    /** There is nothing to show; a failed refresh leaves what was there. */
    isError: isLoadingError,
    error,
    refetch,
    ...changes,
  };
}
