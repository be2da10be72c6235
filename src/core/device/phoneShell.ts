// The phone shell puts its bridge on the page before any script runs, so the web never loads the shell's library.

export type DevicePlatform = "ios" | "android" | "web";

interface ShellBridge {
  isNativePlatform?: () => boolean;
  getPlatform?: () => string;
}

/** Whether the dashboard runs inside the phone shell, asked afresh on every call. */
export const isNativeRuntime = () => readBridge()?.isNativePlatform?.() ?? false;

export function getPlatform(): DevicePlatform {
  const platform = readBridge()?.getPlatform?.();
  return platform === "ios" || platform === "android" ? platform : "web";
}

function readBridge(): ShellBridge | undefined {
  return (globalThis as { Capacitor?: ShellBridge }).Capacitor;
}
