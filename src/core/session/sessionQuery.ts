import { type QueryClient, type QueryKey, queryOptions } from "@tanstack/react-query";
import type { SessionRecord } from "../../../contracts/services/AccountService.ts";
import { joinBusiness } from "../auth/calls/joinBusiness.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../cache/QUERY_KEYS.ts";
import type { IdentityUser } from "../identity/IdentityUser.ts";
import { isAuthError } from "../identity/identityErrors.ts";
import { logger } from "../logging/logger.ts";
import { callGetSessionData } from "./calls/callGetSessionData.ts";
import { ensureFreshCognitoSession } from "./calls/ensureFreshCognitoSession.ts";

/** Waits between the tries while there is no session to show; a copy from before is refreshed a minute later. */
const RETRY_DELAYS_MS = [1000, 2000, 4000];

const MINUTE_MS = 60_000;

/** The member, business and branches of the signed-in person, or those of a business that is entered. */
export const sessionQuery = (user: IdentityUser | null, overwritingBusinessId: string | null) =>
  queryOptions({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SESSION],
    queryKey: QUERY_KEYS.session.data(user?.userId, overwritingBusinessId),
    async queryFn({ client, queryKey }) {
      try {
        return await loadJoinedSession(overwritingBusinessId ?? undefined);
      } catch (failure) {
        reportFailure(failure, user, isLastTry(client, queryKey));
        throw failure;
      }
    },
    enabled: Boolean(user?.userId),
    retry: false,
    // What the owner sets elsewhere, such as that customers are not messaged, soon holds in every open tab.
    staleTime: MINUTE_MS,
    refetchOnWindowFocus: true,
    refetchInterval({ state: { data, status, error, errorUpdateCount } }) {
      const isWorthRetrying = status === "error" && !isAuthError(error);
      if (data !== undefined) return isWorthRetrying ? MINUTE_MS : 10 * MINUTE_MS;
      return (isWorthRetrying && RETRY_DELAYS_MS[errorUpdateCount - 1]) || false;
    },
  });

async function loadSession(overwritingBusinessId: string | undefined): Promise<SessionRecord> {
  const { email, ...ids } = await ensureFreshCognitoSession();
  return callGetSessionData({ ...ids, userEmail: email, overwritingBusinessId });
}

/** Whoever has confirmed the e-mail on another device than that of the invitation is here, and still expected. */
async function loadJoinedSession(overwritingBusinessId: string | undefined): Promise<SessionRecord> {
  const session = await loadSession(overwritingBusinessId);
  const { user } = session;
  if (user?.state !== "invited") return session;
  try {
    await joinBusiness(user.userEmail, user);
  } catch (failure) {
    logger.error("The invitation could not be taken up", failure);
    return session;
  }
  // With the names that she has typed meanwhile.
  return loadSession(overwritingBusinessId);
}

function isLastTry(client: QueryClient, queryKey: QueryKey): boolean {
  const state = client.getQueryState(queryKey);
  return state?.data === undefined && state?.errorUpdateCount === RETRY_DELAYS_MS.length;
}

function reportFailure(failure: unknown, user: IdentityUser | null, isLast: boolean) {
  const { pathname } = location;
  const source = "useSessionData";
  if (isAuthError(failure)) {
    logger.error("Authentication error detected - user already logged out", failure, {
      tags: { source, action: "clear-auth-state" },
      extra: { pathname },
    });
  } else if (isLast) {
    logger.error("Session data fetch failed after 3 retries", failure, {
      tags: { source, retry_count: "3" },
      extra: { pathname, businessId: user?.["custom:businessId"], userEmail: user?.email },
    });
  }
}
