import type { Member } from "../contracts/records/Member.ts";

type NamedMember = Partial<Pick<Member, "userFirstName" | "userLastName" | "userEmail">>;

/** What a member is called on every screen and in records: without any name by the first part of the e-mail. */
export function getMemberName(member: NamedMember | null | undefined): string {
  const { userFirstName, userLastName, userEmail } = member ?? {};
  return `${userFirstName ?? ""} ${userLastName ?? ""}`.trim() || userEmail?.replace(/@.*/s, "") || "-";
}
