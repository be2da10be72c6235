import type { Member } from "../contracts/records/Member.ts";

type NamedMember = Partial<Pick<Member, "userFirstName" | "userLastName" | "userEmail">>;

/** What a member is called on every screen and in records: without any name by the first part of the e-mail. */
export const getMemberName = (member: NamedMember | null | undefined): string =>
  getUserFullName(member ?? {}).trim() || member?.userEmail?.replace(/@.*/s, "") || "-";

/** Keeps the space between the names when one of them is missing. */
export const getUserFullName = (member: Pick<Member, "userFirstName" | "userLastName">): string =>
  `${member.userFirstName ?? ""} ${member.userLastName ?? ""}`;
