import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";

/** The ids are empty for somebody without a business or a branch. */
export function useBranchPlace() {
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  return { businessId, branchId, hasBranch: Boolean(businessId && branchId) };
}
