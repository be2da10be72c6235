/** Where the auth store keeps who is signed in. */
export const AUTH_STORAGE_KEY = "orvella-auth-persistent-storage";

/** Whether there is anything to check: a trace of a session on this device, or a return from the hosted sign-in. */
export function mayBeSignedIn(): boolean {
  try {
    const isReturn = new URLSearchParams(location.search).has("state");
    return isReturn || Object.entries<string>(localStorage).some(isTraceOfSession);
  } catch {
    return false; // A browser may forbid storage altogether, and then no session outlives a page.
  }
}

const isTraceOfSession = ([key, value]: [string, string]) =>
  key.startsWith("CognitoIdentityServiceProvider") ||
  (key === AUTH_STORAGE_KEY && value.includes('"signedIn":true'));
