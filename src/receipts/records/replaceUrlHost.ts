import { logger } from "../../core/logging/logger.ts";

/** Only the host name changes: scheme, port, path and query stay. */
export function replaceUrlHost({
  url,
  newDomain,
}: {
  url?: string | null;
  newDomain: string;
}): string | undefined {
  if (!url) return undefined;
  try {
    const address = new URL(url);
    address.hostname = new URL(newDomain).hostname;
    return address.href;
  } catch (failure) {
    logger.error("Invalid URL:", failure);
    return url;
  }
}
