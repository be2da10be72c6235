/*
 * Keeps a component informed of the device's connection: one initial read and a lasting
 * subscription both write the same state, and the Wi-Fi and cellular flags are derived from it.
 */
import { useEffect, useState } from "react";
import {
  type NetworkStatus,
  readNetworkStatus,
  watchNetworkStatus,
} from "../../core/device/networkStatus.ts";
import { logger } from "../../core/logging/logger.ts";

export function useNetworkStatus() {
  // Connected is assumed until the first answer, so start-up does not count as an outage.
  const [{ connected, connectionType }, setStatus] = useState<NetworkStatus>({
    connected: true,
    connectionType: "unknown",
  });
  useEffect(() => {
    readNetworkStatus().then(setStatus, (failure) =>
      logger.error("[Network] Failed to get initial status", failure),
    );
    return watchNetworkStatus(setStatus);
  }, []);
  return {
    isConnected: connected,
    connectionType,
    isWifi: connectionType === "wifi",
    isCellular: connectionType === "cellular",
  };
}
