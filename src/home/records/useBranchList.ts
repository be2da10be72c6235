import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import type { Reading } from "./Reading.ts";

/** For a list of the current branch. Only widgets that the member may see ask for it. */
export function useBranchList() {
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const hasBranch = Boolean(businessId && branchId);
  return {
    businessId,
    branchId,
    hasBranch,
    /** No widget waits for a list that nobody asks for. */
    settle: <Item>(reading: Reading<Item[]>): Reading<Item[]> =>
      hasBranch ? reading : { ...reading, data: [], readAt: nowInSeconds() },
  };
}
