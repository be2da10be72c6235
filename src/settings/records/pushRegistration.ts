// Registers this device for push messages, and takes that back.

import { PUSH_LINK_KEY } from "../../core/device/PUSH_LINK_KEY.ts";
import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { logger } from "../../core/logging/logger.ts";
import { readLocalItem, removeLocalItem, saveLocalItem } from "../../core/storage/localItems.ts";
import { callGetNotificationSettings } from "./notificationSettingsCalls.ts";
import { openPushDevice, type PushDevice } from "./pushDevice.ts";
import { toRegisteredDevices } from "./registeredDevices.ts";

/**
 * Together with a look every 500 ms this leaves room for about 30 looks (15,000 / 500) before the
 * wait ends without an id.
 */
export const PUSH_USER_ID_TIMEOUT_MS = 15_000;
const LOOK_INTERVAL_MS = 500;

export type PushRegistrationResult =
  | { success: true; oneSignalUserId: string }
  | {
      success: false;
      error: "NotificationPermissionDenied" | "InvalidOneSignalIdFormat" | "FailedToGetOneSignalUserId";
    };

/**
 * Takes the 8-4-4-4-12 grouping of hex digits in either case and nothing around it:
 * "123e4567-e89b-12d3-a456-426614174000" passes, the same digits without hyphens do not.
 */
export const isValidOneSignalId = (id: string): boolean =>
  /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i.test(id);

/** Rejects only when the push client fails to link the person or to opt in. */
export async function registerDeviceForPush(
  businessId?: string,
  userId?: string,
): Promise<PushRegistrationResult> {
  // A missing id skips the link alone; permission and opt-in still follow. The link is made before
  // the permission is asked for, so it stays in place even when the person then refuses.
  if (businessId && userId) await linkPerson(businessId, userId);
  else logger.warn("[OneSignal] Missing businessId or userId, skipping External User ID");

  // `read` turns a missing client and a thrown error into undefined, so both end here as a denial,
  // just like a plain refusal.
  if (!(await read("Permission request failed", (device) => device.requestPermission()))) {
    logger.warn("[OneSignal] Permission denied by user");
    return { success: false, error: "NotificationPermissionDenied" };
  }
  await change("opt in", (device) => device.optIn());

  // Undefined can mean that the time ran out, that there is no client, or that the wait itself
  // threw; the caller gets the same error for all three.
  const oneSignalUserId = await read("Failed to get OneSignal User ID", waitForOneSignalId);
  if (!oneSignalUserId) {
    logger.error("[OneSignal] Failed to get User ID — timed out waiting for OneSignal server");
    return { success: false, error: "FailedToGetOneSignalUserId" };
  }
  if (isValidOneSignalId(oneSignalUserId)) return { success: true, oneSignalUserId };
  logger.error("[OneSignal] Invalid push ID format:", oneSignalUserId);
  return { success: false, error: "InvalidOneSignalIdFormat" };
}

export const getPushSubscriptionId = () =>
  read("Failed to get push subscription ID", (device) => device.getSubscriptionId());

/** Nobody's messages arrive here any more. The person's settings may go on listing the device. */
export async function leavePushService(): Promise<void> {
  // The stored link goes last. If opting out or logging out rejects, it stays behind, and
  // `relinkDevice` can still see that the device belongs to someone else and try again.
  await change("opt out", (device) => device.optOut());
  await change("clear external user ID", (device) => device.logout());
  removeLocalItem(PUSH_LINK_KEY);
}

/** Links the device again to whoever still lists it, after a sign-out. Asks the person nothing. */
export async function relinkDevice(businessId: string, userId: string): Promise<void> {
  const linked = readLocalItem(PUSH_LINK_KEY);
  // No stored link means there is nobody to leave, and a link to the same person is kept. For a
  // different person the old link must go first; if that fails, the rejection stops the new link
  // from being made.
  if (linked !== null && linked !== toExternalId(businessId, userId)) await leavePushService();
  if (!(await read("Failed to read the permission", (device) => device.hasPermission()))) return;
  const subscriptionId = await getPushSubscriptionId();
  const settings = await callGetNotificationSettings({ businessId, userId });
  // Without a subscription id no entry counts as the current device, so the device stays unlinked
  // rather than being linked on a guess.
  if (!toRegisteredDevices(settings, subscriptionId).some((device) => device.isCurrentDevice)) return;
  await linkPerson(businessId, userId);
  await change("opt in", (device) => device.optIn());
}

async function linkPerson(businessId: string, userId: string): Promise<void> {
  const externalId = toExternalId(businessId, userId);
  // Saved before the login, so that a login that fails halfway still leaves a trace of whom the
  // device may be linked to.
  saveLocalItem(PUSH_LINK_KEY, externalId);
  await change("set external user ID", (device) => device.login(externalId));
}

/**
 * Business "b1" and user "u7" give "b1-u7". The same string is stored and later compared, so a
 * changed format would make every stored link look like another person's.
 */
const toExternalId = (businessId: string, userId: string) => `${businessId}-${userId}`;

/** The client's announcement, the regular looks and the time limit race, and the first of them settles it. */
export async function waitForOneSignalId(device: PushDevice): Promise<string | undefined> {
  // A failure of this first question is not caught here; it rejects to the caller, while failures
  // of the later looks are swallowed.
  const known = await device.getUserId();
  if (known) return known;
  logger.info("[OneSignal] Waiting for onesignalId via change listener...");
  const id = await new Promise<string | undefined>((resolve) => {
    // Null, undefined and an empty id are passed over, so only a real id can end the wait early.
    const take = (found: string | null | undefined) => found && settle(found);
    // A look that fails is followed by the next.
    const looks = setInterval(() => device.getUserId().then(take, () => {}), LOOK_INTERVAL_MS);
    // The timer calls `settle` without an argument, which resolves the wait with undefined.
    const limit = setTimeout(settle, PUSH_USER_ID_TIMEOUT_MS);
    const stopListening = device.onUserId?.(take);
    // Stops the other two contenders. A look already under way may still call this later, but the
    // promise keeps its first result.
    function settle(found?: string) {
      clearInterval(looks);
      clearTimeout(limit);
      stopListening?.();
      resolve(found);
    }
  });
  if (!id) logger.warn(`[OneSignal] Timed out waiting for onesignalId${isNativeRuntime() ? "" : " (web)"}`);
  return id;
}

/** Never fails. */
async function read<Value>(failureText: string, ask: (device: PushDevice) => Promise<Value>) {
  try {
    const device = await openPushDevice();
    // The await keeps a rejection of `ask` inside the try; returning the bare promise would let it
    // escape the catch.
    return device && (await ask(device));
  } catch (failure) {
    logger.error(`[OneSignal] ${failureText}`, failure);
    return undefined;
  }
}

/** Does nothing without a client. */
async function change(name: string, step: (device: PushDevice) => unknown): Promise<void> {
  try {
    const device = await openPushDevice();
    if (device) await step(device);
  } catch (failure) {
    logger.error(`[OneSignal] Failed to ${name}`, failure);
    // Thrown on so that the steps after it do not run: a failed opt-in, for instance, ends the
    // registration before any id is waited for.
    throw failure;
  }
}
