import type { Address } from "../../../contracts/records/Address.ts";

const PARTS = ["address1", "address2", "city", "province", "postalCode", "country"] as const;

/** An address as one line of text. */
export const formatAddressLine = (address: Address | null | undefined): string =>
  PARTS.flatMap((part) => address?.[part] || []).join(", ");
