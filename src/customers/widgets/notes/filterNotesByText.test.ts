/*
 * Checks that a search ignores case and outer blanks, and that a blank search keeps every note.
 */
import { expect, test } from "vitest";
import { filterNotesByText } from "./filterNotesByText.ts";

const allergy = { text: "<p>Allergic to latex.</p>", createdAt: 1 };
const colour = { text: "<p>Copper, 20 minutes</p>", createdAt: 2 };

test.each([
  // Telephones put a blank behind a word.
  ["Latex ", [allergy]],
  [" ", [allergy, colour]],
])("a search for %j finds the notes about it", (text, expected) => {
  expect(filterNotesByText([allergy, colour], text)).toEqual(expected);
});
