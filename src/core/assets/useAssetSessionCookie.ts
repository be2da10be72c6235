// The cookie with which the browser loads a business's private files.
import { useQuery } from "@tanstack/react-query";
import { QUERY_KEYS } from "../cache/QUERY_KEYS.ts";
import { isNativeRuntime } from "../device/phoneShell.ts";
import { getAuthHeaders } from "../identity/getAuthHeaders.ts";
import { logger } from "../logging/logger.ts";
import { businessApi } from "../services/serviceClients.ts";
import { takeAnswer } from "../services/takeAnswer.ts";

/** The cookie lasts longer than these seven hours. */
const FRESH_MS = 420 * 60 * 1000;

/** The phone shell has no use for it: there each private file has a signed address. */
export function useAssetSessionCookie(businessId: string | undefined) {
  return useQuery({
    queryKey: QUERY_KEYS.media.sessionCookie(businessId),
    async queryFn() {
      const cookie = await callCreateAssetSessionCookie(businessId ?? "");
      // Nothing would count as an answer for seven hours; a failure is tried again.
      if (cookie === null) throw new Error("There is no asset session cookie");
      return cookie;
    },
    enabled: Boolean(businessId) && !isNativeRuntime(),
    staleTime: FRESH_MS,
    // A till stays open for weeks.
    refetchInterval: FRESH_MS,
    refetchOnWindowFocus: false,
  });
}

export async function callCreateAssetSessionCookie(businessId: string) {
  try {
    const answer = await takeAnswer(
      businessApi.POST("/business/{businessId}/assets/session-cookie", {
        params: { path: { businessId } },
        headers: await getAuthHeaders(),
        // Browsers drop the cookies of another address without this.
        credentials: "include",
      }),
    );
    return answer ? { enabled: Boolean(answer.enabled), expiresAt: answer.expiresAt } : null;
  } catch (failure) {
    logger.error("Error creating asset session cookie", failure);
    return null;
  }
}
