import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { SessionRecord } from "../../../../contracts/services/AccountService.ts";
import type { EvaluatedPermission } from "../../permissions/EvaluatedPermission.ts";
import { getAccessibleBranches } from "./getAccessibleBranches.ts";

/** The branch from before where the person may still work there, else the first one that is open to them. */
export function chooseBranch(
  { user, business, branches }: SessionRecord,
  branchId: string | undefined,
  { isZentrikAdmin, isOrgAdmin }: EvaluatedPermission,
): Branch | null {
  if (!business || !branches) return null;
  const accessible = user
    ? getAccessibleBranches({
        allBranches: branches,
        userId: user.userId,
        business,
        isZentrikAdmin,
        isOrgAdmin,
        currUser: user,
      })
    : branches;
  return accessible.find((branch) => branch.branchId === branchId) ?? accessible[0] ?? null;
}
