// Starts the push client: the phone shell's own, or the one that the index page loads.
import { logger } from "../logging/logger.ts";
import { sleep } from "../values/sleep.ts";
import { getPlatform, isNativeRuntime } from "./phoneShell.ts";
import { resolvePushAppId } from "./resolvePushAppId.ts";

type PushListener = (event: Event) => void;

export interface PushUserChange {
  current?: { onesignalId?: string };
}

/** What the dashboard uses of the phone shell's push client. */
export interface NativePushClient {
  initialize(appId: string): void;
  login(externalId: string): void;
  logout(): void;
  User: {
    getOnesignalId(): Promise<string | null>;
    addEventListener(type: "change", listener: (change: PushUserChange) => void): void;
    removeEventListener(type: "change", listener: (change: PushUserChange) => void): void;
    pushSubscription: { getIdAsync(): Promise<string | null>; optIn(): void; optOut(): void };
  };
  Notifications: {
    getPermissionAsync(): Promise<boolean>;
    requestPermission(fallbackToSettings: boolean): Promise<boolean>;
    addEventListener(type: "foregroundWillDisplay", listener: PushListener): void;
    removeEventListener(type: "foregroundWillDisplay", listener: PushListener): void;
  };
}

/** How often the page looks for the web client, and when it gives up; in milliseconds. */
const LOOK_INTERVAL = 100;
const LOOK_TIMEOUT = 10_000;

let started: Promise<boolean> | undefined;

/** Whether push messages can arrive. One start serves the whole run, and one that failed is not repeated. */
export function initOneSignal(): Promise<boolean> {
  started ??= startClient();
  return started;
}

/** For whoever needs the client later than the start of the program. */
export const ensureOneSignalReady = initOneSignal;

/** The phone shell's push client, which the shell puts on the page. */
export function getOneSignal(): NativePushClient {
  const client = (globalThis as { plugins?: { OneSignal?: NativePushClient } }).plugins?.OneSignal;
  if (client === undefined) throw new Error("The phone shell has no push client");
  return client;
}

async function startClient(): Promise<boolean> {
  const appId = resolvePushAppId();
  if (!appId) return false;
  const isNative = isNativeRuntime();
  logger.debug("[OneSignal] initOneSignal called", { isNative, platform: getPlatform() });
  try {
    if (isNative) getOneSignal().initialize(appId);
    else await waitForWebClient();
    logger.debug("[OneSignal] SDK ready", { appId });
    return true;
  } catch (failure) {
    logger.error(`[OneSignal] ${isNative ? "Native SDK initialization" : "Initialization"} failed`, failure);
    return false;
  }
}

async function waitForWebClient(): Promise<void> {
  const end = Date.now() + LOOK_TIMEOUT;
  while (!("OneSignal" in globalThis)) {
    if (Date.now() > end) throw new Error("OneSignal SDK load timeout");
    await sleep(LOOK_INTERVAL);
  }
}
