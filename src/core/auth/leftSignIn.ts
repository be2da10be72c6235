// Signing out takes a moment, and some people close the page before it is done. The device then knows which sign-in
// was left, and the next start, or another tab, goes on where that page stopped.
import { logger } from "../logging/logger.ts";
import { readLocalItem, removeLocalItem, saveLocalItem } from "../storage/localItems.ts";
import { removePersonalData } from "../storage/personalData.ts";
import { removeStoredItem } from "../storage/storedItems.ts";
import { dropLeftTabItems } from "../storage/tabItems.ts";
import { AUTH_STORAGE_KEY } from "./mayBeSignedIn.ts";
import { hasSignedInSince, readSignIn, takeRefreshToken } from "./readSignIn.ts";

export const LEFT_SIGN_IN_KEY = "orvella-left-sign-in";

export const noteLeaving = (): void => saveLocalItem(LEFT_SIGN_IN_KEY, readSignIn() ?? "");

/** Nothing on this device belongs to that sign-in any more. */
export const forgetLeftSignIn = (): void => removeLocalItem(LEFT_SIGN_IN_KEY);

/** At a start it comes before anything is restored. */
export async function endLeftSignIn(): Promise<void> {
  const left = readLocalItem(LEFT_SIGN_IN_KEY);
  if (left !== null && !hasSignedInSince(left)) {
    void revokeSignIn();
    await removeStoredItem(AUTH_STORAGE_KEY);
    await removePersonalData();
  }
  forgetLeftSignIn();
  dropLeftTabItems();
}

/** Nobody gets new tokens for this sign-in any more. Resolves when the provider is being told, whatever it answers. */
export async function revokeSignIn(): Promise<void> {
  const token = takeRefreshToken();
  if (token === undefined) return;
  const { revokeToken } = await import("../identity/revokeToken.ts");
  revokeToken(token).catch((failure) => logger.warn("The provider was not told of a sign-out", failure));
}
