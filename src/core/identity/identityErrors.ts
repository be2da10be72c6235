// What the identity client's failures mean.

export const IDENTITY_ERROR = {
  UserAlreadyAuthenticated: "UserAlreadyAuthenticatedException",
  CodeMismatch: "CodeMismatchException",
  ExpiredCode: "ExpiredCodeException",
  UsernameExists: "UsernameExistsException",
  UserNotConfirmed: "UserNotConfirmedException",
  NotAuthorized: "NotAuthorizedException",
  InvalidParameter: "InvalidParameterException",
  UserNotFound: "UserNotFoundException",
  LimitExceeded: "LimitExceededException",
  TooManyFailedAttempts: "TooManyFailedAttemptsException",
} as const;

/**
 * Compares the whole name and ignores the message, unlike isAuthError and isTransientError, which
 * search the text of the failure for parts.
 */
export const isIdentityErrorNamed = (failure: unknown, name: string): boolean =>
  readErrorName(failure) === name;

/**
 * Takes any object with a name, not just an Error; null, strings and names that are not strings
 * give undefined.
 */
export function readErrorName(failure: unknown): string | undefined {
  if (typeof failure !== "object" || failure === null || !("name" in failure)) return undefined;
  return typeof failure.name === "string" ? failure.name : undefined;
}

/**
 * Names and pieces of messages stand side by side, because mentions searches both.
 */
const AUTH_ERROR_MARKERS = [
  "UserUnAuthenticatedException",
  "NotAuthorizedException",
  "User needs to be authenticated",
  "User is not authenticated",
  "No current user",
  "The user is not authenticated",
  "ExpiredTokenException",
  "InvalidTokenException",
];

const TRANSIENT_ERROR_MARKERS = [
  "NetworkError",
  "Network request failed",
  "Failed to fetch",
  "timeout",
  "ECONNREFUSED",
  "ETIMEDOUT",
  "Service Unavailable",
  "Too Many Requests",
];

/** Nobody is signed in any more; whatever else fails leaves the session as it was. */
export const isAuthError = (failure: unknown): boolean => mentions(failure, AUTH_ERROR_MARKERS);

/** Worth another try in a moment. */
export const isTransientError = (failure: unknown): boolean => mentions(failure, TRANSIENT_ERROR_MARKERS);

/**
 * The search respects case. An Error reads as its name and message, such as "TypeError: Failed to
 * fetch", which contains the transient marker "Failed to fetch". A plain object becomes "[object
 * Object]" and matches nothing, even where readErrorName would find its name.
 */
function mentions(failure: unknown, markers: string[]): boolean {
  const text = failure instanceof Error ? `${failure} ${failure.message}` : String(failure);
  return markers.some((marker) => text.includes(marker));
}
