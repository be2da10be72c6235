import type { CommissionPattern } from "../records/CommissionPattern.ts";
import type { RewardProgram } from "../records/RewardProgram.ts";

/** Commission patterns and reward programmes, on the catalogue service. A new one has the id "create". */
export interface PatternCalls {
  "/b/{businessId}/commission/patterns": {
    post: { body: { businessId: string }; answer: { result: CommissionPattern[] } };
    put: { body: CommissionPattern; answer: CommissionPattern };
  };
  "/b/{businessId}/commission/patterns/{patternId}": { delete: object };
  "/b/{businessId}/rewardprograms": {
    /** Oldest first: the till starts with the first one. */
    post: { body: { businessId: string }; answer: { result: RewardProgram[] } };
    put: { body: RewardProgram; answer: RewardProgram };
    delete: { body: { programId: string } };
  };
}
