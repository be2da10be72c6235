/**
 * Rates the connection by looking up the browser's effective type in a table, unless the person
 * saves data, which makes it slow at once.
 */
type NetworkQuality = "slow" | "fast" | "unknown";

interface ConnectionInformation {
  saveData?: boolean;
  effectiveType?: string;
}

/**
 * Types that are not listed come out as "unknown".
 */
const QUALITIES: Record<string, NetworkQuality> = {
  "slow-2g": "slow",
  "2g": "slow",
  "3g": "fast",
  "4g": "fast",
};

/** Not every browser tells. Who saves data counts as slow. */
export async function getNetworkQuality(): Promise<NetworkQuality> {
  const { connection } = navigator as { connection?: ConnectionInformation };
  return connection?.saveData ? "slow" : (QUALITIES[connection?.effectiveType ?? ""] ?? "unknown");
}
