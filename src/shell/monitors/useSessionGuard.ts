import { useEffect } from "react";
import { logger } from "../../core/logging/logger.ts";
import { firstPageShown } from "../start/firstPage.tsx";

const VALIDATION_INTERVAL = 300_000; // milliseconds

/** Renews the session of a page that somebody comes back to after a long time. */
export const useSessionGuard = () => useEffect(guardSession, []);

function guardSession() {
  let lastSuccess = 0;
  const validate = async () => {
    try {
      const { fetchAuthSession } = await import("../../core/identity/identityClient.ts");
      await fetchAuthSession();
      lastSuccess = Date.now();
    } catch (failure) {
      const tags = { source: "useSessionGuard" };
      logger.error("[useSessionGuard] Session validation failed", failure, { tags });
    }
  };
  const handleVisibility = () => {
    const isDue = Date.now() - lastSuccess > VALIDATION_INTERVAL;
    if (document.visibilityState === "visible" && isDue) void validate();
  };

  // The identity client is large, and the first page comes before it.
  void firstPageShown.then(validate);
  document.addEventListener("visibilitychange", handleVisibility);
  return () => document.removeEventListener("visibilitychange", handleVisibility);
}
