import { randomInt } from "node:crypto";
import type { Member } from "../../contracts/records/Member.ts";
import { INVITATION_CODE_LENGTH } from "../../contracts/services/AccountActions.ts";
import { isSameEmail } from "../identity/accounts.ts";
import type { Outbox } from "../outbox.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";

interface InvitationTools {
  store: RecordStore;
  outbox: Outbox;
  now(): number;
}

const INVITATION_LIFETIME = 3 * 24 * 60 * 60;

/** Whether whoever has this address can still join as the member; an invitation that is sent again begins anew. */
export const isInvited = ({ state, invitedAt = 0, userEmail }: Member, email: string, now: number): boolean =>
  state === "invited" && invitedAt + INVITATION_LIFETIME > now && isSameEmail(userEmail, email);

/** Lets a member wait for the person, who gets a link and a code; asked again, it sends the same ones. */
export function inviteMember({ store, outbox, now }: InvitationTools, member: Member): Member {
  const { businessId, userId, invitationCode = makeCode() } = member;
  const invited: Member = { ...member, state: "invited", accAccess: true, invitationCode, invitedAt: now() };
  shelfOf(store, "members").put(businessId, userId, invited);
  sendInvitation(outbox, invited, shelfOf(store, "businesses").get(businessId, businessId)?.name ?? "");
  return invited;
}

export function sendInvitation(outbox: Outbox, member: Member, businessName: string): void {
  outbox.send({
    to: member.userEmail,
    subject: `${businessName} has invited you`,
    code: member.invitationCode,
    link: `/join?data=${encodeURIComponent(encodeInvitation(member, businessName))}`,
    text: `Follow the link to join, or sign up and type the invitation code ${member.invitationCode}.`,
  });
}

/** Without characters that are taken for one another. */
const CODE_CHARACTERS = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

const makeCode = () =>
  Array.from(
    { length: INVITATION_CODE_LENGTH },
    () => CODE_CHARACTERS[randomInt(CODE_CHARACTERS.length)],
  ).join("");

/** The page reads one character from each byte, so names in other scripts travel as escapes. */
function encodeInvitation(member: Member, businessName: string): string {
  const invitation = {
    email: member.userEmail,
    phone: member.userPhoneNo,
    firstName: member.userFirstName,
    lastName: member.userLastName,
    businessName,
    businessId: member.businessId,
    userId: member.userId,
  };
  const text = JSON.stringify(invitation).replace(
    /[^ -~]/g,
    (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, "0")}`,
  );
  return btoa(text);
}
