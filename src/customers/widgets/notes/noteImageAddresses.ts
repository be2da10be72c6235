// Where the pictures of notes lie. Smaller copies of them have addresses of their own, if they were made.
import { SETTINGS } from "../../../core/configuration/settings.ts";

const hostOf = (address: string) => (URL.canParse(address) ? new URL(address).host : "");

const DELIVERY_HOST = hostOf(SETTINGS.assetDelivery);
const STORAGE_HOST = hostOf(SETTINGS.assetStorage);

export const isAssetHostUrl = (address: string): boolean =>
  [DELIVERY_HOST, STORAGE_HOST].includes(hostOf(address));

/** Of a picture on one of these hosts. */
export function toThumbnailUrl(address: string): string {
  const url = new URL(address);
  if (url.host === DELIVERY_HOST) url.pathname = `/thumbnails${url.pathname}`;
  else url.host = hostOf(SETTINGS.assetThumbnailStorage);
  return url.href;
}

export async function urlExists(address: string): Promise<boolean> {
  try {
    return (await fetch(address, { method: "HEAD" })).ok;
  } catch {
    return false;
  }
}
