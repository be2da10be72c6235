import type { Member } from "../../contracts/records/Member.ts";
import {
  type JoinWithCode,
  LOSES_OWN_BUSINESS,
  type OwnBusiness,
} from "../../contracts/services/AccountActions.ts";
import type { Caller } from "../Caller.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { isInvited } from "./inviteMember.ts";
import { readTypedDetails } from "./readTypedDetails.ts";
import { findTypedInSession } from "./signupSessions.ts";

interface JoinTools {
  store: RecordStore;
  now(): number;
}

type Invitation = Pick<JoinWithCode, "invitationCode" | "businessId" | "userId" | "mayLoseOwnBusiness">;

/** Makes the caller the member that was invited, and drops the business that signing up had made. */
export function joinBusiness({ store, now }: JoinTools, caller: Caller, invitation: Invitation = {}): Member {
  const invited = findInvited(store, caller, now(), invitation);
  if (invited === undefined) {
    throw new Refusal(400, "Invalid or expired invitation code. Please contact your business administrator.");
  }
  const { businessId, userId, state, hadAccount } = invited;
  if (state !== "invited") return invited;
  const { member } = caller;
  // A salon that only expects her is not hers to leave.
  if (member !== undefined && member.state !== "invited" && member.businessId !== businessId) {
    leaveBusiness(store, caller.email, member.businessId, invitation.mayLoseOwnBusiness === true);
  }
  const typed = hadAccount ? {} : readTypedDetails(store, caller.attributes);
  const joined: Member = { ...invited, ...typed, state: "active", accAccess: true };
  return shelfOf(store, "members").put(businessId, userId, joined);
}

/** Asked again after a lost answer, an invitation that this person has already taken still counts. */
function findInvited(
  store: RecordStore,
  { email, member }: Caller,
  now: number,
  { invitationCode: code, businessId, userId }: Invitation,
): Member | undefined {
  const isMeant = (candidate?: Member) =>
    candidate?.invitationCode !== undefined &&
    (code === undefined || candidate.invitationCode === code.toUpperCase()) &&
    (userId === undefined || (candidate.userId === userId && candidate.businessId === businessId));
  const own = isMeant(member) ? member : undefined;
  if (own?.state === "invited") return own;
  const isOpen = (candidate: Member) => isInvited(candidate, email, now) && isMeant(candidate);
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

/** What signing up makes, what comes of looking around, and reports that are made unasked. */
const WITHOUT_CHOICE = [
  "businesses",
  "branches",
  "members",
  "notifications",
  "userStates",
  "memberSettings",
  "snapshots",
  "snapshotData",
];

/** Nobody else could look after its records. */
function leaveBusiness(store: RecordStore, email: string, businessId: string, mayLose: boolean): void {
  const isUsed =
    shelfOf(store, "members").count(businessId) > 1 ||
    ACTIVITY.some((kind) => store.shelf(kind).count(businessId) > 0);
  if (isUsed) throw new Refusal(409, "This account belongs to another business, which is in use");
  const shelves = store.listShelves(businessId);
  const isSetUp =
    findTypedInSession(store, email, "businessName") !== undefined ||
    shelves.some(({ kind }) => !WITHOUT_CHOICE.includes(kind));
  if (isSetUp && !mayLose) {
    const message = "Joining deletes the business that this account has set up";
    throw new Refusal(409, message, LOSES_OWN_BUSINESS, { details: describeBusiness(store, businessId) });
  }
  for (const { kind, scope } of shelves) store.shelf(kind).clear(scope);
}

const describeBusiness = (store: RecordStore, businessId: string): OwnBusiness => ({
  name: shelfOf(store, "businesses").get(businessId, businessId)?.name ?? "",
  branches: shelfOf(store, "branches")
    .list(businessId)
    .map(({ name }) => name ?? ""),
});
