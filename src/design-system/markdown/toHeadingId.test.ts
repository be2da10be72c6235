/*
 * Checks the ids made from headings.
 */
import { expect, test } from "vitest";
import { toHeadingId } from "./toHeadingId.ts";

// "é" is dropped, "𠮷" needs more than 16 bits, and signs alone give an empty id.
test.each([
  ["What's new?", "whats-new"],
  ["Getting Started: Step 1", "getting-started-step-1"],
  ["  Opening_hours  & — holidays ", "opening-hours-holidays"],
  ["订金多少？", "订金多少"],
  ["第 1 步：𠮷野", "第-1-步𠮷野"],
  ["Café", "caf"],
  ["?!", ""],
])("%s is called %s", (heading, id) => expect(toHeadingId(heading)).toBe(id));
