// The tokens with which the maker's staff enter a business. Elsewhere their administration issues them; here
// GET /platform/override?businessId=… does.
import { randomUUID } from "node:crypto";
import type { OverrideToken } from "../contracts/records/OverrideToken.ts";
import type { RecordStore } from "./RecordStore.ts";

const LIFETIME = 8 * 60 * 60;

const shelf = (store: RecordStore) => store.shelf<OverrideToken>("overrideTokens");

/** The text that is typed into the dashboard. */
export function issueOverrideToken(store: RecordStore, businessId: string, now: number): string {
  const tokenId = randomUUID();
  const token: OverrideToken = { businessId, expiredAt: now + LIFETIME, tokenId };
  shelf(store).put("", tokenId, token);
  return btoa(JSON.stringify(token));
}

export function isOverrideTokenValid(store: RecordStore, token: OverrideToken, now: number): boolean {
  const issued = shelf(store).get("", String(token.tokenId));
  return (
    issued?.businessId === token.businessId && issued.expiredAt === token.expiredAt && token.expiredAt > now
  );
}
