import { createRequire } from "node:module";
import type { RRule as Rule } from "rrule";
import { canRepeatBy } from "../rules/canRepeatBy.ts";

// Node.js finds no named exports in this package.
const { RRule } = createRequire(import.meta.url)("rrule") as typeof import("rrule");

/** A rule of repetition; undefined for one that cannot be read or followed. */
export function readRule(rrule: string): Rule | undefined {
  try {
    const rule = RRule.fromString(rrule);
    return canRepeatBy(rule.options) ? rule : undefined;
  } catch {
    return undefined;
  }
}
