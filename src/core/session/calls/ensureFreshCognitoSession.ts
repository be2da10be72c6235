/*
 * Reads the tokens and attributes of the signed-in person and returns the ids and the e-mail found
 * there. The exported function runs readFacts in a loop, and after a failure isWorthRetrying
 * decides whether the loop sleeps and goes on or the failure is thrown to the caller. The attempt
 * number is what ties them together: it sets both the length of the wait and the end of the tries.
 */
import { readAttributes } from "../../identity/IdentityUser.ts";
import { isAuthError, isTransientError } from "../../identity/identityErrors.ts";
import { logger } from "../../logging/logger.ts";
import { sleep } from "../../values/sleep.ts";

interface IdentityFacts {
  businessId?: string;
  userId?: string;
  email: string;
}

const MAX_RETRIES = 3;

/** Makes sure that the tokens still count, and tells whom they name. A bad connection gets three more tries. */
export async function ensureFreshCognitoSession(forceRefresh = false): Promise<IdentityFacts> {
  // The loop has no end condition of its own: it is left by the return of the facts or by the
  // throw below.
  for (let attempt = 1; ; attempt += 1) {
    try {
      const facts = await readFacts(forceRefresh);
      const { businessId, userId, email } = facts;
      logger.debug("[auth] Fresh Cognito session obtained", {
        hasBusinessId: Boolean(businessId),
        hasUserId: Boolean(userId),
        hasEmail: Boolean(email),
        attempt,
      });
      return facts;
    } catch (failure) {
      if (!isWorthRetrying(failure, attempt)) throw failure;
    }
    // Doubles with each attempt: 1000, 2000 and 4000 ms after attempts 1, 2 and 3.
    const delay = 1000 * 2 ** (attempt - 1);
    logger.debug(`[auth] Retrying token refresh in ${delay}ms (attempt ${attempt}/${MAX_RETRIES})`, {
      delay,
      attempt,
    });
    await sleep(delay);
  }
}

async function readFacts(forceRefresh: boolean): Promise<IdentityFacts> {
  const { fetchAuthSession } = await import("../../identity/identityClient.ts");
  const { tokens } = await fetchAuthSession({ forceRefresh });
  // Without a sign-in the call can succeed and yet bring no tokens, so this has to become a
  // failure here.
  if (tokens === undefined) throw new Error("UserUnAuthenticatedException");
  const attributes = await readAttributes();
  if (!attributes.email) throw new Error("Missing required Cognito attribute: email");
  return {
    businessId: attributes["custom:businessId"],
    userId: attributes["custom:userId"],
    email: attributes.email,
  };
}

/**
 * Decides and logs at once. An authentication error is an expected end and gets a debug line,
 * other failures are logged as errors.
 */
function isWorthRetrying(failure: unknown, attempt: number): boolean {
  if (isAuthError(failure)) {
    logger.debug("[auth] Authentication error detected - user not authenticated", {
      error: String(failure),
      attempt,
    });
    return false;
  }
  const isTransient = isTransientError(failure);
  logger.error("[auth] Failed to refresh Cognito session", failure, {
    tags: {
      source: "ensureFreshCognitoSession",
      isAuthError: "false",
      isTransient: String(isTransient),
      attempt: String(attempt),
      maxRetries: String(MAX_RETRIES),
    },
  });
  // Attempts count from 1, so the failure of attempt 3 still allows a fourth, and that of attempt
  // 4 is final.
  if (isTransient && attempt <= MAX_RETRIES) return true;
  logger.error("[auth] Token refresh failed after all retries", { attempt, isTransient });
  return false;
}
