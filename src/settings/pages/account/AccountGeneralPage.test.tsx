/*
 * Drives the general account page in a real browser, from typing and pressing to the toasts, and
 * then reads the stored member back to see what was really saved. Three things can be changed
 * there: the profile, the e-mail and the password. Faults are placed between the steps, so that a
 * save breaks off halfway and has to be finished or given up. Most of the e-mail tests ask whether
 * the sign-in and the member's record still agree afterwards.
 */
import { Route } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { changePassword } from "../../../core/identity/credentials.ts";
import { readIdentityUser } from "../../../core/identity/IdentityUser.ts";
import { callGetUsers, callUpdateUser } from "../../../core/session/calls/memberCalls.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import { makeEmail, NEW_PASSWORD, PASSWORD, readCode } from "../../../testing/authTestTools.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { drawInSession } from "../../../testing/drawInSession.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { AccountGeneralPage } from "./AccountGeneralPage.tsx";

beforeEach(async () => {
  // A fixed wide window, because the credentials card moves its buttons on a small screen.
  await page.viewport(1440, 1000);
  await clearDevice();
});

/**
 * Signs in before drawing, so the page starts with this member's session. The tests use different
 * members, which keeps the changes of one from being the starting point of another.
 */
async function open(userId: string) {
  await signIn(userId);
  return drawInSession(<Route index element={<AccountGeneralPage />} />);
}

/**
 * Asks the service instead of the page, so the checks see what is stored and not what is merely
 * displayed.
 */
const readMember = async (id: string) => (await callGetUsers(SALON)).find(({ userId }) => userId === id);
const field = (name: string) => page.getByRole("textbox", { name });
/**
 * Refuses one matching request only. The next save therefore gets through without the fault being
 * lifted.
 */
const NOT_TODAY = { kind: "refuse", status: 409, body: { message: "Not today" }, times: 1 } as const;

test("a profile is saved over the member as it is by then, and not without its picture", async () => {
  const { getByText, getByRole, container, toasts } = await open("aisyah");
  const save = () => getByRole("button", { name: "Save" }).click();
  // A single space has to count as empty, so a check for "" alone would not pass this test.
  await field("First name").fill(" ");
  await save();
  await expect.element(getByText("First name cannot be empty")).toBeVisible();
  await field("First name").fill("Aisyah");
  // Changes the same member behind the open page. The save further down must keep this permission,
  // which it would lose if the page wrote back the whole member as first loaded.
  await callUpdateUser(SALON, "aisyah", {
    data: { permissions: { pos: true } },
    options: { operation: "update" },
  });

  const chooser = container.querySelector("input[type=file]");
  if (chooser) await userEvent.upload(chooser, new File(["x"], "me.png", { type: "image/png" }));
  // Set just before saving, so the refusal meets the upload of the picture.
  await causeFault({ method: "POST", path: "/assets", ...NOT_TODAY });
  await save();
  await expect.element(getByText(/picture could not be uploaded/)).toBeVisible();
  // The old name is still stored: when the picture fails, the rest of the profile is not written
  // either.
  expect(await readMember("aisyah")).toMatchObject({ userFirstName: "Nurul Aisyah" });
  // The same form is saved again without new input, so the failure must have left the name and the
  // chosen picture in place.
  await save();
  // The one toast belongs to the second save; the failed one has added none.
  await expect.poll(() => toasts).toEqual(["success: Profile saved"]);
  expect(await readMember("aisyah")).toMatchObject({
    userFirstName: "Aisyah",
    permissions: { pos: true },
    profileImageUrl: expect.stringContaining("http"),
  });
});

// An e-mail lives in two places, the sign-in and the member's record, and each case breaks the
// change at another point. The last two values say which button is pressed after the failure and
// whose account is used. Even "Cancel" must end with the new address in both places, since by then
// the sign-in has already taken it over.
test.each([
  ["the member's record refuses", { method: "PUT", path: "/users/", ...NOT_TODAY }, "Save", "hajar"],
  ["the answer to the code is lost", { path: "VerifyUserAttribute", kind: "cut" }, "Save", "linh"],
  [
    "the record refuses and the person gives up",
    { method: "PUT", path: "/users/", ...NOT_TODAY },
    "Cancel",
    "kavitha",
  ],
] as const)("sign-in and member end with the same e-mail when %s", async (_, fault, next, userId) => {
  const email = makeEmail();
  const { getByText, getByRole, press, toasts } = await open(userId);
  await press("Change Email");
  await field("New Email").fill(email);
  await press("Send verification code");
  // A wrong code is tried first, to show that the same step can be repeated with the right one.
  await field("Verification code").fill("wrong");
  await press("Save");
  await expect.element(getByText("Invalid verification code, please try again")).toBeVisible();

  await field("Verification code").fill(await readCode(email));
  // Placed after the wrong code has been answered, so that it strikes the attempt with the right
  // code.
  await causeFault(fault);
  await press("Save");
  // One pattern for both kinds of fault: the refusal brings its own message, the cut connection
  // the general one.
  await expect.element(getByText(/Not today|could not reach/)).toBeVisible();
  // Nothing may be reported as done while the two addresses could still differ.
  expect(toasts).toEqual([]);
  // Takes away whatever fault is left, so the next press runs against a working service.
  await liftFaults();
  await press(next);
  await expect.element(getByRole("button", { name: "Change Email" })).toBeVisible();
  expect(toasts).toEqual(["success: Email Changed"]);
  // Both sides are compared with the new address and not just with each other, as they would also
  // agree if neither had changed.
  expect([(await readIdentityUser()).email, (await readMember(userId))?.userEmail]).toEqual([email, email]);
});

