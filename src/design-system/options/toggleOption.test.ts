/*
 * Runs toggleOption over one set of rules, with the ticks written as words and the change as "+"
 * or "-" and a value.
 */
import { expect, test } from "vitest";
import { toggleOption } from "./toggleOption.ts";

/**
 * Only the rule of the ticked value is applied, not those of what it implies, so "delete" has to
 * name "view" itself.
 */
const RULES = [
  { when: "delete", implies: ["edit", "view"] },
  { when: "edit", implies: ["view"] },
  { when: "none", excludes: ["delete", "edit", "view"] },
  { when: "view", excludes: ["none"] },
];

test.each<[selected: string, change: string, left: string]>([
  ["", "+delete", "delete edit view"],
  ["view", "+delete", "view delete edit"],
  ["delete edit view", "-edit", "view"],
  ["delete edit view", "-view", ""],
  ["delete edit view", "-delete", "edit view"],
  ["delete edit view", "+none", "none"],
  ["none", "+view", "view"],
])("%o, then %s, leaves %o", (selected, change, left) => {
  // An empty text splits into one empty word, which the filter drops.
  const values = selected.split(" ").filter(Boolean);
  expect(toggleOption(values, change.slice(1), change.startsWith("+"), RULES).join(" ")).toBe(left);
});
