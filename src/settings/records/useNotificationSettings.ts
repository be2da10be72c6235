/*
 * Reads one person's notification settings and sends every change to them through a single queue.
 * Each write hands the queue a piece of work that returns the saved document, and the queue puts
 * that document into the cache. Form edits send the completed document, while the sound switch and
 * the device list send only their own fields. Removing a device can also take this device off the
 * push service.
 */
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import type { Member } from "../../../contracts/records/Member.ts";
import {
  NOTIFICATION_EVENT_TYPE,
  type NotificationSettings,
} from "../../../contracts/records/NotificationSettings.ts";
import type { NotificationSettingsChange } from "../../../contracts/services/PersonalCalls.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import { mayHaveArrived, settleWrite } from "../../core/services/lostAnswers.ts";
import { type Changes, saveChanges } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { useDeviceInfo } from "../../devices/records/useDeviceInfo.ts";
import { callGetNotificationSettings, callSetNotificationSettings } from "./notificationSettingsCalls.ts";
import { getPushSubscriptionId, leavePushService } from "./pushRegistration.ts";

/** The document as its form shows it: every event with both channels, which are wanted unless turned off. */
export function completeNotificationSettings(
  stored: NotificationSettings | null,
  own: Member | undefined,
): NotificationSettings {
  // Stored channels are laid over the defaults: { push: false } becomes push false and email true,
  // and an event without an entry gets both.
  const preferences = NOTIFICATION_EVENT_TYPE.map((event) => [
    event,
    { push: true, email: true, ...stored?.preferences?.[event] },
  ]);
  // The stored document overrides the false for email; only without one are the business and
  // address taken from the member. Stored preferences for events outside the known list are kept.
  return {
    emailNotification: false,
    ...(stored ?? { businessId: own?.businessId, emailNotificationAddress: own?.userEmail }),
    preferences: { ...stored?.preferences, ...Object.fromEntries(preferences) },
  };
}

/** How the signed-in person hears about bookings. Every write rejects with its reason. */
export function useNotificationSettings() {
  const queryClient = useQueryClient();
  const { currUser } = useAppContext();
  const { did } = useDeviceInfo();
  const person = { businessId: currUser?.businessId ?? "", userId: currUser?.userId ?? "" };
  const queryKey = QUERY_KEYS.notifications.settings(person.businessId, person.userId);
  const read = () => callGetNotificationSettings(person);
  const send = (fields: NotificationSettingsChange) => callSetNotificationSettings(person, fields, did);
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey,
    queryFn: read,
    enabled: currUser !== undefined,
  });

  // The variable is the work itself, which lets writes of different kinds share one order.
  const { mutateAsync: write } = useMutation({
    // One after another, or an earlier answer could take the place of a later one.
    scope: { id: "notification settings" },
    async mutationFn(work: () => Promise<NotificationSettings>) {
      const saved = await work();
      // A read begun before the write would otherwise replace its result with older settings.
      await queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData(queryKey, saved);
      return saved;
    },
    onError(failure) {
      // Read again only if the server may have taken the change; after any other failure the
      // cached document still holds.
      if (mayHaveArrived(failure)) void queryClient.invalidateQueries({ queryKey });
    },
  });

  /** After a lost answer `isDone` tells from the stored document whether the fields have arrived. */
  const writePart = (fields: NotificationSettingsChange, isDone: (stored: NotificationSettings) => boolean) =>
    write(() =>
      settleWrite(
        () => send(fields),
        async () => {
          const stored = await read();
          // Undefined says that the change cannot be confirmed, which also covers a document that
          // does not exist.
          return stored && isDone(stored) ? stored : undefined;
        },
      ),
    );

  return {
    /** Null before the first save; undefined until it has been read. */
    notificationSettings: query.data,
    error: query.error,
    isNotificationSettingsFetching: query.isFetching,
    refetchNotificationSettings: query.refetch,

    /** Sends the whole document as it is then, with the edited fields laid over it. */
    updateNotificationSettings: (changes: Changes<NotificationSettings>) =>
      write(() =>
        saveChanges<NotificationSettings>({
          // Completed before the edit is laid over it, so even a first save sends both channels
          // for each known event.
          read: async () => completeNotificationSettings(await read(), currUser),
          write: send,
          changes,
        }),
      ),

    setNotificationSound: (enableNotificationSound: boolean) =>
      writePart(
        { enableNotificationSound },
        (stored) => stored.enableNotificationSound === enableNotificationSound,
      ),

    // Sent without a check of the stored document, so a lost answer rejects, and
    // `usePushRegistration` then counts the registration as failed.
    addOneSignalSubscription: (oneSignalUserId: string) =>
      write(() => send({ oneSignalUserId, oneSignalEnabled: true, enableNotification: true })),

    async deleteOneSignalSubscription(subscriptionId: string): Promise<void> {
      // The deletion counts as done once no entry has this id, and a document without a list
      // passes as well.
      const { oneSignalSubscriptions: left = [] } = await writePart(
        { action: "delete", oneSignalUserId: subscriptionId },
        (stored) => !stored.oneSignalSubscriptions?.some((entry) => entry.subscriptionId === subscriptionId),
      );
      // With devices left, only the removal of this very device goes on: deleting "a" on device
      // "b" stops here. An unreadable id stops here too. With none left the id is not even asked
      // for.
      if (left.length > 0 && subscriptionId !== (await getPushSubscriptionId())) return;
      // The entry is already deleted by now, so a failure on the device is logged and does not
      // make the deletion reject.
      await leavePushService().catch((failure) =>
        logger.warn("[OneSignal] Failed to update local state, but backend deletion succeeded", failure),
      );
    },
  };
}
