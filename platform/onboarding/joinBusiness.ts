import type { Member } from "../../contracts/records/Member.ts";
import type { Caller } from "../Caller.ts";
import { isSameEmail } from "../identity/accounts.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";

/** Makes the caller the member that was invited, and drops the untouched business that signing up had made. */
export function joinBusiness(store: RecordStore, caller: Caller, invitationCode?: string): Member {
  const invited = findInvitation(store, caller, invitationCode);
  if (invited === undefined) {
    throw new Refusal(400, "Invalid or expired invitation code. Please contact your business administrator.");
  }
  const { businessId, userId } = invited;
  const joined: Member = { ...invited, state: "active", accAccess: true };
  shelfOf(store, "members").put(businessId, userId, joined);
  if (caller.businessId !== undefined && caller.businessId !== businessId) {
    dropUntouchedBusiness(store, caller.businessId);
  }
  return joined;
}

/** Asked again after a lost answer, an invitation that this person has already taken still counts. */
function findInvitation(store: RecordStore, { email, member }: Caller, code?: string): Member | undefined {
  const isMeant = (candidate: Member) =>
    candidate.invitationCode !== undefined &&
    isSameEmail(candidate.userEmail, email) &&
    (code === undefined || candidate.invitationCode === code.toUpperCase());
  if (member !== undefined && isMeant(member)) return member;
  return shelfOf(store, "members").find((candidate) => candidate.state === "invited" && isMeant(candidate));
}

const ACTIVITY = ["customers", "services", "products", "packages", "bookings", "payments"] as const;

function dropUntouchedBusiness(store: RecordStore, businessId: string): void {
  const isUsed =
    shelfOf(store, "members").count(businessId) > 1 ||
    ACTIVITY.some((kind) => shelfOf(store, kind).count(businessId) > 0);
  if (isUsed) return;
  for (const kind of ["businesses", "branches", "members"] as const) shelfOf(store, kind).clear(businessId);
}
