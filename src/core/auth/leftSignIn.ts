// Signing out takes a moment, and some people close the page before it is done. The device then knows which sign-in
// was left, and the next start goes on where that page stopped.
import { AUTH_CONFIG } from "../configuration/authConfig.ts";
import { SETTINGS } from "../configuration/settings.ts";
import { logger } from "../logging/logger.ts";
import { readLocalItem, saveLocalItem } from "../storage/localItems.ts";
import { removePersonalData } from "../storage/personalData.ts";
import { removeStoredItem } from "../storage/storedItems.ts";
import { AUTH_STORAGE_KEY } from "./mayBeSignedIn.ts";
import { hasSignedInSince, readSignIn, takeRefreshToken } from "./readSignIn.ts";

const LEFT_SIGN_IN_KEY = "orvella-left-sign-in";

export const noteLeaving = (): void => saveLocalItem(LEFT_SIGN_IN_KEY, readSignIn() ?? "");

/** Nothing on this device belongs to that sign-in any more. */
export function forgetLeftSignIn(): void {
  if (readLocalItem(LEFT_SIGN_IN_KEY) !== null) localStorage.removeItem(LEFT_SIGN_IN_KEY);
}

/** Called at the start, before anything is restored. Answers whether somebody had left and was still here. */
export async function endLeftSignIn(): Promise<boolean> {
  const left = readLocalItem(LEFT_SIGN_IN_KEY);
  if (left === null) return false;
  if (hasSignedInSince(left)) {
    forgetLeftSignIn();
    return false;
  }
  revokeSignIn();
  await removeStoredItem(AUTH_STORAGE_KEY);
  await removePersonalData();
  return true;
}

/**
 * Nobody gets new tokens for this sign-in any more. The provider is told even if the page goes, and its answer is not
 * waited for: it could come when the next person has signed in.
 */
export function revokeSignIn(): void {
  const Token = takeRefreshToken();
  if (Token === undefined) return;
  const call = fetch(SETTINGS.identityEndpoint, {
    method: "POST",
    keepalive: true,
    headers: {
      "Content-Type": "application/x-amz-json-1.1",
      "X-Amz-Target": "AWSCognitoIdentityProviderService.RevokeToken",
    },
    body: JSON.stringify({ ClientId: AUTH_CONFIG.aws_user_pools_web_client_id, Token }),
  });
  call.catch((failure) => logger.warn("The identity provider was not told of the sign-out", failure));
}
