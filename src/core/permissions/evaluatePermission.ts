import { INTERNAL_ROLE, MEMBER_ACCESS_LEVEL } from "../../../contracts/members.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import type { BusinessOverrideForm } from "./BusinessOverrideForm.ts";
import {
  DEFAULT_EVALUATED_PERMISSION,
  type EvaluatedPermission,
  FULL_PERMISSIONS,
} from "./EvaluatedPermission.ts";

const { admin } = MEMBER_ACCESS_LEVEL;

export function evaluatePermission(
  user: Member | null | undefined,
  branchId: string | undefined,
): EvaluatedPermission {
  if (!user) return DEFAULT_EVALUATED_PERMISSION;
  const isZentrikAdmin = isMakersStaff(user);
  const isOrgAdmin = isZentrikAdmin || user.orgAccessLevel === admin;
  const entry = user.branches?.find((branch) => branch.branchId === branchId);
  return {
    isZentrikAdmin,
    isOrgAdmin,
    isBranchAdmin: isOrgAdmin || entry?.accessLevel === admin,
    canViewCommissionValues: isOrgAdmin || user.permissions?.commissions?.view_comms_value === true,
    permissions: isOrgAdmin ? FULL_PERMISSIONS : (user.permissions ?? null),
  };
}

export const isMakersStaff = (user: Member | null | undefined): boolean =>
  Object.values(INTERNAL_ROLE).some((role) => role === user?._internalRole);

/** The maker's staff may look at a business with the eyes of one of its members. */
export function evaluateWithOverride(
  user: Member | null | undefined,
  branchId: string | undefined,
  override: BusinessOverrideForm | null,
  member: Member | null | undefined,
): EvaluatedPermission {
  const own = evaluatePermission(user, branchId);
  const takesView = own.isZentrikAdmin && override?.overwritingPerspective === "user";
  if (!takesView || !member || member.userId !== override.overwritingMemberId) return own;
  return { ...evaluatePermission(member, branchId), isZentrikAdmin: true };
}
