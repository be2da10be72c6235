// The error pages' way to the error reports. The start of the program leaves it on the window, so that the pages
// need nothing else of it.
import type { Logger } from "../../core/logging/logger.ts";
import { describeError } from "./describeError.ts";

declare global {
  interface Window {
    __errorReporter?: Pick<Logger, "captureException">;
  }
}

export interface ErrorPageProps {
  error?: unknown;
  /** Names the route in reports. */
  navHref?: string | undefined;
  customMessage?: string | undefined;
}

export function captureError(
  errorSource: string,
  { error, navHref = "unknown", customMessage }: ErrorPageProps,
): void {
  try {
    const { pathname, href: url } = location;
    window.__errorReporter?.captureException(
      error instanceof Error ? error : new Error(describeError(error)),
      {
        tags: { errorSource, errorPage: navHref, severity: "critical" },
        extra: { pathname, url, customMessage, userAgent: navigator.userAgent },
      },
    );
  } catch {
    // Whoever sees the error page has trouble enough.
  }
}
