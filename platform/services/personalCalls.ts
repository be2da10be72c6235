import type { NotificationSettings, PushRegistration } from "../../contracts/records/NotificationSettings.ts";
import type { NotificationSettingsChange, PersonalCalls } from "../../contracts/services/PersonalCalls.ts";
import { confirmDeleteRequest } from "../answerDeleteRequest.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { requireOrgAdmin, requireSelf } from "./rights.ts";

/** Scoped by the business, with the member's id as their own. */
export const notificationSettingsOf = (store: RecordStore) =>
  store.shelf<NotificationSettings>("notificationSettings");

export const personalCalls: ServiceHandlers<PersonalCalls> = {
  "/b/{businessId}/u/{userId}/notification/settings": {
    get({ params, caller, store }) {
      requireSelf(caller, params);
      return notificationSettingsOf(store).get(params.businessId, params.userId);
    },
    put({ params, body, caller, store, now }) {
      requireSelf(caller, params);
      const shelf = notificationSettingsOf(store);
      const stored = shelf.get(params.businessId, params.userId) ?? {};
      return shelf.put(params.businessId, params.userId, { ...merge(stored, body, now()), ...params });
    },
  },
  "/account": {
    // Deletes nothing: a person decides. The e-mail in the body is only a claim.
    post({ body, caller, outbox }) {
      requireOrgAdmin(caller, body.businessId);
      confirmDeleteRequest(outbox, caller.email, body.reason);
    },
  },
};

function merge(stored: NotificationSettings, change: NotificationSettingsChange, now: number) {
  const { action, oneSignalSubscriptions: sentList, oneSignalUserId, ...fields } = change;
  const merged: NotificationSettings = { ...stored, ...fields };
  const without = (id: string | undefined) =>
    (stored.oneSignalSubscriptions ?? []).filter(({ subscriptionId }) => subscriptionId !== id);
  if (action === "delete") return { ...merged, oneSignalSubscriptions: without(oneSignalUserId) };
  // A whole document still names the last registration, whose device may have been removed since.
  if (oneSignalUserId === undefined || sentList !== undefined) return merged;
  // The push service would tell these; the id is the one that its stand-in gives.
  const subscriptionId = `subscription-${oneSignalUserId}`;
  const added: PushRegistration = { subscriptionId, isSubscribed: true, deviceType: "web", lastActive: now };
  return {
    ...merged,
    oneSignalUserId,
    migratedToOneSignal: true,
    oneSignalSubscriptions: [...without(subscriptionId), added],
  };
}
