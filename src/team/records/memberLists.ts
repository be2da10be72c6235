// What pickers and calendars take from the list of members.
import type { Member } from "../../../contracts/records/Member.ts";
import { getMemberName } from "../../../rules/getMemberName.ts";
import { sortByLabel } from "../../core/values/sortByLabel.ts";

interface MemberOption {
  data: Member;
  label: string;
  value: string;
  description: string;
}

export const toMemberOptions = (members: readonly Member[], language: string): MemberOption[] =>
  sortByLabel(members.map(toMemberOption), language);

/** Those whom customers can book in the branch, by name. */
export const listBookableMembers = (
  members: readonly Member[],
  branchId: string | undefined,
  language: string,
): Member[] =>
  toMemberOptions(
    members.filter(({ branches }) =>
      branches?.some((branch) => branch.branchId === branchId && branch.serviceTeam),
    ),
    language,
  ).map(({ data }) => data);

const toMemberOption = (member: Member): MemberOption => ({
  data: member,
  label: getMemberName(member),
  value: member.userId,
  description: member.userEmail ?? "",
});
