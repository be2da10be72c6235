import type { RewardProgram } from "../../../contracts/records/RewardProgram.ts";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { toRulesOption } from "./catalogueOptions.ts";
import { callDeleteRewardProgram, callListRewardPrograms, callPutRewardProgram } from "./patternCalls.ts";
import { useCatalogueList } from "./useCatalogueList.ts";

export const PROGRAM_LIST: HeldList<RewardProgram> = {
  name: "reward program",
  idField: "programId",
  // Every branch has the same ones. With a copy for each, a change of branch would bring back an old one.
  key: (businessId, branchId) => QUERY_KEYS.rewardPrograms.list(businessId, branchId && "ALL"),
  isOfBranch: true,
  // The till takes the first programme, so an edited one has to keep its place.
  putsLast: "new",
  list: callListRewardPrograms,
  put: callPutRewardProgram,
  remove: callDeleteRewardProgram,
};

const toOption = (program: RewardProgram) => toRulesOption(program, program.programId);

export function useRewardPrograms() {
  const list = useCatalogueList(PROGRAM_LIST, { filter: "none" }, toOption);
  return {
    rewardPrograms: list.items,
    ...list.reading,
    rewardProgramOptions: list.getOptions(),
    getRewardProgramById: list.getById,
    updateSingleRewardProgram: list.save,
    deleteRewardProgram: list.remove,
  };
}
