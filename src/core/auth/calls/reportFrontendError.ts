/*
 * Turns a plain description of a failure into an Error and hands it to the logger, after naming
 * the affected person when a context is given. The outcome comes back as a status, so a throw
 * while reporting is logged and does not reach the caller.
 */
import { logger } from "../../logging/logger.ts";

interface FrontendError {
  error: {
    message: string;
    stackTrace?: string;
    pathname?: string;
    browserInfo?: Record<string, unknown>;
    metadata?: Record<string, unknown>;
  };
  context?: {
    userId?: string;
    userEmail?: string;
    businessId?: string;
    branchId?: string;
    [name: string]: unknown;
  };
}

/** Reports a failure that the identity flows did not expect, with whom it met and where. */
export function reportFrontendError({ error, context }: FrontendError): { status: "success" | "error" } {
  try {
    const { message, stackTrace, pathname, browserInfo, metadata } = error;
    // Without a context neither call is made, so nothing set by an earlier report is replaced
    // here.
    if (context !== undefined) {
      const { userId, userEmail, businessId, branchId } = context;
      logger.setUser({ id: userId, email: userEmail, businessId });
      logger.setContext("error_context", { businessId, branchId, pathname, browserInfo });
    }
    const failure = new Error(message);
    // The new Error's own stack would point to this function, not to where the failure arose.
    if (stackTrace !== undefined) failure.stack = stackTrace;
    // The context is spread last into extra, so an entry of its own named pathname replaces the
    // one from the error.
    logger.error(message, failure, {
      tags: {
        source: "reportFrontendError",
        businessId: context?.businessId ?? "unknown",
        ...(pathname !== undefined && { pathname }),
      },
      extra: { browserInfo, metadata, pathname, ...context },
    });
    return { status: "success" };
  } catch (failure) {
    logger.error("Failed to report error to tracking service", failure);
    return { status: "error" };
  }
}