// Here the sign-in already reports the new address, but marks it as unverified. The page has to
// look at that mark as well as the address before it changes the member.
test("an address that the identity provider takes over without a proof is not the member's", async () => {
  const email = makeEmail();
  const { getByText, getByRole, press, toasts } = await open("priya");
  // Kept before the spy takes its place, so the replacement can pass on every other request
  // without calling itself.
  const realFetch = window.fetch;
  vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    // The operation is named in a header and not in the address, so the header decides which
    // request gets the made-up answer.
    const isMeant = new Headers(init?.headers).get("X-Amz-Target")?.endsWith(".GetUser");
    // The mark is the text "false", which is truthy in JavaScript; testing it for truthiness would
    // take the address as proven.
    const unproven = { sub: "priya", email, email_verified: "false" };
    const UserAttributes = Object.entries(unproven).map(([Name, Value]) => ({ Name, Value }));
    return isMeant ? Response.json({ Username: "priya", UserAttributes }) : realFetch(input, init);
  });
  await press("Change Email");
  await field("New Email").fill(email);
  await press("Send verification code");
  await field("Verification code").fill("whatever");
  await press("Save");
  await expect.element(getByText("Invalid verification code, please try again")).toBeVisible();
  // Giving up must close the form without a success toast and leave the member's old address
  // alone, in contrast to the cancelled case above.
  await press("Cancel");
  await expect.element(getByRole("button", { name: "Change Email" })).toBeVisible();
  expect(toasts).toEqual([]);
  expect(await readMember("priya")).toMatchObject({ userEmail: "priya@orvella.example" });
});

// The address is the member's own already, so a match between sign-in and record proves nothing
// about the code. The wrong code must still be refused.
test("a wrong code is wrong for the address that one has already, too", async () => {
  const { getByText, press } = await open("meifong");
  await press("Change Email");
  await field("New Email").fill("meifong@orvella.example");
  await press("Send verification code");
  await field("Verification code").fill("wrong");
  await press("Save");
  await expect.element(getByText("Invalid verification code, please try again")).toBeVisible();
});

test("a change of e-mail that has expired is dropped", async () => {
  await signIn("arvin");
  // The change is requested directly and before the page is drawn, so the page finds it pending
  // when it opens.
  await callUpdateUser(SALON, "arvin", {
    data: { userEmail: makeEmail() },
    options: { operation: "request_email_change" },
  });
  // The inner call still reads the real time, because a fresh spy calls through until it is given
  // a value. From then on the clock stands still, 7200 ahead.
  vi.spyOn(TimeService, "now").mockReturnValue(TimeService.now() + 7200);
  const { getByRole } = await open("arvin");
  await expect.element(getByRole("button", { name: "Change Email" })).toBeVisible();
  // Polled, since the button can be back before the pending address has been removed from the
  // record.
  await expect.poll(async () => (await readMember("arvin"))?.pendingEmail).toBeUndefined();
});

test("a password is changed once it is strong, repeated and the old one is right", async () => {
  const { getByText, getByLabelText, press, toasts } = await open("hafiz");
  // Matches the whole label, because "New password" is also contained in "Confirm new password"
  // when letter case is ignored.
  const type = (label: string, text: string) => getByLabelText(label, { exact: true }).fill(text);
  await press("Update password");
  // Three mistakes at once: a wrong current password, a new one without an uppercase letter, and a
  // repetition that differs. The first two messages come from the form; the wrong current password
  // shows only once the new one is acceptable.
  await type("Current password", "Not-the-1");
  await type("New password", "abcdefgh");
  await type("Confirm new password", NEW_PASSWORD);
  await press("Save");
  await expect.element(getByText("Password must contain at least 1 uppercase letter")).toBeVisible();
  await expect.element(getByText("Passwords do not match")).toBeVisible();
  await type("New password", NEW_PASSWORD);
  await press("Save");
  await expect.element(getByText("Incorrect password")).toBeVisible();
  await type("Current password", PASSWORD);
  await press("Save");
  await expect.poll(() => toasts).toEqual(["success: Credentials saved"]);
  await press("Update password");
  // Opening the form again must not bring back what was typed before.
  await expect.element(getByLabelText("Current password")).toHaveValue("");
  // Puts the first password back, so the account ends the test as it began.
  await changePassword(NEW_PASSWORD, PASSWORD);
});
