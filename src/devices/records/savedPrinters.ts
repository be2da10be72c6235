// The printers that were paired on this device. Storage holds the only copy, so that no screen and no other tab
// can write an old list over a newer one.
import { useMemo, useSyncExternalStore } from "react";
import type {
  BluetoothDeviceProfile,
  PrinterProfile,
  UsbDeviceProfile,
} from "../../core/device/PrinterProfile.ts";
import { readLocalItem, saveLocalItem } from "../../core/storage/localItems.ts";
import { getDeviceInfo } from "./deviceIdentity.ts";
import { resolvePrintSettings } from "./printerProfiles.ts";

/**
 * Both lists share these. The browser sends "storage" events only to other tabs, so changes made
 * in this one are announced here.
 */
const listeners = new Set<() => void>();

export const savedBluetoothPrinters = createSavedList<BluetoothDeviceProfile>("orvella-saved-devices-");
export const savedUsbPrinters = createSavedList<UsbDeviceProfile>("orvella-saved-usb-devices-");

function createSavedList<Profile extends PrinterProfile>(prefix: string) {
  const key = () => prefix + getDeviceInfo().did;
  const readText = () => readLocalItem(key());
  const read = () => parseList<Profile>(readText());
  return {
    read,
    // Reads the list anew right before writing, with no wait in between, so a change builds on
    // what is stored now and not on what a screen last showed.
    change(change: (saved: Profile[]) => Profile[]): void {
      saveLocalItem(key(), JSON.stringify(change(read())));
      for (const listener of listeners) listener();
    },
    /** With the defaults filled in. */
    useList(): Profile[] {
      // The snapshot is the raw text because strings compare by value. A freshly parsed array
      // would differ at each reading and make React render without end.
      const text = useSyncExternalStore(subscribe, readText);
      return useMemo(
        () => parseList<Profile>(text).map((one) => ({ ...one, ...resolvePrintSettings(one) })),
        [text],
      );
    },
  };
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  addEventListener("storage", listener);
  return () => {
    listeners.delete(listener);
    removeEventListener("storage", listener);
  };
}

/**
 * Missing text, broken JSON and anything but an array give an empty list. Entries without a string
 * id are left out.
 */
function parseList<Profile>(text: string | null): Profile[] {
  try {
    const list: unknown = JSON.parse(text ?? "[]");
    return Array.isArray(list) ? list.filter((profile) => typeof profile?.id === "string") : [];
  } catch {
    return [];
  }
}
