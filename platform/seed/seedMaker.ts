// The maker of the dashboard, whose staff may look into every business.
import { INTERNAL_ROLE, MEMBER_ACCESS_LEVEL } from "../../contracts/members.ts";
import type { Branch } from "../../contracts/records/Branch.ts";
import type { Business } from "../../contracts/records/Business.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { SEED_TIME_ZONE } from "./localTime.ts";

const BUSINESS: Business = {
  businessId: "orvella",
  name: "Orvella",
  shortcode: "orvella",
  country: "MY",
  currency: "myr",
  timeZone: SEED_TIME_ZONE,
  admins: [{ userId: "farah" }],
  orvellaVersion: "tessaro",
};

const BRANCH: Branch = { branchId: "office", businessId: BUSINESS.businessId, name: "Office" };

/**
 * The userId has to match the entry in BUSINESS.admins, so change the two together. The row in
 * branches takes its id and name from BRANCH, which keeps them in step when the office is renamed.
 */
export const STAFF_MEMBER: Member = {
  userId: "farah",
  businessId: BUSINESS.businessId,
  userFirstName: "Farah",
  userLastName: "Idris",
  userEmail: "farah@orvella.example",
  orgAccessLevel: MEMBER_ACCESS_LEVEL.admin,
  accAccess: true,
  state: "active",
  branches: [{ branchId: BRANCH.branchId, branchName: BRANCH.name, accessLevel: MEMBER_ACCESS_LEVEL.admin }],
  _internalRole: INTERNAL_ROLE.FULL,
};

/**
 * Puts all three records under the business id as scope and their own id as key. For the business
 * the two are the same, which is why it is looked up elsewhere as get(businessId, businessId).
 */
export function seedMaker(store: RecordStore): void {
  const { businessId } = BUSINESS;
  shelfOf(store, "businesses").put(businessId, businessId, BUSINESS);
  shelfOf(store, "branches").put(businessId, BRANCH.branchId, BRANCH);
  shelfOf(store, "members").put(businessId, STAFF_MEMBER.userId, STAFF_MEMBER);
}
