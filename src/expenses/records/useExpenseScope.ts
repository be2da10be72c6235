import type { BranchScope } from "../../../contracts/services/ExpenseCalls.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";

/** Unlike the keys of other branch documents, this one has no separator. */
export const toBranchScope = (businessId: string, branchId = ""): BranchScope => ({
  businessId,
  businessBranchId: businessId + branchId,
});

/** Whose expenses are meant: those of the current branch, unless a record names its own. */
export function useExpenseScope(ownBranchId?: string) {
  const businessId = useAppContext().business?.businessId ?? "";
  const currentBranchId = useAppStore((state) => state.currBranch?.branchId);
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.EXPENSES });
  const branchId = ownBranchId || currentBranchId;
  return {
    businessId,
    branchId,
    scope: toBranchScope(businessId, branchId),
    mayRead: businessId !== "" && canView,
  };
}
