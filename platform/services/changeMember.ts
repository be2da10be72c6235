/*
 * Carries out one operation on a member of a business: creating, editing, inviting, revoking an
 * account, deleting or changing an e-mail address. `changeMember` first settles whether the caller
 * may do this at all, then loads the member and branches on the operation. The finer checks on
 * promotion, given rights, addresses and the last administrator throw a `Refusal` before the
 * member is stored or removed. Changes to an existing member go through the inner `save`, except
 * invitations, which go through `invite`, and deletion.
 */
import { randomUUID } from "node:crypto";
import type { MEMBER_OPERATION } from "../../contracts/members.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { MemberChange } from "../../contracts/services/BusinessService.ts";
import { isAdmin } from "../../rules/administrators.ts";
import { isEmailAddress } from "../../rules/isEmailAddress.ts";
import type { Caller } from "../Caller.ts";
import { hidesContacts } from "../customers/customerRights.ts";
import type { PlatformTools } from "../defineService.ts";
import { isSameEmail } from "../identity/accounts.ts";
import { inviteMember } from "../onboarding/inviteMember.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { found } from "./found.ts";
import { requireKnownRights, requireWithinOwnRights } from "./requireWithinOwnRights.ts";
import { levelOf, requireLevel, requireMember, requireOrgAdmin, requireSelf } from "./rights.ts";

type MemberTools = Pick<PlatformTools, "store" | "identity" | "outbox" | "now">;
type MemberId = Pick<Member, "businessId" | "userId">;

/**
 * In seconds, as it is added to `tools.now()`: a code asked for at 1000 expires at 4600.
 */
const EMAIL_CODE_LIFETIME = 60 * 60;
const BEYOND_OWN_RIGHTS = "You can give only the rights and branches that you have yourself";

/** Answers the member as it now stands; nothing once it is deleted. */
export function changeMember(
  tools: MemberTools,
  caller: Caller,
  id: MemberId,
  { data, options: { operation } }: MemberChange,
): Member | undefined {
  // The right is checked before the member is looked up, so a caller without it is refused whether
  // or not the member exists. The result is the caller's own member record, against which the
  // later checks measure what may be given.
  const own = requireRight(caller, id, operation);
  const members = shelfOf(tools.store, "members");
  // Creation leaves before the lookup, because there is no record yet. `id.userId` is not used for
  // it; `createMember` draws a new one.
  if (operation === "create") return createMember(tools, own, data, id.businessId);

  const member = found(members.get(id.businessId, id.userId));
  function save(changes: Partial<Member>): Member {
    // `id` is spread last, so that no change can give the record a business or user id other than
    // the key it is stored under.
    const changed = { ...member, ...changes, ...id };
    // The guard looks at the result and then at the old record. If the sole working administrator
    // would become an ordinary member, or lose her account, the save is refused; edits that leave
    // her a working administrator pass.
    if (!isWorkingAdmin(changed)) requireOtherAdmin(tools, member);
    return members.put(id.businessId, id.userId, changed);
  }
  const isAboutAccount = operation === "grant_account" || operation === "revoke_account";
  // The EDIT level for members is enough for the accounts of others, but not for that of an
  // administrator.
  if (isAboutAccount && isAdmin(member)) requireOrgAdmin(caller, id.businessId);
  switch (operation) {
    case "update": {
      // An administrator's record may come back with its level unchanged, so the level "admin"
      // counts as a promotion only for a member who does not have it yet.
      if (member.orgAccessLevel !== "admin") requireRightToPromote(own, data);
      // The protected fields come last and win over whatever was sent. The checks below therefore
      // judge the record as it would be stored, not the raw request.
      const changed = { ...member, ...data, ...keepProtected(own, member) };
      requireSameAccount(member, changed);
      requireKnownRights(member, changed);
      requireWithinOwnRights(own, member, changed, BEYOND_OWN_RIGHTS);
      requireRightToReaddress(own, member, changed);
      return save(changed);
    }
    case "grant_account": {
      // Without a new address the stored one is used, and the check on readdressing then has
      // nothing to object to.
      const changed = { ...member, userEmail: data.userEmail ?? member.userEmail };
      requireRightToReaddress(own, member, changed);
      return invite(tools, changed);
    }
    case "resent_invite":
      return invite(tools, member);
    case "revoke_account": {
      // `hadAccount` stays true once set, and an invitation that was not taken up does not set it.
      // `save` comes before the release, so a refusal to lose the last working administrator
      // leaves the identity untouched.
      const revoked = save({
        accAccess: false,
        state: "without-merchant-account",
        invitationCode: undefined,
        hadAccount: member.hadAccount || (member.accAccess && member.state !== "invited"),
      });
      // The next account of this member may be somebody else's.
      tools.identity.releaseMember(id);
      return revoked;
    }
    case "delete":
      // This runs before the removal, while the leaving member is still on the shelf and can be
      // told apart from the others.
      requireOtherAdmin(tools, member);
      members.remove(id.businessId, id.userId);
      return undefined;
    case "request_email_change":
      requireFreeEmail(tools, { ...member, userEmail: data.userEmail ?? "" });
      // The present address stays in force; the new one only waits beside it until it is confirmed
      // or cancelled.
      return save({
        pendingEmail: data.userEmail,
        pendingEmailExpiresAt: tools.now() + EMAIL_CODE_LIFETIME,
      });
    // The identity provider has proven the caller's address by now, whatever the body says.
    case "change_email":
      return save({ userEmail: caller.email, ...WITHOUT_PENDING_EMAIL });
    case "cancel_email_change":
      return save(WITHOUT_PENDING_EMAIL);
  }
}

