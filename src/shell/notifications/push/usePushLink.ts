import { useEffect } from "react";
import { joinSignOut } from "../../../core/auth/signOutSteps.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { leavePushService, relinkDevice } from "../../../settings/records/pushRegistration.ts";

/** What arrives on a shared device is meant for whoever is signed in, and for nobody after the sign-out. */
export function usePushLink(): void {
  const { businessId, userId } = useAppContext().currUser ?? {};
  useEffect(() => joinSignOut({ unlink: leavePushService }), []);
  useEffect(() => {
    if (!businessId || !userId) return;
    relinkDevice(businessId, userId).catch((failure) =>
      logger.warn("This device could not be linked to the person again", failure),
    );
  }, [businessId, userId]);
}
