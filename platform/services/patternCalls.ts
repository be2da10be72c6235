import { randomUUID } from "node:crypto";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { RewardProgram } from "../../contracts/records/RewardProgram.ts";
import type { PatternCalls } from "../../contracts/services/PatternCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore, Shelf } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { requireLevel, requireMember } from "./rights.ts";

const { EDIT, DELETE } = PERMISSION_LEVEL;

export const rewardProgramsOf = (store: RecordStore) => store.shelf<RewardProgram>("rewardPrograms");

export const patternCalls: ServiceHandlers<PatternCalls> = {
  "/b/{businessId}/commission/patterns": {
    post({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      return { result: shelfOf(store, "commissionPatterns").list(businessId) };
    },
    put({ params: { businessId }, body, caller, store }) {
      requireLevel(requireMember(caller, businessId), "catalogues", EDIT);
      const patternId = idFor(body.patternId);
      return keep(shelfOf(store, "commissionPatterns"), businessId, patternId, {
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
      return keep(rewardProgramsOf(store), businessId, programId, { ...body, businessId, programId });
    },
    delete({ params: { businessId }, body, caller, store }) {
      requireLevel(requireMember(caller, businessId), "catalogues", DELETE);
      rewardProgramsOf(store).remove(businessId, body.programId);
    },
  },
};

const idFor = (sent: string | undefined) => (!sent || sent === "create" ? randomUUID() : sent);

/** A new record goes to the end of the list, and an edited one keeps its place. */
function keep<Stored>(shelf: Shelf<Stored>, businessId: string, id: string, record: Stored): Stored {
  if (shelf.get(businessId, id)) return shelf.put(businessId, id, record);
  const [last] = shelf.listPlaced(businessId, { newestFirst: true, limit: 1 });
  return shelf.put(businessId, id, record, (last?.key.at ?? 0) + 1);
}
