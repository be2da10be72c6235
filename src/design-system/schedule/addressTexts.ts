import type { Address } from "../../../contracts/records/Address.ts";

/** A postcode and its city. */
const PLACE = /^(\d{4,10})\s+(.+)$/;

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
  // Without a second line of the street, the place moves up. Four digits there may well be a house number.
  const place = lines.length < 5 && !PLACE.test(third ?? "") && /^(\d{5,10})\s+(.+)$/.exec(second ?? "");
  if (place) {
    const [, , province, country] = lines;
    return {
      address1,
      address2: "",
      postalCode: place[1],
      city: place[2],
      ...(province && { province }),
      ...(country && { country }),
    };
  }
  if (lines.length === 2) return { address1, city: second };
  if (lines.length === 3) return { address1, address2: second, city: third };
  if (lines.length === 4) return { address1, address2: second, city: third, province };
  const [, postalCode, city = third] = PLACE.exec(third ?? "") ?? [];
  return { address1, address2: second, ...(postalCode && { postalCode }), city, province, country };
}
