import { useEffect, useState } from "react";
import { useNetworkStatus } from "./useNetworkStatus.ts";

/** A connection that has just come back may go again. */
const RECOVERY_DELAY = 2000; // milliseconds

export function useOfflineState(): boolean {
  const { isConnected } = useNetworkStatus();
  const [isOffline, setIsOffline] = useState(false);
  useEffect(() => {
    if (!isConnected) {
      setIsOffline(true);
      return;
    }
    const timer = setTimeout(() => setIsOffline(false), RECOVERY_DELAY);
    return () => clearTimeout(timer);
  }, [isConnected]);
  return isOffline;
}
