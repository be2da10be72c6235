/*
 * Reads the member's stored state, which holds the onboarding steps that are done. The address,
 * made of business and user, serves both the request and the cache key, so the same person has a
 * separate state in each business.
 */
import { useQuery } from "@tanstack/react-query";
import type { UserState } from "../../../contracts/services/HomeCalls.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { accountApi } from "../../core/services/serviceClients.ts";
import { takeBody } from "../../core/services/takeAnswer.ts";
import { useAppContext } from "../../core/session/AppContext.ts";

export interface UserAddress {
  businessId: string;
  userId: string;
}

/**
 * Takes a ready address, so that the writes can read the stored state outside the query too.
 * Undefined when the answer carries no state.
 */
export async function callGetUserState(path: UserAddress): Promise<UserState | undefined> {
  const headers = await getAuthHeaders();
  return (
    await takeBody(accountApi.GET("/b/{businessId}/user/{userId}/state", { params: { path }, headers }))
  ).state;
}

/** Undefined for somebody without a business. */
export function useUserAddress(): UserAddress | undefined {
  const { business, currUser } = useAppContext();
  return business && currUser ? { businessId: business.businessId, userId: currUser.userId } : undefined;
}

/** Its data is null where the service has no state of this member. */
export function useUserState() {
  const address = useUserAddress();
  return useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.PREFERENCE],
    queryKey: QUERY_KEYS.userState.data(address?.businessId, address?.userId),
    // React Query treats undefined as a failed read, hence null.
    queryFn: async () => (address && (await callGetUserState(address))) ?? null,
    enabled: address !== undefined,
  });
}
