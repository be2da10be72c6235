import { expect, test } from "vitest";
import type { Member } from "../../../../contracts/records/Member.ts";
import { narrowTeam } from "./narrowTeam.ts";

const member = (userId: string, rest: Partial<Member>): Member => ({
  userId,
  businessId: "b",
  userEmail: "",
  ...rest,
});

const TEAM = [
  member("zoe", {
    userFirstName: "Zoë",
    userLastName: "Ng",
    state: "active",
    branches: [{ branchId: "ipoh" }],
  }),
  member("ali", { userEmail: "ali@ipoh.example", state: "invited", invitationCode: "SECRET" }),
  member("bo", { userPhoneNo: "+60123", state: "without-merchant-account" }),
];

test.each([
  ["zoe ng", [], ["zoe"]],
  ["ipoh", [], ["ali"]],
  ["secret", [], []],
  ["", [{ propertyKey: "reference", operator: ":", value: "0123" }], ["bo"]],
  ["", [{ propertyKey: "name", operator: "!:", value: "ali" }], ["zoe", "bo"]],
  ["", [{ propertyKey: "status", operator: ":", value: "active" }], ["zoe"]],
])("'%s' with %o finds %o", (text, tokens, found) => {
  expect(narrowTeam(TEAM, text, { operation: "and", tokens }).map(({ userId }) => userId)).toEqual(found);
});
