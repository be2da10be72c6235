/*
 * Checks which lines listRowErrors makes of a form's errors, with a t that gives back its key so
 * that the expected lines are plain keys.
 */
import { expect, test } from "vitest";
import { listRowErrors } from "./listRowErrors.ts";

const t = ((key: string) => key) as Parameters<typeof listRowErrors>[1];
const required = { type: "required", message: "Missing" };

test("each wrong field of a row has a line with the number of the row, and the list has one without", () => {
  const rows = [
    { name: required, price: { amount: required } },
    undefined,
    { name: { type: "custom" }, id: required },
  ];
  const translate = (field: string, message: string) => `${message} ${field}`;
  // The undefined second row still counts, so the third is Item 3; its error without a message
  // gives no line.
  expect(listRowErrors(rows, t)).toEqual(["Item 1 - Missing", "Item 1 - Missing", "Item 3 - Missing"]);
  // Assigning root changes rows itself, so the check without it has to come first.
  expect(listRowErrors(Object.assign(rows, { root: { message: "TooFew" } }), t, translate)).toEqual([
    "Item 1 - Missing name",
    "Item 1 - Missing price",
    "Item 3 - Missing id",
    "TooFew",
  ]);
  expect(listRowErrors({ message: "TooFew" }, t)).toEqual(["TooFew"]);
  expect(listRowErrors({ root: { message: "TooFew" } }, t)).toEqual(["TooFew"]);
  expect(listRowErrors(undefined, t)).toEqual([]);
});
