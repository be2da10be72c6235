import { useMutation, useQuery } from "@tanstack/react-query";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { getPushSubscriptionId, registerDeviceForPush } from "./pushRegistration.ts";

/** This device at the push service. `onRegistered` stores the push user id; if it fails, so does the registration. */
export function usePushRegistration(onRegistered: (oneSignalUserId: string) => Promise<unknown>) {
  const { currUser } = useAppContext();
  const subscription = useQuery({
    queryKey: QUERY_KEYS.notifications.pushSubscriptionId(),
    queryFn: async () => (await getPushSubscriptionId()) ?? null,
    staleTime: Number.POSITIVE_INFINITY,
    networkMode: "always",
    // The browser may give this device another one before the next start.
    meta: { cache: false },
  });
  const registration = useMutation({
    async mutationFn(): Promise<boolean> {
      const result = await registerDeviceForPush(currUser?.businessId, currUser?.userId);
      if (!result.success) return false;
      await onRegistered(result.oneSignalUserId);
      await subscription.refetch();
      return true;
    },
    onError: (failure) => logger.error("[OneSignal] Failed to register notification", failure),
  });
  return {
    currentSubscriptionId: subscription.data,
    /** Until then nobody knows whether the device is registered. */
    isSubscriptionIdFetched: subscription.isFetched,
    isLoading: registration.isPending,
    /** False when the person or the push service said no; rejects when something failed. */
    requestRegisterNotification: registration.mutateAsync,
  };
}
