import { useEffect } from "react";
import { joinSignOut } from "../../../core/auth/signOutSteps.ts";
import { resolvePushAppId } from "../../../core/device/resolvePushAppId.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";

/** What arrives on a shared device is meant for the member who is signed in, and for nobody after that. */
export function usePushLink(): void {
  const { currUser, isLoading, isError } = useAppContext();
  const { businessId, userId } = currUser ?? {};
  const isKnown = !isLoading && !isError;
  useEffect(() => {
    // Without a push service nothing arrives.
    if (!isKnown || !resolvePushAppId()) return;
    const loaded = import("../../../settings/records/pushRegistration.ts");
    const unlink = async () => (await loaded).leavePushService();
    const relink = async () => (await loaded).relinkDevice(businessId ?? "", userId ?? "");
    // Without an id the membership has ended.
    const linked = businessId && userId ? relink() : unlink();
    linked.catch((failure) => logger.warn("This device could not be linked to the person again", failure));
    return joinSignOut({ unlink });
  }, [isKnown, businessId, userId]);
}
