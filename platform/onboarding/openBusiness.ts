import { randomUUID } from "node:crypto";
import { MEMBER_ACCESS_LEVEL } from "../../contracts/members.ts";
import { DEFAULT_CURRENCY } from "../../rules/currencies.ts";
import { getMemberName } from "../../rules/getMemberName.ts";
import type { ConfirmedPerson } from "../identity/createIdentityProvider.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { readTypedDetails } from "./readTypedDetails.ts";
import { findTypedInSession } from "./signupSessions.ts";

/** Gives a new owner a business with one branch; answers what ties the account to it. */
export function openBusiness(store: RecordStore, { attributes }: ConfirmedPerson): Record<string, string> {
  const { email = "" } = attributes;
  const owner = { userEmail: email, ...readTypedDetails(store, attributes) };
  const [businessId, branchId, userId] = [randomUUID(), randomUUID(), randomUUID()];
  const name = findTypedInSession(store, email, "businessName") || getMemberName(owner);

  shelfOf(store, "businesses").put(businessId, businessId, {
    businessId,
    name,
    country: "MY",
    currency: DEFAULT_CURRENCY,
    timeZone: "Asia/Kuala_Lumpur",
    admins: [{ userId }],
    orvellaVersion: "tessaro",
  });
  shelfOf(store, "branches").put(businessId, branchId, { branchId, businessId, name });
  shelfOf(store, "members").put(businessId, userId, {
    ...owner,
    userId,
    businessId,
    orgAccessLevel: MEMBER_ACCESS_LEVEL.admin,
    accAccess: true,
    state: "active",
    branches: [{ branchId, branchName: name, accessLevel: MEMBER_ACCESS_LEVEL.admin, serviceTeam: true }],
  });
  return { "custom:businessId": businessId, "custom:userId": userId };
}
