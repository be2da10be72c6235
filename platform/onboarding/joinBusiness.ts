import type { Member } from "../../contracts/records/Member.ts";
import type { Caller } from "../Caller.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { isInvited } from "./inviteMember.ts";
import { readTypedDetails } from "./readTypedDetails.ts";

interface JoinTools {
  store: RecordStore;
  now(): number;
}

/** Makes the caller the member that was invited, and drops the untouched business that signing up had made. */
export function joinBusiness({ store, now }: JoinTools, caller: Caller, invitationCode?: string): Member {
  const invited = findInvitation(store, caller, now(), invitationCode);
  if (invited === undefined) {
    throw new Refusal(400, "Invalid or expired invitation code. Please contact your business administrator.");
  }
  const { businessId, userId, state } = invited;
  if (state !== "invited") return invited;
  if (caller.member !== undefined && caller.member.businessId !== businessId) {
    leaveBusiness(store, caller.member.businessId);
  }
  const typed = readTypedDetails(store, caller.attributes);
  const joined: Member = { ...invited, ...typed, state: "active", accAccess: true };
  return shelfOf(store, "members").put(businessId, userId, joined);
}

/** Asked again after a lost answer, an invitation that this person has already taken still counts. */
function findInvitation(
  store: RecordStore,
  { email, member }: Caller,
  now: number,
  code?: string,
): Member | undefined {
  const hasCode = (candidate?: Member) =>
    candidate?.invitationCode !== undefined &&
    (code === undefined || candidate.invitationCode === code.toUpperCase());
  const own = hasCode(member) ? member : undefined;
  if (own?.state === "invited") return own;
  const isOpen = (candidate: Member) => isInvited(candidate, email, now) && hasCode(candidate);
  return shelfOf(store, "members").find(isOpen) ?? own;
}

const ACTIVITY = [
  "customers",
  "services",
  "products",
  "packages",
  "bookings",
  "payments",
  "expenses",
] as const;

/** Nobody else could look after its records. */
function leaveBusiness(store: RecordStore, businessId: string): void {
  const isUsed =
    shelfOf(store, "members").count(businessId) > 1 ||
    ACTIVITY.some((kind) => store.shelf(kind).count(businessId) > 0);
  if (isUsed) throw new Refusal(409, "This account belongs to another business, which is in use");
  for (const kind of ["businesses", "branches", "members"] as const) shelfOf(store, kind).clear(businessId);
}
