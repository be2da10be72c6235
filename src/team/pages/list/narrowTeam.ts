import type { Member } from "../../../../contracts/records/Member.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import type { FilterQuery } from "../../../design-system/collection/logic/FilterQuery.ts";
import { filterCollectionByQuery } from "../../../design-system/collection/logic/filterCollectionByQuery.ts";
import { searchItems } from "../../../design-system/collection/logic/searchItems.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";

const operators = [":", "!:"];

export const TEAM_FILTER_PROPERTIES: FilteringProperty[] = [
  { key: "reference", propertyLabel: "Reference", operators },
  { key: "name", propertyLabel: "Name", operators },
  { key: "status", propertyLabel: "Status", inputType: "select", operators },
];

/** Texts are looked for in name, e-mail and phone alone: a record also holds branch names and invitation codes. */
export function narrowTeam(members: readonly Member[], text: string, query: FilterQuery): Member[] {
  const rows = members.map((member) => {
    const name = [getMemberName(member), member.userEmail, member.userPhoneNo].join("\n");
    return { member, name, reference: name, status: member.state };
  });
  return filterCollectionByQuery({ query, collection: rows })
    .filter(({ name }) => searchItems([{ name }], text).length > 0)
    .map(({ member }) => member);
}
