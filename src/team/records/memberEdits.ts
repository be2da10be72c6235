// What the forms of a member have in common when they save.

import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Member, MemberBranch } from "../../../contracts/records/Member.ts";

/** For a form that holds the picked file as `profileImage`. */
export const PROFILE_PICTURE = {
  profileImage: { purpose: "ProfilePic", addressField: "profileImageUrl" },
} as const;

/** Each row carries the name of the branch that it is for now, and a row without a branch says nothing. */
export function withBranchNames<Fields extends Partial<Member>>(
  fields: Fields,
  branches: readonly Branch[] | null | undefined,
): Fields {
  if (!fields.branches) return fields;
  const name = (row: MemberBranch) => ({
    ...row,
    branchName: branches?.find(({ branchId }) => branchId === row.branchId)?.name ?? row.branchName,
  });
  return { ...fields, branches: fields.branches.filter(({ branchId }) => branchId).map(name) };
}
