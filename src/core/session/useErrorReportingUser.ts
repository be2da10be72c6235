import { useEffect } from "react";
import { logger } from "../logging/logger.ts";
import { saveLocalItem } from "../storage/localItems.ts";
import { nowInSeconds } from "../time/nowInSeconds.ts";

/** Read by the error page, which may have nothing else left to go by. */
export const ERROR_CONTEXT_STORAGE_KEY = "zentrik-error-context";

interface ReportedSession {
  userId: string | undefined;
  businessId: string | undefined;
  email: string | undefined;
}

/** Names the signed-in member in every error report, for as long as there is one. */
export function useErrorReportingUser({ userId, businessId, email }: ReportedSession): void {
  useEffect(() => {
    if (!userId && !businessId) return;
    saveLocalItem(
      ERROR_CONTEXT_STORAGE_KEY,
      JSON.stringify({ userId, businessId, lastUpdated: nowInSeconds() }),
    );
    if (!userId || !businessId) return;
    logger.setUser({ id: userId, email, businessId });
    return () => logger.setUser(null);
  }, [userId, businessId, email]);
}
