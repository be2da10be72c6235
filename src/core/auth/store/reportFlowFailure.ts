import { readErrorName } from "../../identity/identityErrors.ts";
import { reportFrontendError } from "../calls/reportFrontendError.ts";

/** Reports a failure that a flow has no answer to; the person sees the form's error. */
export function reportFlowFailure(what: string, failure: unknown, userEmail?: string): void {
  const name = readErrorName(failure) ?? "Unknown error";
  reportFrontendError({
    error: {
      // The identity client names its failures; the others say by their message what went wrong.
      message: `${what}: ${failure instanceof Error && name === "Error" ? failure.message : name}`,
      stackTrace: failure instanceof Error ? failure.stack : undefined,
      pathname: location.pathname,
    },
    ...(userEmail !== undefined && { context: { userEmail } }),
  });
}
