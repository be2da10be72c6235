import { SETTINGS } from "../configuration/settings.ts";

/**
 * Ends a sign-in at the identity provider, also once this page is gone. The identity client's own call takes away
 * whatever tokens are on the device when the answer comes, and by then they can be the next person's.
 */
export const revokeToken = (token: string): Promise<Response> =>
  fetch(SETTINGS.identityEndpoint, {
    method: "POST",
    keepalive: true,
    headers: {
      "Content-Type": "application/x-amz-json-1.1",
      "X-Amz-Target": "AWSCognitoIdentityProviderService.RevokeToken",
    },
    body: JSON.stringify({ ClientId: SETTINGS.identityClientId, Token: token }),
  });
