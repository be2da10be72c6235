/** Where the auth store keeps who is signed in. */
export const AUTH_STORAGE_KEY = "orvella-auth-persistent-storage";

/** Whether there is anything to check: a trace of a session on this device, or a return from the hosted sign-in. */
export function mayBeSignedIn(): boolean {
  try {
    const isReturn = new URLSearchParams(location.search).has("state");
    return isReturn || Object.keys(localStorage).some(isTraceOfSession);
  } catch {
    return false; // A browser may forbid storage altogether, and then no session outlives a page.
  }
}

/** No other record is read: the copy of the server data alone may be megabytes. */
const isTraceOfSession = (key: string) =>
  key.startsWith("CognitoIdentityServiceProvider") ||
  (key === AUTH_STORAGE_KEY && localStorage.getItem(key)?.includes('"signedIn":true'));
