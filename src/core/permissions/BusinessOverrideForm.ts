// With a token of theirs the maker's staff act inside a business, as its administrator or as one of its members.
import type { OverrideToken } from "../../../contracts/records/OverrideToken.ts";

export interface BusinessOverrideForm {
  /** As typed. It is a key to the business, so it is sent and then forgotten. */
  overwriteToken: string;
  /** Unix seconds; 0 before a token was accepted. */
  overwriteTokenExpiry: number;
  isMerchantOverwritting: boolean;
  overwritingMerchantId: string | null;
  overwritingPerspective: "org-admin" | "user";
  /** Whose view is taken with the perspective "user". */
  overwritingMemberId?: string;
}

export const createDefaultOverrideForm = (): BusinessOverrideForm => ({
  overwriteToken: "",
  overwriteTokenExpiry: 0,
  isMerchantOverwritting: false,
  overwritingMerchantId: null,
  overwritingPerspective: "org-admin",
});

/** The business that is entered, until the token expires. */
export function findEnteredBusiness(form: BusinessOverrideForm | null, now: number): string | null {
  const isActive = form?.isMerchantOverwritting && form.overwriteTokenExpiry > now;
  return (isActive && form.overwritingMerchantId) || null;
}

/** Throws on a text that is no token. */
export function decodeOverrideToken(text: string): Partial<OverrideToken> {
  const bytes = Uint8Array.from(atob(text.trim()), (character) => character.charCodeAt(0));
  return Object(JSON.parse(new TextDecoder().decode(bytes)));
}
