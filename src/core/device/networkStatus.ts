// Whether this device has a network, and of what kind.
import { isNativeRuntime } from "./phoneShell.ts";
import { callShell, listenToShell } from "./shellPlugins.ts";

export interface NetworkStatus {
  connected: boolean;
  connectionType: string;
}

/**
 * A promise in both cases, so callers need not know whether the shell or the browser answered.
 */
export const readNetworkStatus = async (): Promise<NetworkStatus> =>
  isNativeRuntime() ? callShell<NetworkStatus>("Network", "getStatus") : readBrowser();

/** Returns what ends the watching. */
export function watchNetworkStatus(onChange: (status: NetworkStatus) => void): () => void {
  if (isNativeRuntime()) return listenToShell("Network", "networkStatusChange", onChange);
  // The browser's events do not carry a status, so each one prompts a fresh reading. Removal needs
  // this same function again.
  const tell = () => onChange(readBrowser());
  const events = ["online", "offline"];
  for (const event of events) window.addEventListener(event, tell);
  return () => {
    for (const event of events) window.removeEventListener(event, tell);
  };
}

function readBrowser(): NetworkStatus {
  const { connection } = navigator as { connection?: { type?: string } };
  // A browser that does not report onLine counts as connected; one without a connection type gives
  // "unknown".
  return { connected: navigator.onLine !== false, connectionType: connection?.type ?? "unknown" };
}
