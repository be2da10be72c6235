/*
 * Tables of inputs and expected verdicts for the rules that guard a branch's forms: the ids sent
 * with a form, the booking settings, web addresses and opening hours. The functions are called
 * directly, without a page or a service.
 */
import { expect, test, vi } from "vitest";
import { bookingSettingsSchema } from "./bookingSettingsSchema.ts";
import { normalizeOpeningHours } from "./branchDetails.ts";
import { validateBranchFormSubmission } from "./validateBranchFormSubmission.ts";
import { optionalWebAddress } from "./webAddress.ts";

// Each row is a submission and a part of the message that refuses it, or undefined where it has to
// pass. The last row shows that a business id on the form is no conflict while the session's id is
// absent.
test.for([
  [{ isCreateMode: true }, undefined],
  [{}, "Missing branch ID."],
  [{ urlBranchId: ":branchId", formBranchId: "a" }, "Invalid branch ID."],
  [{ urlBranchId: "a", formBranchId: "b" }, "Branch data mismatch detected."],
  [{ urlBranchId: "a", formBusinessId: "x", sessionBusinessId: "y" }, "Business context has changed."],
  [{ urlBranchId: "a", formBusinessId: "x" }, undefined],
] as const)("a branch's form sent as %o is refused with %s", ([submission, refusal]) => {
  // Keeps console errors out of the test output.
  vi.spyOn(console, "error").mockImplementation(() => {});
  // The message only has to contain the expected words, so text around them may change.
  expect(validateBranchFormSubmission(submission)).toEqual(
    refusal ? { isValid: false, errorMessage: expect.stringContaining(refusal) } : { isValid: true },
  );
});

// PT5H is exactly the limit of 18,000 seconds and passes, while PT301M is one minute over. P1M is
// a month, not a minute. The same PT6H that is refused alone passes with custom slots, and a text
// that is no duration counts as 0.
test.for([
  [{ slotResolution: "PT5H" }, true],
  [{ slotResolution: "PT301M" }, false],
  [{ slotResolution: "PT6H" }, false],
  [{ slotResolution: "P1M" }, false],
  [{ slotResolution: "PT6H", useCustomBookingSlots: true }, true],
  [{ slotResolution: "half an hour" }, true],
  [{ slots: null }, true],
  [{ slots: -1 }, false],
] as const)("the booking rules %o pass: %s", ([schedulingSettings, passes]) => {
  expect(bookingSettingsSchema.safeParse({ schedulingSettings }).success).toBe(passes);
});

// The empty address passes because the field is optional. The two short links mark the border: two
// characters after the scheme are enough, one is not.
test.for([
  ["", true],
  ["https://ab", true],
  ["https://a", false],
  ["ftp://salon.my", false],
  ["salon.my", false],
  ["https://salon.my/a b", false],
] as const)("the link '%s' passes: %s", ([address, passes]) => {
  expect(optionalWebAddress.safeParse(address).success).toBe(passes);
});

// "1800" has no colon, so there are no seconds to cut and it stays whole. Day 2 has no slots and
// is kept as it is.
test("opening hours lose their seconds and their empty days", () => {
  const stored = {
    0: undefined,
    1: { active: true, slots: [{ start: "09:00:00", end: "1800" }] },
    2: { active: false },
  };
  // Strict, because toEqual would accept a day 0 that is still there with the value undefined, or
  // a slots key added to day 2.
  expect(normalizeOpeningHours(stored)).toStrictEqual({
    1: { active: true, slots: [{ start: "09:00", end: "1800" }] },
    2: { active: false },
  });
});
