/*
 * Turns a member and the branch in view into the one EvaluatedPermission that page and data checks
 * read. The override variant evaluates the user first and, for staff who chose a member's view,
 * evaluates that member the same way.
 */
import type { Member } from "../../../contracts/records/Member.ts";
import { isAdmin, isMakersStaff } from "../../../rules/administrators.ts";
import type { BusinessOverrideForm } from "./BusinessOverrideForm.ts";
import {
  DEFAULT_EVALUATED_PERMISSION,
  type EvaluatedPermission,
  FULL_PERMISSIONS,
} from "./EvaluatedPermission.ts";

export function evaluatePermission(
  user: Member | null | undefined,
  branchId: string | undefined,
): EvaluatedPermission {
  if (!user) return DEFAULT_EVALUATED_PERMISSION;
  // Asked without a branch, so administering a single branch does not count here and such a member
  // keeps the rights stored for them.
  const isOrgAdmin = isAdmin(user);
  return {
    isZentrikAdmin: isMakersStaff(user),
    isOrgAdmin,
    isBranchAdmin: isAdmin(user, branchId),
    canViewCommissionValues: isOrgAdmin || user.permissions?.commissions?.view_comms_value === true,
    permissions: isOrgAdmin ? FULL_PERMISSIONS : (user.permissions ?? null),
  };
}

/** The maker's staff may look at a business with the eyes of one of its members. */
export function evaluateWithOverride(
  user: Member | null | undefined,
  branchId: string | undefined,
  override: BusinessOverrideForm | null,
  member: Member | null | undefined,
): EvaluatedPermission {
  const own = evaluatePermission(user, branchId);
  const takesView = own.isZentrikAdmin && override?.overwritingPerspective === "user";
  // A member who is missing, or whose id is not the chosen one, leaves the user's own rights in
  // force.
  if (!takesView || !member || member.userId !== override.overwritingMemberId) return own;
  // The flag is set again because an ordinary member's evaluation gives false, though the person
  // looking is still staff.
  return { ...evaluatePermission(member, branchId), isZentrikAdmin: true };
}
