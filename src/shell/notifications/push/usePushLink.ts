import { useEffect } from "react";
import { joinSignOut } from "../../../core/auth/signOutSteps.ts";
import { resolvePushAppId } from "../../../core/device/resolvePushAppId.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { unlinkDevice } from "./unlinkDevice.ts";

/** What arrives on a shared device is meant for the member who is signed in, and for nobody after that. */
export function usePushLink(): void {
  const { currUser, isLoading, isError } = useAppContext();
  const { businessId, userId } = currUser ?? {};
  const isKnown = !isLoading && !isError;
  useEffect(() => {
    // Without a push service nothing arrives.
    if (!isKnown || !resolvePushAppId()) return;
    // The membership has ended.
    if (!businessId || !userId) return void unlinkDevice();
    const loaded = import("../../../settings/records/pushRegistration.ts");
    loaded
      .then(({ relinkDevice }) => relinkDevice(businessId, userId))
      .catch((failure) => logger.warn("This device could not be linked to the person again", failure));
    return joinSignOut({ unlink: async () => (await loaded).leavePushService() });
  }, [isKnown, businessId, userId]);
}
