// The newest version of the phone app, as its two stores tell it; null where they do not.
import type { AppVersionConfig } from "../../../contracts/appVersionConfig.ts";
import { SETTINGS } from "../configuration/settings.ts";
import { logger } from "../logging/logger.ts";

const LOOKUP_SERVICE = "https://itunes.apple.com/lookup";

interface LookupAnswer {
  results?: { version?: string }[];
}

export async function fetchIosStoreVersion(): Promise<string | null> {
  try {
    const query = new URLSearchParams({ bundleId: SETTINGS.appBundleId, country: "my" });
    const answer = await fetchFresh<LookupAnswer>(`${LOOKUP_SERVICE}?${query}`);
    return answer?.results?.[0]?.version ?? null;
  } catch (failure) {
    logger.error("Failed to fetch iOS store version:", failure);
    return null;
  }
}

/** That store has no lookup service, so a file of the deployment tells it. */
export async function fetchAndroidVersionConfig(): Promise<string | null> {
  try {
    const config = await fetchFresh<AppVersionConfig>(SETTINGS.appVersionConfig);
    return config?.android?.currentVersion ?? null;
  } catch (failure) {
    logger.debug("Android version config not available", failure);
    return null;
  }
}

async function fetchFresh<Answer>(address: string): Promise<Answer | null> {
  const response = await fetch(address, { cache: "no-store" });
  return response.ok ? response.json() : null;
}
