import { findInsideAddress } from "../../core/addresses/findInsideAddress.ts";

export interface LinkTarget {
  address: string;
  /** It is a page of the dashboard. */
  isInside: boolean;
}

/** Where a link leads that a service has written: to a page of the dashboard, to a web page, or nowhere. */
export function readLink(link: string | undefined): LinkTarget | undefined {
  const url = link ? parse(link) : undefined;
  if (url === undefined) return undefined;
  const inside = findInsideAddress(url);
  if (inside !== undefined) return { address: inside, isInside: true };
  return ["http:", "https:"].includes(url.protocol) ? { address: url.href, isInside: false } : undefined;
}

function parse(link: string): URL | undefined {
  try {
    return new URL(link, new URL("/", location.href));
  } catch {
    return undefined;
  }
}
