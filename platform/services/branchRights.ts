// Payments, expenses and reports are open to a member in the branches among which the dashboard lets them switch.
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import { type LevelledKey, PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Member } from "../../contracts/records/Member.ts";
import { isAdmin } from "../../rules/administrators.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import type { RecordFilter } from "../recordFilters.ts";
import { shelfOf } from "../shelfOf.ts";
import { levelOf } from "./rights.ts";

type BranchKey = Extract<LevelledKey, "payment" | "payment_self" | "expenses" | "reporting">;

/** Without a branch it is about all of them. */
export function worksIn(store: RecordStore, member: Member, branchId?: string): boolean {
  const { userId, businessId, branches = [] } = member;
  const isOwner = () =>
    shelfOf(store, "businesses")
      .get(businessId, businessId)
      ?.admins?.some((admin) => admin.userId === userId);
  if (isAdmin(member) || isOwner()) return true;
  const asked = branchId ? [{ branchId }] : shelfOf(store, "branches").list(businessId);
  return asked.every((branch) => branches.some((own) => own.branchId === branch.branchId));
}

export const levelInBranch = (store: RecordStore, member: Member, key: BranchKey, branchId?: string) =>
  worksIn(store, member, branchId) ? levelOf(member, key, branchId) : PERMISSION_LEVEL.NO_ACCESS;

/** What a list has to fit one of, so that it holds the records of these branches alone. */
export const ofBranches = (branches: Member["branches"] = []): RecordFilter[] =>
  branches.map(({ branchId }) => ({ fields: ["branchId"], operator: LIST_OPERATOR.EQUALS, value: branchId }));

/** Refuses a member without this right, or one of these, in the branch. */
export function requireInBranch(
  store: RecordStore,
  member: Member,
  keys: BranchKey | BranchKey[],
  level: PERMISSION_LEVEL,
  branchId?: string,
): void {
  if ([keys].flat().some((key) => levelInBranch(store, member, key, branchId) >= level)) return;
  throw new Refusal(403, "You do not have the right to do this");
}
