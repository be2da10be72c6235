import type { Address } from "../../../contracts/records/Address.ts";

/** The lines of an address, to be pasted elsewhere. */
export function writeAddress({ address1, address2, postalCode, city, province, country }: Address): string {
  const place = [postalCode, city].filter(Boolean).join(" ");
  return [address1, address2, place, province, country].filter(Boolean).join("\n");
}

/** Reads an address that was copied as a whole. One line alone is no address. */
export function parseAddress(text: string): Address | undefined {
  const lines = text
    .split("\n")
    .map((line) => line.trim())
    .filter(Boolean);
  const [address1, second, third, province, country] = lines;
  if (lines.length < 2) return undefined;
  if (lines.length === 2) return { address1, city: second };
  if (lines.length === 3) return { address1, address2: second, city: third };
  if (lines.length === 4) return { address1, address2: second, city: third, province };
  const [, postalCode, city = third] = /^(\d{4,10})\s+(.+)$/.exec(third ?? "") ?? [];
  return { address1, address2: second, ...(postalCode && { postalCode }), city, province, country };
}
