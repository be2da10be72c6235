import { loadScript } from "./loadScript.ts";

interface PixelQueue {
  (...command: string[]): void;
  /** Set by the pixel's own script once it is there. */
  callMethod?: (...command: string[]) => void;
  queue: string[][];
  push: PixelQueue;
  loaded: boolean;
  version: string;
}

/** Counts a page view for the given advertising account. */
export function loadAdvertisingPixel(account: string | undefined): void {
  const page = window as { fbq?: PixelQueue; _fbq?: PixelQueue };
  if (!account || page.fbq !== undefined) return;
  const pixel = ((...command: string[]) => {
    if (pixel.callMethod) pixel.callMethod(...command);
    else pixel.queue.push(command);
  }) as PixelQueue;
  Object.assign(pixel, { queue: [], push: pixel, loaded: true, version: "2.0" });
  page.fbq = pixel;
  page._fbq = pixel;
  loadScript("https://connect.facebook.net/en_US/fbevents.js");
  pixel("init", account);
  pixel("track", "PageView");
}
