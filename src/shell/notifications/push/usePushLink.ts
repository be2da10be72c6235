import { useEffect } from "react";
import { joinSignOut } from "../../../core/auth/signOutSteps.ts";
import { resolvePushAppId } from "../../../core/device/resolvePushAppId.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";

/** What arrives on a shared device is meant for whoever is signed in, and for nobody after the sign-out. */
export function usePushLink(): void {
  const { businessId, userId } = useAppContext().currUser ?? {};
  useEffect(() => {
    // Without a push service nothing arrives.
    if (!businessId || !userId || !resolvePushAppId()) return;
    const loaded = import("../../../settings/records/pushRegistration.ts");
    loaded
      .then(({ relinkDevice }) => relinkDevice(businessId, userId))
      .catch((failure) => logger.warn("This device could not be linked to the person again", failure));
    return joinSignOut({ unlink: async () => (await loaded).leavePushService() });
  }, [businessId, userId]);
}
