import { LOCAL_USER_POOL } from "../../contracts/localUserPool.ts";
import type { Account } from "./accounts.ts";
import type { Tokens } from "./sessions.ts";

/** The entries that the identity client keeps in the page's local storage while somebody is signed in. */
export type StoredSession = Record<string, string>;

export function toStoredSession({ username, attributes }: Account, tokens: Tokens): StoredSession {
  const client = `CognitoIdentityServiceProvider.${LOCAL_USER_POOL.clientId}`;
  const details = { loginId: attributes.email, authFlowType: "USER_SRP_AUTH" };
  return {
    [`${client}.LastAuthUser`]: username,
    [`${client}.${username}.accessToken`]: tokens.AccessToken,
    [`${client}.${username}.idToken`]: tokens.IdToken,
    [`${client}.${username}.refreshToken`]: tokens.RefreshToken ?? "",
    [`${client}.${username}.signInDetails`]: JSON.stringify(details),
    // Milliseconds that the platform's clock is ahead.
    [`${client}.${username}.clockDrift`]: "0",
  };
}
