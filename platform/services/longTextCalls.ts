/*
 * Keeps one text per business and purpose, with the business as the shelf's scope and the purpose
 * as the id. Both handlers check the caller's rights first, then have readPurpose turn the path's
 * text into a known value, and only then touch the shelf.
 */
import { LONG_TEXT_PURPOSE, type LongText } from "../../contracts/records/LongText.ts";
import type { LongTextCalls } from "../../contracts/services/LongTextCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { requireMember, requireOrgAdmin } from "./rights.ts";

export const longTextsOf = (store: RecordStore) => store.shelf<LongText>("longTexts");

export const longTextCalls: ServiceHandlers<LongTextCalls> = {
  "/business/{businessId}/long-text/{purpose}": {
    get({ params: { businessId, purpose }, caller, store }) {
      requireMember(caller, businessId);
      const known = readPurpose(purpose);
      // A text that was never saved is answered as an empty one, not as an error.
      return longTextsOf(store).get(businessId, known) ?? { businessId, purpose: known, text: "" };
    },
    put({ params: { businessId, purpose }, body: { text }, caller, store }) {
      requireOrgAdmin(caller, businessId);
      const known = readPurpose(purpose);
      return longTextsOf(store).put(businessId, known, { businessId, purpose: known, text });
    },
  },
};

function readPurpose(text: string): LONG_TEXT_PURPOSE {
  // Compares with the enum's values, not with the names of its keys.
  const purpose = Object.values(LONG_TEXT_PURPOSE).find((known) => known === text);
  if (!purpose) throw new Refusal(404, "There is no such text");
  return purpose;
}
