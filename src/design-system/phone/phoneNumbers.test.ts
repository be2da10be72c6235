/*
 * Checks how typed text becomes an international number, how such a number is taken apart for the
 * fields, and that the list of countries agrees with the library's dialling codes.
 */
import { getCountryCallingCode, isSupportedCountry } from "libphonenumber-js/min";
import { expect, test } from "vitest";
import { DIALLING_CODES } from "./DIALLING_CODES.ts";
import { isCompletePhoneNumber, splitE164, toE164 } from "./phoneNumbers.ts";

// A number can be returned and still be incomplete: "012-34" gives "+6001234". Thirteen digits are
// too many for Malaysia, so they are not tried as a foreign number.
test.each([
  ["012-345 6789", "MY", "+60123456789", true],
  ["07400 123456", "GB", "+447400123456", true],
  ["+65 9123 4567", "MY", "+6591234567", true],
  ["60123456701.00", "MY", "+60123456701", true],
  ["65 9123 4567", "MY", "+6591234567", true],
  ["8613812345678", "MY", "+608613812345678", false],
  ["6012345678", "MY", "+606012345678", true],
  ["012-34", "MY", "+6001234", false],
  ["call her", undefined, undefined, false],
  ["", "MY", undefined, false],
])("%o typed with %s is %s, complete: %s", (phoneNo, country, number, isComplete) => {
  expect(toE164({ phoneNo, country })).toBe(number);
  expect(isCompletePhoneNumber({ phoneNo, country })).toBe(isComplete);
});

// Undefined leaves the default region chosen. The +800 number belongs to no offered country, so it
// keeps its plus and whole form.
test.each([
  ["+6591234567", undefined, "91234567", "SG"],
  ["60123456789", "SG", "123456789", "MY"],
  ["+447781123456", undefined, "7781123456", "GB"],
  ["+80012345678", undefined, "+80012345678", "MY"],
  ["ask reception", "SG", "ask reception", "SG"],
])("%s, shown with %s, reads %s in %s", (value, chosen, phoneNo, country) => {
  expect(splitE164(value, chosen)).toEqual({ phoneNo, country });
});

test("every country is offered once, with its own dialling code", () => {
  // Adding or dropping a country means changing this count.
  expect(new Set(DIALLING_CODES.map(({ value }) => value)).size).toBe(211);
  const wrong = DIALLING_CODES.filter(
    ({ value, label }) => !isSupportedCountry(value) || !label.includes(` +${getCountryCallingCode(value)}`),
  );
  expect(wrong).toEqual([]);
});