/**
 * The keys are present with the value undefined on purpose: spread over a member they overwrite
 * the stored values, while an empty object would leave the pending address in place.
 */
const WITHOUT_PENDING_EMAIL = { pendingEmail: undefined, pendingEmailExpiresAt: undefined };

function requireRight(caller: Caller, id: MemberId, operation: MEMBER_OPERATION): Member {
  const own = requireMember(caller, id.businessId);
  // The suffix covers "request_email_change" and "cancel_email_change"; "change_email" ends
  // differently and needs its own comparison.
  if (operation.endsWith("email_change") || operation === "change_email") requireSelf(caller, id);
  else if (operation === "delete") requireOrgAdmin(caller, id.businessId);
  else if (operation !== "update" || own.userId !== id.userId) {
    // Members may edit their own record without this level; `keepProtected` then holds back their
    // rights, branches, account and address.
    requireLevel(own, "members", PERMISSION_LEVEL.EDIT);
  }
  return own;
}

function createMember(tools: MemberTools, own: Member, data: Partial<Member>, businessId: string): Member {
  requireRightToPromote(own, data);
  const firstRights = describeFirstRights(own);
  const member: Member = {
    userEmail: "",
    ...firstRights,
    ...data,
    businessId,
    userId: randomUUID(),
    state: "without-merchant-account",
    invitationCode: undefined,
    _internalRole: undefined,
  };
  // The first rights serve as the starting point of both comparisons, so what each new member gets
  // is not held against a caller who lacks it.
  requireKnownRights(firstRights, member);
  requireWithinOwnRights(own, firstRights, member, BEYOND_OWN_RIGHTS);
  if (member.accAccess) return invite(tools, member);
  return shelfOf(tools.store, "members").put(businessId, member.userId, member);
}

function invite(tools: MemberTools, member: Member): Member {
  if (!isEmailAddress(member.userEmail)) throw new Refusal(400, "An invitation needs an e-mail address");
  if (member.accAccess && member.state === "active")
    throw new Refusal(409, "This member has an account already");
  requireFreeEmail(tools, member);
  return inviteMember(tools, member);
}

/** Whoever joined as a second member would leave her bookings and rights with the first. */
function requireFreeEmail({ store }: MemberTools, { businessId, userId, userEmail }: Member): void {
  // Colleagues without account access do not block an address, and neither does the member's own
  // record, so an invitation can be sent again.
  const hasEmail = (colleague: Member) =>
    colleague.accAccess && colleague.userId !== userId && isSameEmail(colleague.userEmail, userEmail);
  if (shelfOf(store, "members").list(businessId).some(hasEmail)) {
    throw new Refusal(409, "A colleague's account has this e-mail");
  }
}

function requireRightToPromote(own: Member, { orgAccessLevel }: Partial<Member>): void {
  if (orgAccessLevel === "admin" && !isAdmin(own)) {
    throw new Refusal(403, "Only administrators of the organisation may appoint another");
  }
}

/** An account comes and goes by its own operations, and its address is its owner's to change. */
function requireSameAccount(member: Member, { accAccess, userEmail }: Member): void {
  // Undefined and false both mean no account here. A member without one may still get another
  // address through an edit.
  if (Boolean(accAccess) !== Boolean(member.accAccess) || (accAccess && userEmail !== member.userEmail)) {
    throw new Refusal(409, "An edit cannot change the member's account or its e-mail");
  }
}

/** The invitation goes to the new address, and with it every right of the member. */
function requireRightToReaddress(own: Member, member: Member, { userEmail }: Member): void {
  if (userEmail === member.userEmail) return;
  const reason = "You cannot change the e-mail of a member who has rights or branches that you lack";
  // The starting point is a new member's first rights, not the member's present ones, so the whole
  // of what the new address would receive is measured against the caller.
  requireWithinOwnRights(own, describeFirstRights(own), member, reason);
}

/** What every new member may do, though whoever made her may lack it. */
function describeFirstRights(own: Member): Pick<Member, "permissions"> {
  const hiding = hidesContacts(own) ? { customers_contacts_hide: true } : {};
  return { permissions: { booking_self: PERMISSION_LEVEL.VIEW, ...hiding } };
}

/** Whoever is only invited may never join. */
const isWorkingAdmin = ({ orgAccessLevel, accAccess, state }: Member) =>
  orgAccessLevel === "admin" && accAccess === true && state !== "invited";

function requireOtherAdmin({ store }: MemberTools, leaving: Member): void {
  const others = shelfOf(store, "members")
    .list(leaving.businessId)
    .filter(({ userId }) => userId !== leaving.userId);
  // With two working administrators either may leave. If the other one is merely invited, she does
  // not count and the refusal follows.
  if (isWorkingAdmin(leaving) && !others.some(isWorkingAdmin)) {
    throw new Refusal(409, "The business needs at least one organisation admin with an account");
  }
}

/** What the services decide on stays, and so do the rights that the caller may not give. */
function keepProtected(own: Member, member: Member): Partial<Member> {
  const { state, invitationCode, invitedAt, pendingEmail, pendingEmailExpiresAt, _internalRole } = member;
  const { hadAccount } = member;
  const { orgAccessLevel, permissions, branches, accAccess, userEmail } = member;
  const maySetRights = levelOf(own, "members") >= PERMISSION_LEVEL.EDIT;
  return {
    state,
    invitationCode,
    invitedAt,
    pendingEmail,
    pendingEmailExpiresAt,
    _internalRole,
    hadAccount,
    ...(isAdmin(own) ? {} : { orgAccessLevel }),
    ...(maySetRights ? {} : { permissions, branches, accAccess, userEmail }),
  };
}
