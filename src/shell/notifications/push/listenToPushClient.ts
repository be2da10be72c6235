// The push messages that arrive while the dashboard is open, from the phone shell's client or from the web's.
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import { getOneSignal } from "../../../core/device/pushClient.ts";
import { resolvePushAppId } from "../../../core/device/resolvePushAppId.ts";
import { logger } from "../../../core/logging/logger.ts";
import type { PushEvent } from "../../../core/notifications/extractNotificationContent.ts";

const ARRIVAL = "foregroundWillDisplay";

export type PushListener = (event: PushEvent & Partial<Pick<Event, "preventDefault">>) => void;

interface EventSource {
  addEventListener?(type: string, listener: PushListener): void;
  removeEventListener?(type: string, listener: PushListener): void;
  /** How earlier clients call the same two. */
  on?(type: string, listener: PushListener): void;
  off?(type: string, listener: PushListener): void;
}

/** Later versions of the web's client keep these calls in a part of their own. */
type WebClient = EventSource & { Notifications?: EventSource };

/** Returns what ends the listening. */
export function listenToPushClient(listener: PushListener): () => void {
  // Without a push service nothing arrives.
  if (!resolvePushAppId()) return () => {};
  return isNativeRuntime() ? listenInShell(listener) : listenOnWeb(listener);
}

function listenInShell(listener: PushListener) {
  try {
    const { Notifications } = getOneSignal();
    Notifications.addEventListener(ARRIVAL, listener);
    return () => Notifications.removeEventListener(ARRIVAL, listener);
  } catch (failure) {
    logger.error("[OneSignal] Failed to register listener", failure);
    return () => {};
  }
}

/** The client works off this queue once it has loaded, and at once from then on. */
function listenOnWeb(listener: PushListener) {
  const page = window as { OneSignalDeferred?: { push(step: (client: WebClient) => void): unknown } };
  if (!page.OneSignalDeferred) {
    logger.warn("[OneSignal] OneSignalDeferred not available");
    return () => {};
  }
  page.OneSignalDeferred.push((client) => {
    try {
      const source = findSource(client);
      if (source.addEventListener) source.addEventListener(ARRIVAL, listener);
      else if (source.on) source.on(ARRIVAL, listener);
      else logger.error("[OneSignal] No event listener method available");
    } catch (failure) {
      logger.error("[OneSignal] Failed to register listener", failure);
    }
  });
  return () => {
    page.OneSignalDeferred?.push((client) => {
      const source = findSource(client);
      if (source.removeEventListener) source.removeEventListener(ARRIVAL, listener);
      else source.off?.(ARRIVAL, listener);
    });
  };
}

const findSource = (client: WebClient): EventSource =>
  client.Notifications?.addEventListener ? client.Notifications : client;
