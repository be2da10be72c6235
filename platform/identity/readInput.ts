// Reads the fields of a protocol message, which come from outside.
import { isEmailAddress } from "../../rules/isEmailAddress.ts";
import type { Attributes } from "./accounts.ts";
import { IdentityFailure } from "./IdentityFailure.ts";

/**
 * Turns values of unknown shape into plain texts, or throws an IdentityFailure. Every field goes
 * through one reader that gives an empty text for a missing field, for a value that is no string
 * and for an input that is no object, so a required field is refused alike in all these cases.
 */
export type Input = Record<string, unknown>;

export function readText(input: unknown, name: string): string {
  const value = readOptional(input, name);
  if (value !== "") return value;
  throw new IdentityFailure("InvalidParameterException", `Missing required parameter ${name}`);
}

export function checkEmail(email: string): string {
  if (isEmailAddress(email)) return email;
  throw new IdentityFailure("InvalidParameterException", "Invalid email address format.");
}

/** A list of names and values, as the protocol carries attributes. */
export function readAttributes(list: unknown): Attributes {
  // Anything but an array counts as no attributes. An entry without a Name throws, and of two
  // entries with the same Name the later one wins.
  const entries: unknown[] = Array.isArray(list) ? list : [];
  return Object.fromEntries(entries.map((entry) => [readText(entry, "Name"), readOptional(entry, "Value")]));
}

function readOptional(input: unknown, name: string): string {
  const value = isInput(input) ? input[name] : undefined;
  return typeof value === "string" ? value : "";
}

export const isInput = (value: unknown): value is Input => typeof value === "object" && value !== null;
