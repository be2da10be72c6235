import type { Member } from "../../../../contracts/records/Member.ts";

/** Keeps the space between the names when one of them is missing. */
export const getUserFullName = (member: Pick<Member, "userFirstName" | "userLastName">): string =>
  `${member.userFirstName ?? ""} ${member.userLastName ?? ""}`;
