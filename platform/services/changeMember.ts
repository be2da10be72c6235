import { randomUUID } from "node:crypto";
import type { MEMBER_OPERATION } from "../../contracts/members.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { MemberChange } from "../../contracts/services/BusinessService.ts";
import type { Caller } from "../Caller.ts";
import type { PlatformTools } from "../defineService.ts";
import { inviteMember } from "../onboarding/inviteMember.ts";
import { shelfOf } from "../shelfOf.ts";
import { found } from "./found.ts";
import { isAdmin, levelOf, requireLevel, requireMember, requireSelf } from "./rights.ts";

type MemberTools = Pick<PlatformTools, "store" | "outbox" | "now">;
type MemberId = Pick<Member, "businessId" | "userId">;

const EMAIL_CODE_LIFETIME = 60 * 60;

/** Answers the member as it now stands; nothing once it is deleted. */
export function changeMember(
  tools: MemberTools,
  caller: Caller,
  id: MemberId,
  { data, options: { operation } }: MemberChange,
): Member | undefined {
  const own = requireRight(caller, id, operation);
  const members = shelfOf(tools.store, "members");
  if (operation === "create") return createMember(tools, own, data, id.businessId);

  const member = found(members.get(id.businessId, id.userId));
  const save = (changes: Partial<Member>) =>
    members.put(id.businessId, id.userId, { ...member, ...changes, ...id });
  switch (operation) {
    case "update":
      return save({ ...data, ...keepProtected(own, member) });
    case "grant_account":
      return inviteMember(tools, { ...member, userEmail: data.userEmail ?? member.userEmail });
    case "resent_invite":
      return inviteMember(tools, member);
    case "revoke_account":
      return save({ accAccess: false, state: "without-merchant-account", invitationCode: undefined });
    case "delete":
      members.remove(id.businessId, id.userId);
      return undefined;
    case "request_email_change":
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

const WITHOUT_PENDING_EMAIL = { pendingEmail: undefined, pendingEmailExpiresAt: undefined };

function requireRight(caller: Caller, id: MemberId, operation: MEMBER_OPERATION): Member {
  const own = requireMember(caller, id.businessId);
  if (operation.endsWith("email_change") || operation === "change_email") requireSelf(caller, id);
  else if (operation === "delete") requireLevel(own, "members", PERMISSION_LEVEL.DELETE);
  else if (operation !== "update" || own.userId !== id.userId) {
    requireLevel(own, "members", PERMISSION_LEVEL.EDIT);
  }
  return own;
}

function createMember(tools: MemberTools, own: Member, data: Partial<Member>, businessId: string): Member {
  const member: Member = {
    userEmail: "",
    permissions: { booking_self: PERMISSION_LEVEL.VIEW },
    ...data,
    businessId,
    userId: randomUUID(),
    state: "without-merchant-account",
    _internalRole: undefined,
    ...(isAdmin(own) ? {} : { orgAccessLevel: "member" }),
  };
  if (member.accAccess) return inviteMember(tools, member);
  return shelfOf(tools.store, "members").put(businessId, member.userId, member);
}

/** What the services decide on stays, and so do the rights that the caller may not give. */
function keepProtected(own: Member, member: Member): Partial<Member> {
  const { state, invitationCode, invitedAt, pendingEmail, pendingEmailExpiresAt, _internalRole } = member;
  const { orgAccessLevel, permissions, branches, accAccess, userEmail } = member;
  const maySetRights = levelOf(own, "members") >= PERMISSION_LEVEL.EDIT;
  return {
    ...{ state, invitationCode, invitedAt, pendingEmail, pendingEmailExpiresAt, _internalRole },
    ...(isAdmin(own) ? {} : { orgAccessLevel }),
    ...(maySetRights ? {} : { permissions, branches, accAccess, userEmail }),
  };
}
