// This device at the push service. The phone shell's client and the web's do the same under other names.

import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import {
  ensureOneSignalReady,
  getOneSignal,
  type NativePushClient,
  type PushUserChange,
} from "../../core/device/pushClient.ts";
import { sleep } from "../../core/values/sleep.ts";

interface WebPushClient {
  login(externalId: string): Promise<void>;
  logout(): Promise<void>;
  Notifications: { permission: boolean; requestPermission(): Promise<unknown> };
  User: {
    onesignalId?: string | null;
    PushSubscription: { id?: string | null; optIn(): Promise<void>; optOut(): Promise<void> };
  };
}

type Id = string | null | undefined;

export interface PushDevice {
  getUserId(): Promise<Id>;
  /** Only the phone shell announces the id. Returns what ends the listening. */
  onUserId?(listener: (id: Id) => void): () => void;
  getSubscriptionId(): Promise<Id>;
  hasPermission(): Promise<boolean>;
  requestPermission(): Promise<boolean>;
  optIn(): unknown;
  optOut(): unknown;
  login(externalId: string): unknown;
  logout(): unknown;
}

/** The web client learns its subscription a moment after it has started. */
const SECOND_LOOK_MS = 2000;

/** Undefined where there is no push client, or it did not start. */
export async function openPushDevice(): Promise<PushDevice | undefined> {
  if (!(await ensureOneSignalReady())) return undefined;
  return isNativeRuntime() ? inShell(getOneSignal()) : onWeb(Reflect.get(globalThis, "OneSignal"));
}

const inShell = (client: NativePushClient): PushDevice => ({
  getUserId: () => client.User.getOnesignalId(),
  onUserId(listener) {
    const onChange = ({ current }: PushUserChange) => listener(current?.onesignalId);
    client.User.addEventListener("change", onChange);
    return () => client.User.removeEventListener("change", onChange);
  },
  getSubscriptionId: () => client.User.pushSubscription.getIdAsync(),
  hasPermission: () => client.Notifications.getPermissionAsync(),
  // Whoever refused before is led to the system's settings.
  requestPermission: () => client.Notifications.requestPermission(true),
  optIn: () => client.User.pushSubscription.optIn(),
  optOut: () => client.User.pushSubscription.optOut(),
  login: (externalId) => client.login(externalId),
  logout: () => client.logout(),
});

const onWeb = (client: WebPushClient): PushDevice => ({
  getUserId: async () => client.User?.onesignalId,
  async getSubscriptionId() {
    if (!client.User?.PushSubscription.id) await sleep(SECOND_LOOK_MS);
    return client.User?.PushSubscription.id;
  },
  hasPermission: async () => client.Notifications.permission,
  async requestPermission() {
    await client.Notifications.requestPermission();
    return client.Notifications.permission;
  },
  optIn: () => client.User.PushSubscription.optIn(),
  optOut: () => client.User.PushSubscription.optOut(),
  login: (externalId) => client.login(externalId),
  logout: () => client.logout(),
});
