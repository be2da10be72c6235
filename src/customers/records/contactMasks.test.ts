/*
 * Checks what the masks leave of phone numbers, e-mail addresses and missing texts.
 */
import { expect, test } from "vitest";
import { maskEmail, maskPhone, maskText } from "./contactMasks.ts";

// The first number has 12 digits once its signs and spaces are gone: eight asterisks, then 7890.
// "1234" is not longer than four and keeps only its last digit.
test.each([
  [maskPhone("+60 12-345 67890"), "********7890"],
  [maskPhone("+6 012-345 6789"), "*******6789"],
  [maskPhone("12345"), "*2345"],
  [maskPhone("1234"), "***4"],
  [maskPhone("12"), "**2"],
  [maskPhone("1"), "**"],
  [maskPhone("none"), "**"],
  [maskPhone(""), "-"],
  [maskPhone(null), "-"],
  [maskEmail("abcdef@x.y"), "**cdef@x.y"],
  [maskEmail("ann@x.y"), "**n@x.y"],
  [maskEmail("@x.y"), "**@x.y"],
  [maskEmail("no-email"), "****mail"],
  [maskText(undefined), "-"],
])("what is left of a contact: %s is %s", (masked, expected) => {
  expect(masked).toBe(expected);
});
