/*
 * Lists, saves and deletes commission patterns and reward programmes. Any member of the business
 * may read them, while changes need a level for the catalogue: EDIT to save and DELETE to remove.
 * A save settles the id first and then puts the whole record on its shelf.
 */
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { RewardProgram } from "../../contracts/records/RewardProgram.ts";
import type { PatternCalls } from "../../contracts/services/PatternCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { idFor, putInPlace } from "./catalogueShelves.ts";
import { requireLevel, requireMember } from "./rights.ts";

const { EDIT, DELETE } = PERMISSION_LEVEL;

export const rewardProgramsOf = (store: RecordStore) => store.shelf<RewardProgram>("rewardPrograms");

export const patternCalls: ServiceHandlers<PatternCalls> = {
  "/b/{businessId}/commission/patterns": {
    post({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      // The whole list is returned at once, without pages.
      return { result: shelfOf(store, "commissionPatterns").list(businessId) };
    },
    put({ params: { businessId }, body, caller, store }) {
      // The membership check comes first because it yields the member whose level is then
      // compared.
      requireLevel(requireMember(caller, businessId), "catalogues", EDIT);
      // Settled once and used both as the shelf's key and in the record, so the two cannot differ.
      const patternId = idFor(body.patternId);
      // The ids follow the body's fields and override them, so a record cannot claim another
      // business.
      return putInPlace(shelfOf(store, "commissionPatterns"), businessId, patternId, {
        ...body,
        businessId,
        patternId,
      });
    },
  },
  "/b/{businessId}/commission/patterns/{patternId}": {
    delete({ params: { businessId, patternId }, caller, store }) {
      requireLevel(requireMember(caller, businessId), "catalogues", DELETE);
      shelfOf(store, "commissionPatterns").remove(businessId, patternId);
    },
  },
  "/b/{businessId}/rewardprograms": {
    post({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      return { result: rewardProgramsOf(store).list(businessId) };
    },
    put({ params: { businessId }, body, caller, store }) {
      requireLevel(requireMember(caller, businessId), "catalogues", EDIT);
      const programId = idFor(body.programId);
      // The body is stored as a whole: a field that it leaves out is not filled in from the
      // earlier record here.
      return putInPlace(rewardProgramsOf(store), businessId, programId, { ...body, businessId, programId });
    },
    // This path has no id of a programme, so the deletion takes it from the body, unlike that of a
    // pattern.
    delete({ params: { businessId }, body, caller, store }) {
      requireLevel(requireMember(caller, businessId), "catalogues", DELETE);
      rewardProgramsOf(store).remove(businessId, body.programId);
    },
  },
};
