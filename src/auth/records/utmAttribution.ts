// Which campaign brought a visitor. People take days to decide, so this device remembers it.
import { mayBeSignedIn } from "../../core/auth/mayBeSignedIn.ts";
import { readLocalItem, saveLocalItem } from "../../core/storage/localItems.ts";
import { CAMPAIGN_ATTRIBUTION_KEY, isAttributionExpired } from "./campaignAttribution.ts";

interface UtmAttributionRecord {
  /** By their names in the address, such as "utm_source". */
  utmParameters: Record<string, string>;
  /** Milliseconds since 1970. */
  timestamp: number;
  landingUrl: string;
  userAgent: string;
}

/** Reads the address with which a visit begins. Signed-in people are not brought by a campaign any more. */
export function storeUTMParameters({ search, href }: Location): void {
  const parameters = [...new URLSearchParams(search)].filter(
    ([name, value]) => name.startsWith("utm_") && value !== "",
  );
  if (parameters.length === 0 || mayBeSignedIn()) return;
  const record: UtmAttributionRecord = {
    utmParameters: Object.fromEntries(parameters),
    timestamp: Date.now(),
    landingUrl: href,
    userAgent: navigator.userAgent,
  };
  saveLocalItem(CAMPAIGN_ATTRIBUTION_KEY, JSON.stringify(record));
}

/** Empty without a campaign; one that is too old is forgotten. */
export function getUTMParametersForBackend(): Record<string, string> {
  const { utmParameters, timestamp } = readRecord();
  if (!utmParameters || !timestamp) return {};
  if (!isAttributionExpired(timestamp)) return utmParameters;
  saveLocalItem(CAMPAIGN_ATTRIBUTION_KEY, "null");
  return {};
}

function readRecord(): Partial<UtmAttributionRecord> {
  try {
    return Object(JSON.parse(readLocalItem(CAMPAIGN_ATTRIBUTION_KEY) ?? "null"));
  } catch {
    return {};
  }
}
