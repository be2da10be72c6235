// Each browser or phone installation is known by a random id, made once.
import { readLocalItem, saveLocalItem } from "../../core/storage/localItems.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";

const KEY = "zentrik-app-device-info";

export interface DeviceInfo {
  did: string;
  deviceType?: string | undefined;
  browserName?: string | undefined;
  osName?: string | undefined;
  mobileVendor?: string | undefined;
  osVersion?: string | undefined;
}

/** Stands in for the stored record where nothing can be stored. */
let made: DeviceInfo | undefined;

/** The id is there at once. The description follows it into storage when its parser has been fetched. */
export function getDeviceInfo(): DeviceInfo {
  const stored = readStored();
  if (stored) return stored;
  if (made) return made;
  const info = { did: createRandomId() };
  saveLocalItem(KEY, JSON.stringify(info));
  if (!readStored()) made = info;
  import("./DETECTED_DEVICE.ts").then(
    ({ DETECTED_DEVICE }) => {
      if (readStored()?.did === info.did) saveLocalItem(KEY, JSON.stringify({ ...info, ...DETECTED_DEVICE }));
    },
    () => {},
  );
  return info;
}

function readStored(): DeviceInfo | undefined {
  try {
    const stored = JSON.parse(readLocalItem(KEY) ?? "null");
    return typeof stored?.did === "string" && stored.did ? stored : undefined;
  } catch {
    return undefined;
  }
}
