import { readErrorName } from "../../identity/identityErrors.ts";
import { reportFrontendError } from "../calls/reportFrontendError.ts";

/** Reports a failure that a flow has no answer to; the person sees the form's error. */
export function reportFlowFailure(what: string, failure: unknown, userEmail?: string): void {
  reportFrontendError({
    error: {
      message: `${what}: ${readErrorName(failure) ?? "Unknown error"}`,
      stackTrace: failure instanceof Error ? failure.stack : undefined,
      pathname: location.pathname,
    },
    ...(userEmail !== undefined && { context: { userEmail } }),
  });
}
