import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { Business } from "../../../../contracts/records/Business.ts";
import type { Member } from "../../../../contracts/records/Member.ts";

interface BranchQuestion {
  allBranches: Branch[] | null | undefined;
  userId: string | undefined;
  business: Business | null | undefined;
  isZentrikAdmin: boolean;
  isOrgAdmin: boolean;
  currUser: Member | null | undefined;
}

/** The branches that the person may work in: administrators in all of them, others in the order of their record. */
export function getAccessibleBranches({
  allBranches,
  userId,
  business,
  isZentrikAdmin,
  isOrgAdmin,
  currUser,
}: BranchQuestion): Branch[] {
  const branches = allBranches ?? [];
  const isListed = userId !== undefined && business?.admins?.some((admin) => admin.userId === userId);
  if (isZentrikAdmin || isOrgAdmin || isListed) return branches;
  return (currUser?.branches ?? []).flatMap(
    ({ branchId }) => branches.find((branch) => branch.branchId === branchId) ?? [],
  );
}
