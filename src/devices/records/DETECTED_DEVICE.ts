/*
 * Parses the browser's user agent once, on import, into one flat device description.
 */
import Bowser from "bowser";

const { browser, os, platform } = Bowser.parse(navigator.userAgent || "unknown");

export const DETECTED_DEVICE = {
  deviceType: platform.type,
  browserName: browser.name,
  osName: os.name,
  mobileVendor: platform.vendor,
  osVersion: os.version,
};
