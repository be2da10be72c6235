import { expect, test } from "vitest";
import { getMemberName } from "./getMemberName.ts";

const EMAIL = { userEmail: "mei.lim@shop.example" };

test.each([
  [{ userFirstName: "Mei", userLastName: "Lim", ...EMAIL }, "Mei Lim"],
  [{ userLastName: "Lim", ...EMAIL }, "Lim"],
  [{ userFirstName: " ", ...EMAIL }, "mei.lim"],
  [{ userEmail: "" }, "-"],
  [undefined, "-"],
])("%o is called %s", (member, name) => {
  expect(getMemberName(member)).toBe(name);
});
