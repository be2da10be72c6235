/*
 * Checks how the rows of the booking form are reordered when one changes its visibility, and how
 * missing rows are added. Rows are written as short strings, which read and write turn into
 * objects and back, so that an expected order can be seen at once.
 */
import { expect, test } from "vitest";
import type { BookingWebsiteFormField } from "../../../contracts/records/BookingWebsiteClientSettings.ts";
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";
import { changeVisibility, completeRows, isUsable } from "./fieldRows.ts";

/** "phone show, name hide" */
const read = (text: string) =>
  text.split(", ").map((row) => {
    const [fieldId = "", visibility] = row.split(" ");
    // The type is derived from the name, and it matters: rows are matched by type and id together.
    const fieldType = ["phone", "name", "email"].includes(fieldId) ? "system" : "custom";
    return { fieldId, fieldType, visibility } as BookingWebsiteFormField;
  });
/**
 * The type is not written, so a system and a custom "phone" look alike in the result.
 */
const write = (rows: BookingWebsiteFormField[]) =>
  rows.map(({ fieldId, visibility }) => `${fieldId} ${visibility}`).join(", ");

/**
 * The defaults make an attribute that the website can ask; a test overrides just what should rule
 * it out.
 */
const attribute = (attributeId: string, fieldType = "text", status = "active") =>
  ({ attributeId, label: attributeId, fieldType, status }) as CustomAttributeDefinition;

// In the first case note is shown and passes the hidden name. In the second phone is hidden but
// stays ahead of name, which it preceded before. Going from "show" to "required" moves nothing.
test.for([
  [
    "phone show, name hide, email show, note hide",
    "note show",
    "phone show, email show, note show, name hide",
  ],
  [
    "phone show, name hide, email show, note hide",
    "phone hide",
    "email show, phone hide, name hide, note hide",
  ],
  ["phone show, name show", "phone required", "phone required, name show"],
] as const)("%s, then %s, gives %s", ([before, change, after]) => {
  const rows = read(before);
  const [changed] = read(change);
  const row = rows.find(({ fieldId }) => fieldId === changed?.fieldId);
  // If the change names a row that is not in the list, the expression is undefined and the test
  // fails instead of passing unnoticed.
  expect(row && changed && write(changeVisibility(rows, row, changed.visibility))).toBe(after);
});

test("what the website can ask is added hidden at the end, and rows whose attribute is gone stay", () => {
  const attributes = [
    attribute("note"),
    attribute("sign", "signature"),
    attribute("form", "smartForm"),
    attribute("old", "text", "inactive"),
    attribute("skin"),
    // An attribute may have the name of a field of the record.
    attribute("phone"),
  ].filter(isUsable);
  // "skin" is already there and is not added twice. The attribute "phone" is added although a
  // phone row exists, because custom-phone and system-phone are different keys.
  const rows = completeRows(
    read("gone required, skin show, phone show"),
    [{ fieldId: "phone" }, { fieldId: "name" }],
    attributes,
  );
  expect(write(rows)).toBe("gone required, skin show, phone show, name hide, note hide, phone hide");
});
