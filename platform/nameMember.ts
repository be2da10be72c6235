import type { Member } from "../contracts/records/Member.ts";

/** What records call a member: without any name the first part of the e-mail stands in. */
export function nameMember({
  userFirstName = "",
  userLastName = "",
  userEmail = "",
}: Partial<Member>): string {
  return `${userFirstName} ${userLastName}`.trim() || userEmail.replace(/@.*/s, "") || "-";
}
