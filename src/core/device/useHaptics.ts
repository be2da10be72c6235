import { isNativeRuntime } from "./phoneShell.ts";
import { callShell } from "./shellPlugins.ts";

/** Nobody needs to hear of a phone that cannot vibrate. */
const play = (method: string, options?: object) => (): void => {
  if (isNativeRuntime()) callShell("Haptics", method, options).catch(() => {});
};

const HAPTICS = {
  light: play("impact", { style: "LIGHT" }),
  medium: play("impact", { style: "MEDIUM" }),
  heavy: play("impact", { style: "HEAVY" }),
  success: play("notification", { type: "SUCCESS" }),
  warning: play("notification", { type: "WARNING" }),
  error: play("notification", { type: "ERROR" }),
  selectionChanged: play("selectionChanged"),
};

/** Each does nothing outside the phone shell. */
export const useHaptics = () => HAPTICS;
