import { readLocalItem } from "../storage/localItems.ts";

/** Local storage keeps "true" or "false" here; without an entry the sound is on. */
export const NOTIFICATION_SOUND_KEY = "enableNotificationSound";

export const isNotificationSoundEnabled = (): boolean =>
  (readLocalItem(NOTIFICATION_SOUND_KEY) ?? "true") === "true";

/** A browser may refuse to play before the person has touched the page; the message itself is shown all the same. */
export function playNotificationSound(enabled: boolean): void {
  if (!enabled) return;
  try {
    const player = new Audio("/sounds/default-notification.mp3");
    player.volume = 0.3;
    player.play().catch(() => {});
  } catch {
    // No sound on this device.
  }
}
