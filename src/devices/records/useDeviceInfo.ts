/*
 * Merges the detected device with the device info and adds a view chosen by screen size.
 */
import { useState } from "react";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { DETECTED_DEVICE } from "./DETECTED_DEVICE.ts";
import { type DeviceInfo, getDeviceInfo } from "./deviceIdentity.ts";

export function useDeviceInfo(): DeviceInfo & { view: "mobile" | "tablet" | "laptop" } {
  // Read once per mounted component; later renders keep the same info.
  const [info] = useState(getDeviceInfo);
  const { isSmallScreen, isMediumScreen } = useTessaroScreenBreakpoint();
  const widerView = isMediumScreen ? "tablet" : "laptop";
  return { ...DETECTED_DEVICE, ...info, view: isSmallScreen ? "mobile" : widerView };
}
