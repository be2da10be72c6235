import { useState } from "react";
import type { Branch } from "../../../contracts/records/Branch.ts";
import { createSingleWrite, settleWrite } from "../../core/services/lostAnswers.ts";
import { type Changes, saveChanges } from "../../core/services/recordChanges.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { callGetBranch, callGetBranches } from "../../core/session/calls/branchCalls.ts";

interface NewBranch {
  branch: Branch;
  /** The branches that were there before, by which the new one is told from a namesake. */
  knownIds: string[];
}

/** Creates, changes and deletes branches. The session's list of them follows. */
export function useBranchWrites() {
  const { business, branches, updateBranch, removeBranch, refreshInitial } = useAppContext();
  const businessId = business?.businessId ?? "";

  const [createOnce] = useState(() =>
    createSingleWrite<NewBranch, Branch>({
      send: ({ branch }, done) => updateBranch({ ...branch, branchId: done?.branchId ?? "create" }),
      async findDone({ branch, knownIds }) {
        const made = (await callGetBranches({ businessId })).find(
          ({ branchId, name }) => name === branch.name && !knownIds.includes(branchId),
        );
        // Its page opens next, and looks for it in the session.
        if (made) await refreshInitial();
        return made;
      },
      isRetry: () => true,
    }),
  );

  async function findGone(branchId: string) {
    const left = await callGetBranches({ businessId });
    return left.some((branch) => branch.branchId === branchId) ? undefined : true;
  }

  return {
    createBranch: (branch: Branch) =>
      createOnce({ branch, knownIds: branches?.map(({ branchId }) => branchId) ?? [] }),

    /** Lays the edited fields over the branch as it is stored then. */
    changeBranch: (branchId: string, changes: Changes<Branch>) =>
      saveChanges<Branch>({
        read: () => callGetBranch({ businessId, branchId }),
        write: updateBranch,
        changes,
      }),

    async deleteBranch(branchId: string): Promise<void> {
      try {
        await settleWrite<unknown>(
          () => removeBranch(branchId),
          () => findGone(branchId),
        );
      } catch (failure) {
        if (!isNotFound(failure)) throw failure;
        await refreshInitial();
      }
    },
  };
}
