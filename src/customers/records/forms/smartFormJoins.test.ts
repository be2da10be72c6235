/*
 * Checks how two people's answers to one form are joined. Each row holds the form before, as
 * stored and as typed, followed by the expected result.
 */
import { expect, test } from "vitest";
import type { SmartFormAttributeValue } from "../../../../contracts/records/SmartForm.ts";
import { joinSmartForms } from "./smartFormJoins.ts";

const position = { x: 60, y: 190 };

/**
 * Makes one text annotation for each entry. The status is "draft" once any text is filled in, so
 * `fill({ name: "" })` has none, and the joined form must take "draft" from the stored one because
 * allergies still holds "Latex".
 */
const fill = (content: Record<string, string>, version = 1, place = {}): SmartFormAttributeValue => ({
  status: Object.values(content).some(Boolean) ? "draft" : undefined,
  template: { templateId: "consent", version },
  annotations: Object.entries(content).map(([fieldId, text]) => ({
    fieldId,
    type: "text",
    content: text,
    ...place,
  })),
});

test.each<[string, SmartFormAttributeValue, SmartFormAttributeValue, SmartFormAttributeValue, object]>([
  [
    "a correction stays where the other one has only filled in the next field, and its place was not known before",
    fill({ name: "An" }),
    fill({ name: "Ann" }),
    fill({ name: "An", allergies: "Latex" }, 1, { position }),
    fill({ name: "Ann", allergies: "Latex" }),
  ],
  [
    "whoever empties the own field leaves a form that is filled in",
    fill({ name: "Ann" }),
    fill({ name: "Ann", allergies: "Latex" }),
    fill({ name: "" }),
    fill({ name: "", allergies: "Latex" }),
  ],
  [
    "an answer to a newer version of the document stays whole",
    {},
    fill({ name: "Ann", allergies: "Latex" }),
    fill({ name: "Ann Tan" }, 2),
    fill({ name: "Ann Tan" }, 2),
  ],
])("of two who fill in one form, %s", (_, before, stored, typed, joined) => {
  // Compares just what the expected form names, so a position in the result does no harm.
  expect(joinSmartForms(before, stored, typed)).toMatchObject(joined);
});
