/*
 * Reports the failure to the logger and shows it through `ErrorView`, in a form that depends on
 * whether there is a network. The effect sets the user and the context first, so that both are in
 * place when the error is sent. The user is read from local storage, which needs no provider above
 * this page.
 */
import { useEffect } from "react";
import { appQueryClient } from "../../core/cache/appQueryClient.ts";
import { logger } from "../../core/logging/logger.ts";
import { ERROR_CONTEXT_STORAGE_KEY } from "../../core/session/useErrorReportingUser.ts";
import { clearAllStorageAndReload } from "../../core/storage/clearAllStorageAndReload.ts";
import type { ErrorPageProps } from "./captureError.ts";
import { describeError } from "./describeError.ts";
import { ErrorView } from "./ErrorView.tsx";
import { useIsOnline } from "./useIsOnline.ts";

/** Shows when the program fails outside its pages. Tells the error reports whom it happened to. */
export function ErrorReportPage({ error, navHref, customMessage }: ErrorPageProps) {
  const isOnline = useIsOnline();
  useEffect(() => {
    const { userId, businessId } = readErrorContext();
    // With neither id known, whatever user the logger already has is left as it is.
    if (userId || businessId) logger.setUser({ id: userId, businessId });
    const { pathname, href } = location;
    logger.setContext("error_page", { customMessage, navHref, online: isOnline, pathname });
    // Offline, the context is set but nothing is sent. `isOnline` is a dependency, so the effect
    // runs again and sends the error once the network is back.
    if (!isOnline) return;
    logger.error("Unknown Error Page Displayed", error, {
      tags: { errorPage: "unknown-error", severity: "critical" },
      extra: { errorString: describeError(error), pageUrl: href, userAgent: navigator.userAgent },
    });
  }, [error, navHref, customMessage, isOnline]);

  return (
    <ErrorView
      error={error}
      variant={isOnline ? "default" : "offline"}
      illustration={
        <img
          src={`/illustrations/errors/${isOnline ? "bug-fix" : "offline-error"}.svg`}
          alt="Error illustration"
          width="300"
          height="220"
        />
      }
      hasDetails
      clearCache={() => clearAllStorageAndReload(appQueryClient)}
    />
  );
}

function readErrorContext(): { userId?: string; businessId?: string } {
  try {
    // A missing item is read as `{}`, and `Object` turns a stored `null` into an empty object too,
    // so the caller can always destructure the result. Broken JSON throws and ends in the catch,
    // which leaves the report without a user.
    return Object(JSON.parse(localStorage.getItem(ERROR_CONTEXT_STORAGE_KEY) ?? "{}"));
  } catch (failure) {
    console.error("Failed to retrieve user context for error report:", failure);
    return {};
  }
}
