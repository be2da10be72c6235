import { useCallback } from "react";
import type { Branch } from "../../../contracts/records/Branch.ts";
import { useAppContext, useAppStore } from "./AppContext.ts";

/**
 * Tells at which branch a payment or a booking was made, which need not be the one that the member is working in.
 * A record that names none counts as the current branch's.
 */
export function useBranchOf() {
  const { branches } = useAppContext();
  const current = useAppStore((state) => state.currBranch);
  return useCallback(
    (record: { branchId?: string | undefined } | null | undefined): Branch | null | undefined =>
      record?.branchId && record.branchId !== current?.branchId
        ? branches?.find(({ branchId }) => branchId === record.branchId)
        : current,
    [branches, current],
  );
}
