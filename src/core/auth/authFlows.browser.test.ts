// Every way in, with the unchanged identity client against the local platform.
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import {
  addAccount,
  invite,
  leaveDevice,
  makeEmail,
  NEW_PASSWORD,
  PASSWORD,
  readCode,
  visit,
} from "../../testing/authTestTools.ts";
import { causeFault } from "../../testing/causeFault.ts";
import { holdTimers, skipPauses } from "../../testing/kitTestTools.ts";
import { ROUTES } from "../addresses/ROUTES.ts";
import { getAuthHeaders } from "../identity/getAuthHeaders.ts";
import { signIn, signOut, signUp } from "../identity/identityClient.ts";
import { logger } from "../logging/logger.ts";
import { accountApi } from "../services/serviceClients.ts";
import { whenSignupSessionSaved } from "./calls/signupSession.ts";

// Two tests call this again halfway through, because their second sign-in has to start without the
// session that the first one left open.
beforeEach(leaveDevice);
afterEach(async () => {
  // The spies on fetch and the logger go before the wait, so whatever still runs meanwhile meets
  // the real ones. This also removes a spy that answerJoining leaves in place when its work
  // throws.
  vi.restoreAllMocks();
  // No flow waits for what follows its steps, and that would write to the next test's device.
  await whenSignupSessionSaved();
});

/**
 * Actions go through do and their outcome is read from state. path and toasts grow over the whole
 * visit, so a test that compares the full list also proves that nothing else was added in between.
 */
type Visit = ReturnType<typeof visit>;

/**
 * A refused login does not reject: the promise settles either way, and the outcome has to be read
 * from state.loginForm, state.user or path.
 */
async function logIn(visitor: Visit, email: string, password = PASSWORD) {
  visitor.do.onLoginFormValuesUpdated("email", email);
  visitor.do.onLoginFormValuesUpdated("password", password);
  await visitor.do.onLoginClicked();
}

/**
 * The init comes first and the password and code are written on top of it. Nothing in here is
 * awaited, so all fields are set by the time the call returns.
 */
async function fillSignUp(visitor: Visit, email: string, invitationCode = "") {
  visitor.do.onSignUpFormInit({ email, phoneNumber: "+60123456789", firstName: "Mei", lastName: "Lim" });
  visitor.do.onSignUpFormValuesUpdated("password", PASSWORD);
  visitor.do.onSignUpFormValuesUpdated("confirmPassword", PASSWORD);
  visitor.do.onSignUpFormValuesUpdated("invitationCode", invitationCode);
}

/** The forms are gone, and so is the identity client's own sign-in. */
async function reload(): Promise<Visit> {
  // The sign-in of an unrelated account pushes out the one that the identity client would finish
  // by itself after the code. Without this, confirming could end signed in, and the tests would
  // not get to the sign-in page they look for.
  await signIn({ username: await addAccount(), password: PASSWORD });
  await signOut();
  // The new visit knows no typed password. What the sign-up has put into the browser's storage
  // must still be there, since the tests go on from it.
  return visit();
}

/**
 * No e-mail is passed: the visitor has to know it from an earlier step or from what was stored.
 * Right and wrong codes both resolve, so callers look at the state afterwards.
 */
async function confirmEmail(visitor: Visit, code: string) {
  visitor.do.onSignupConfirmEmailFormValuesUpdated("pin", code);
  await visitor.do.onSignupConfirmEmailSubmitted();
}

/**
 * Returns the form as it stands after the press, which lets callers match the error of a refused
 * attempt. As with the e-mail code, the address must be known from the request for the reset.
 */
async function setNewPassword(visitor: Visit, typed: string) {
  visitor.do.onResetPasswordConfirmFormUpdated("code", typed);
  visitor.do.onResetPasswordConfirmFormUpdated("password", NEW_PASSWORD);
  visitor.do.onResetPasswordConfirmFormUpdated("confirmPassword", NEW_PASSWORD);
  await visitor.do.onResetPasswordConfirmClicked();
  return visitor.state.resetPasswordConfirmForm;
}

/**
 * Asks the account service with the headers of the identity session that is open now, not the
 * visitor's store, so it shows what the server holds. Undefined comes back when the answer has no
 * data, no result or no business.
 */
async function readBusinessName() {
  const headers = await getAuthHeaders();
  const { data } = await accountApi.POST("/initial", { body: { userEmail: "" }, headers });
  return data?.result[0]?.business?.name;
}

/**
 * Makes a new Response for each call, because a body can be read only once. The flows must tell
 * this status from a 400, which is a refusal and not an outage.
 */
const beDown = async () => new Response(null, { status: 503 });

/**
 * The business that invitations made by invite lead to. Reading this name after a sign-in proves
 * that the person has joined.
 */
const DEMO_BUSINESS = "Seri Melati Hair & Spa";

test("an e-mail may be typed in any spelling, and nobody else's password works", async () => {
  const visitor = visit();
  await visitor.do.onLoginClicked();
  expect(visitor.state.loginForm).toMatchObject({
    fieldErrors: { email: "InvalidEmail", password: "PasswordRequired" },
    loading: false,
  });
  // The spaces and capitals must not matter here either: the error belongs to the password field,
  // so the account was found and only the password refused.
  await logIn(visitor, " AISYAH@Orvella.Example ", "Salon-Demo-2");
  expect(visitor.state.loginForm).toMatchObject({
    fieldErrors: { password: "InvalidLoginCredentials" },
    formError: null,
    loading: false,
  });
  await logIn(visitor, " AISYAH@Orvella.Example ", "Salon-Demo-1");
  expect(visitor.state).toMatchObject({
    signedIn: true,
    user: { email: "aisyah@orvella.example", "custom:userId": "aisyah" },
    // It holds the password.
    loginForm: null,
  });
});

test("a session left open by somebody else gives way to the person who signs in", async () => {
  // Signed in past the visitor, so the login flow meets a session that it did not open itself.
  // Comparing the e-mail at the end tells the two accounts apart.
  await signIn({ username: await addAccount(), password: PASSWORD });
  const email = await addAccount();
  const visitor = visit();
  await logIn(visitor, email);
  expect(visitor.state.user?.email).toBe(email);
});

test("without a connection the person learns it, and it is reported", async () => {
  const report = vi.spyOn(logger, "error");
  const visitor = visit();
  skipPauses();
  // Browsers reject with a TypeError when a request gets no connection. The report is expected to
  // carry the name NetworkError instead, not that of the raw error.
  vi.spyOn(window, "fetch").mockRejectedValue(new TypeError("Failed to fetch"));
  await logIn(visitor, "aisyah@orvella.example");
  expect(visitor.state.loginForm).toMatchObject({ formError: "UnknownLoginError", loading: false });
  expect(report.mock.calls[0]?.[0]).toBe("Login failed: NetworkError");
});

test("a user who is not found is looked for three times, a second apart", async () => {
  const email = await addAccount();
  const realFetch = window.fetch;
  let lookUps = 0;
  vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    // Only the look-up of the user is answered here. All other calls go to the real fetch, so the
    // sign-in before it succeeds.
    if (!new Headers(init?.headers).get("X-Amz-Target")?.endsWith(".GetUser")) return realFetch(input, init);
    // Timers are held from the first look-up on and not earlier, so the steps of the sign-in
    // before it still run on real time.
    if (lookUps++ === 0) holdTimers();
    return Response.json({ __type: "UserNotFoundException" }, { status: 400 });
  });
  const visitor = visit();
  const loggingIn = logIn(visitor, email);
  for (const soFar of [1, 2]) {
    // Gives false until the look-up has happened, then the number of waiting timers. It passes
    // once exactly one pause is pending; after 999 ms that is still so, and the last millisecond
    // starts the next look-up.
    await expect.poll(() => lookUps === soFar && vi.getTimerCount()).toBe(1);
    vi.advanceTimersByTime(999);
    expect(vi.getTimerCount()).toBe(1);
    vi.advanceTimersByTime(1);
  }
  await loggingIn;
  expect(lookUps).toBe(3);
  // Signed in at the provider, yet without a user. AuthProvider asks for both, so isAuthenticated
  // stays false for this person.
  expect(visitor.state).toMatchObject({ signedIn: true, user: null });
  expect(visitor.state.loginForm?.formError).toBe("UnknownLoginError");
});

test("an unconfirmed account is confirmed on any device, and signed in with the password from before", async () => {
  const email = makeEmail();
  // Signed up past the visitor, as if on another device. The password can therefore come only from
  // the login form filled in below.
  await signUp({ username: email, password: PASSWORD, options: { userAttributes: { email } } });
  const visitor = visit();
  await logIn(visitor, email);
  expect(visitor.path).toEqual([ROUTES.AUTH_CONFIRM_EMAIL]);
  expect(visitor.state.signupConfirmEmailForm?.fields).toEqual({ email, pin: "" });

  await visitor.do.onResendSignupCode();
  const code = await readCode(email);
  // Picks a code that is wrong for certain: 000000, or 000001 in case the real one happens to be
  // 000000.
  await confirmEmail(visitor, code === "000000" ? "000001" : "000000");
  expect(visitor.state.signupConfirmEmailForm).toMatchObject({ formError: "InvalidEmailCode" });
  await confirmEmail(visitor, code);
  expect(visitor.state.user?.email).toBe(email);
  expect(visitor.toasts).toEqual(["signup-email-confirmed"]);
});

test("a password that somebody else has set is replaced at the first sign-in", async () => {
  const email = await addAccount({ isTemporary: true });
  const visitor = visit();
  await logIn(visitor, email);
  expect(visitor.path).toEqual([ROUTES.AUTH_CONFIRM_PASSWORD_RESET]);
  visitor.do.onSignInConfirmPasswordResetFormUpdated("password", NEW_PASSWORD);
  visitor.do.onSignInConfirmPasswordResetFormUpdated("confirmPassword", NEW_PASSWORD);
  await visitor.do.onSignInPasswordResetClicked();
  expect(visitor.state).toMatchObject({ signedIn: true, user: { email } });
  // Signing in afresh proves that the provider has taken the new password, not just that the page
  // says so.
  await leaveDevice();
  expect(await signIn({ username: email, password: NEW_PASSWORD })).toMatchObject({ isSignedIn: true });
});

test("a new password that took long to choose is set at once, unless the temporary one has lapsed", async () => {
  // With a number only that many answers are refused; without one the option is left out and the
  // refusals go on.
  const lapse = (times?: number) =>
    causeFault({
      path: "RespondToAuthChallenge",
      kind: "refuse",
      status: 400,
      body: { __type: "NotAuthorizedException", message: "Invalid session for the user." },
      ...(times && { times }),
    });
  // Stops short of the last press. The fault has to be set after the login, or the login itself
  // could run into it.
  const replace = async () => {
    const visitor = visit();
    await logIn(visitor, await addAccount({ isTemporary: true }));
    visitor.do.onSignInConfirmPasswordResetFormUpdated("password", NEW_PASSWORD);
    visitor.do.onSignInConfirmPasswordResetFormUpdated("confirmPassword", NEW_PASSWORD);
    return visitor;
  };
  const slow = await replace();
  // One refusal must go unnoticed: the flow gets a new session and sets the password without
  // asking again. When the refusals go on, the person ends at the sign-in page with an error.
  await lapse(1);
  await slow.do.onSignInPasswordResetClicked();
  expect(slow.state.signedIn).toBe(true);

  await leaveDevice();
  const late = await replace();
  await lapse();
  await late.do.onSignInPasswordResetClicked();
  expect(late.path.at(-1)).toBe(ROUTES.AUTH_SIGN_IN);
  expect(late.state.loginForm?.formError).toBe("TemporaryPasswordNotAccepted");
});

test("a forgotten password is replaced with the code from the outbox, after a reload as well", async () => {
  const email = await addAccount();
  const before = visit();
  before.do.onResetPasswordFormEmailUpdated(` ${email.toUpperCase()}`);
  await before.do.onResetPasswordClicked();
  expect(before.path).toEqual([ROUTES.AUTH_FORGET_PASSWORD_CONFIRM]);

  const code = await readCode(email);
  const after = visit();
  const wrongCode = code === "000000" ? "000001" : "000000";
  expect(await setNewPassword(after, wrongCode)).toMatchObject({ fieldErrors: { code: "InvalidCode" } });
  await setNewPassword(after, code);
  expect(after.state.user?.email).toBe(email);

  // The other page has used this code up, which is reported like one that has expired.
  expect(await setNewPassword(before, code)).toMatchObject({ formError: "CodeExpiredRequestNew" });
  await before.do.onResendResetCode();
  const newCode = await readCode(email);
  // Five wrong codes are each answered as wrong. After them even the right one is refused, so the
  // sixth attempt shows the limit and not a typing error.
  for (let attempt = 1; attempt <= 5; attempt++) {
    const form = await setNewPassword(before, newCode === "000000" ? "000001" : "000000");
    expect(form?.fieldErrors.code).toBe("InvalidCode");
  }
  expect(await setNewPassword(before, newCode)).toMatchObject({ formError: "TooManyAttemptsTryLater" });
});

test("whoever forgets the password before proving the e-mail does that first", async () => {
  const visitor = visit();
  const email = makeEmail();
  visitor.do.onResetPasswordFormEmailUpdated(email);
  await visitor.do.onResetPasswordClicked();
  expect(visitor.state.resetPasswordForm?.fieldErrors).toEqual({ email: "NoAccountWithEmail" });

  await signUp({ username: email, password: PASSWORD, options: { userAttributes: { email } } });
  // The same form is pressed again without retyping, now that the account exists but is
  // unconfirmed. The visitor never learns its password, so proving the e-mail leads to the sign-in
  // page with the address filled in.
  await visitor.do.onResetPasswordClicked();
  await confirmEmail(visitor, await readCode(email));
  expect(visitor.path).toEqual([ROUTES.AUTH_CONFIRM_EMAIL, ROUTES.AUTH_SIGN_IN]);
  expect(visitor.state.loginForm?.fields.email).toBe(email);
});

test("a new owner proves the e-mail and finds a business", async () => {
  const email = makeEmail();
  const visitor = visit();
  await fillSignUp(visitor, "mei.salon.example");
  await visitor.do.onSignUpClicked();
  expect(visitor.state.signUpForm?.fieldErrors).toEqual({ email: "InvalidEmail" });
  await fillSignUp(visitor, ` ${email.toUpperCase()} `);
  await visitor.do.onSignUpClicked();
  expect(visitor.path).toEqual([ROUTES.AUTH_CONFIRM_EMAIL]);

  await confirmEmail(visitor, await readCode(email));
  expect(visitor.state).toMatchObject({ signedIn: true, user: { email, given_name: "Mei" } });
  // No business name was typed, so the first and last name from fillSignUp serve as one.
  expect(await readBusinessName()).toBe("Mei Lim");

  await visitor.do.onSignOutClicked();
  await fillSignUp(visitor, email);
  await visitor.do.onSignUpClicked();
  expect(visitor.state.signUpForm?.fieldErrors.email).toBe("EmailHasAccount");
  expect(visitor.state.loginForm?.fields.email).toBe(email);
});

test("after a sign-up whose answer was lost, the next press goes on to the code", async () => {
  const email = makeEmail();
  const visitor = visit();
  await fillSignUp(visitor, email);
  // The account is created but its answer never arrives, so the first press leads nowhere. The
  // second meets an account with the same password and goes on; the stranger's below has a
  // different one and is reported as taken.
  await causeFault({ path: "SignUp", kind: "cut", times: 1 });
  await visitor.do.onSignUpClicked();
  expect(visitor.path).toEqual([]);
  await visitor.do.onSignUpClicked();
  expect(visitor.path).toEqual([ROUTES.AUTH_CONFIRM_EMAIL]);
  await confirmEmail(visitor, await readCode(email));
  expect(visitor.state.user?.email).toBe(email);

  const stranger = makeEmail();
  await signUp({
    username: stranger,
    password: NEW_PASSWORD,
    options: { userAttributes: { email: stranger } },
  });
  await visitor.do.onSignOutClicked();
  await fillSignUp(visitor, stranger);
  await visitor.do.onSignUpClicked();
  expect(visitor.state.signUpForm?.fieldErrors.email).toBe("EmailHasAccount");
});

test("a reload between brochure and code costs only the typed password, and no invitation takes the business", async () => {
  const email = makeEmail();
  const before = visit();
  before.do.onInvitationOpened(email, await invite(email));
  before.do.onBrochureFormValuesUpdated("email", email);
  before.do.onBrochureFormValuesUpdated("phoneNumber", "+60123456789");
  before.do.onBrochureFormValuesUpdated("businessName", "Bunga Raya Spa");
  before.do.onBrochureFormValuesUpdated("password", PASSWORD);
  await before.do.onBrochureProceed();
  // The save goes on after the press has resolved. Reloading before it is marked as synced would
  // test a sign-up that the server does not have yet.
  await expect.poll(() => localStorage.getItem("signup-progress")).toContain('"serverSynced":true');

  const after = await reload();
  await confirmEmail(after, await readCode(email));
  expect(after.state.loginForm?.fields.email).toBe(email);
  await logIn(after, email);
  // No step to the dashboard follows, which is what taking up an invitation would have added.
  expect(after.path).toEqual([ROUTES.AUTH_SIGN_IN]);
  expect(await readBusinessName()).toBe("Bunga Raya Spa");
});

test("an invitation outlives a reload and a lost connection, and is taken up after the sign-in", async () => {
  const email = makeEmail();
  const before = visit();
  await fillSignUp(before, email, ` ${(await invite(email)).invitationCode} `);
  await before.do.onSignUpClicked();
  const after = await reload();
  await confirmEmail(after, await readCode(email));
  // Both a rejected request and a 503 must leave the person signed out with the invitation kept,
  // so that the next login can try again.
  for (const trouble of [() => Promise.reject(new TypeError("Failed to fetch")), beDown]) {
    await answerJoining(trouble, () => logIn(after, email));
    expect(after.state).toMatchObject({ signedIn: false, loginForm: { formError: "UnknownLoginError" } });
  }
  await logIn(after, email);
  expect(after.path).toEqual([ROUTES.AUTH_SIGN_IN, `!${ROUTES.DASHBOARD}`]);
  expect(await readBusinessName()).toBe(DEMO_BUSINESS);
});

test("an invitation outlives a forgotten password", async () => {
  const email = makeEmail();
  const before = visit();
  await fillSignUp(before, email, (await invite(email)).invitationCode);
  await before.do.onSignUpClicked();
  const after = await reload();
  await confirmEmail(after, await readCode(email));
  after.do.onResetPasswordFormEmailUpdated(email);
  await after.do.onResetPasswordClicked();
  await setNewPassword(after, await readCode(email));
  expect(after.path.at(-1)).toBe(`!${ROUTES.DASHBOARD}`);
  expect(await readBusinessName()).toBe(DEMO_BUSINESS);
});

test("an invitation code that was typed for one e-mail is not used for another", async () => {
  const visitor = visit();
  await fillSignUp(visitor, makeEmail(), "ABC123");
  await visitor.do.onSignUpClicked();
  const email = await addAccount();
  await logIn(visitor, email);
  expect(visitor.state.user?.email).toBe(email);
  // Had the code been tried for this account, a join-error would show up here, as it does below
  // for a code that nobody sent.
  expect(visitor.toasts).toEqual([]);
});

test("with nothing left of a sign-up the person is asked to start again", async () => {
  const visitor = visit();
  await confirmEmail(visitor, "123456");
  expect(visitor.toasts).toEqual(["session-not-found"]);
});

test.each([
  ["the code of an invitation leads to that business", true, [`!${ROUTES.DASHBOARD}`], DEMO_BUSINESS, []],
  ["a code that nobody sent leaves people with their own", false, [], "Mei Lim", ["join-error"]],
])("%s", async (_name, isInvited, path, businessName, failures) => {
  const email = makeEmail();
  const { invitationCode } = isInvited ? await invite(email) : { invitationCode: "ABC123" };
  const visitor = visit();
  await fillSignUp(visitor, email, invitationCode);
  await visitor.do.onSignUpClicked();
  await confirmEmail(visitor, await readCode(email));
  // The first entry is the step to the code page, which both cases share.
  expect(visitor.path.slice(1)).toEqual(path);
  expect(visitor.toasts.filter((toast) => toast === "join-error")).toEqual(failures);
  expect(await readBusinessName()).toBe(businessName);
});

test("an invited person follows the link, also when somebody else is still signed in", async () => {
  const email = makeEmail();
  const invitation = await invite(email);
  const visitor = visit();
  await fillSignUp(visitor, email);
  visitor.do.onSignUpFormValuesUpdated("phoneNumber", "");
  const sending = visitor.do.onJoinClicked(invitation);
  // Typing while the request is under way must not end the loading state or mark the form as
  // invalid.
  visitor.do.onJoinFormValuesUpdated("lastName", "Lim Abdullah");
  expect(visitor.state.signUpForm).toMatchObject({ loading: true, invalid: false });
  await sending;
  expect(visitor.path).toEqual([ROUTES.AUTH_JOIN_CONFIRM]);

  await signIn({ username: await addAccount(), password: PASSWORD });
  visitor.do.onJoinConfirmFormValuesUpdated("pin", await readCode(email));
  const confirm = visitor.do.onJoinConfirmed;
  // The same form is sent three times: refused, then unreachable, then for real. The e-mail is
  // proven early on, so a code already used must not stop the later tries.
  await answerJoining(async () => Response.json({ message: "No" }, { status: 400 }), confirm);
  expect(visitor.path).toHaveLength(1);
  expect(visitor.state.joinConfirmForm?.formError).toBe("JoinExistingBusinessFailed");
  await answerJoining(beDown, confirm);
  expect(visitor.state.joinConfirmForm?.formError).toBe("ServicesNotReached");
  await confirm();
  expect(visitor.path.at(-1)).toBe(`!${ROUTES.DASHBOARD}`);
  expect(await readBusinessName()).toBe(DEMO_BUSINESS);
});

test("whoever has an account already opens the link, signs in and has joined", async () => {
  const email = await addAccount();
  const visitor = visit();
  visitor.do.onInvitationOpened(email, await invite(email));
  await logIn(visitor, email);
  expect(visitor.path).toEqual([`!${ROUTES.DASHBOARD}`]);
  expect(await readBusinessName()).toBe(DEMO_BUSINESS);
});

test("a link of somebody's own making ends in an account without a business", async () => {
  const email = makeEmail();
  const visitor = visit();
  await fillSignUp(visitor, email);
  // Unlike what invite returns, this has no invitation code. The account is made and can sign in,
  // but gets neither that business nor one of its own.
  await visitor.do.onJoinClicked({ businessId: "seri-melati", userId: "aisyah" });
  visitor.do.onJoinConfirmFormValuesUpdated("pin", await readCode(email));
  await visitor.do.onJoinConfirmed();
  expect(visitor.state.joinConfirmForm).toMatchObject({ formError: "JoinExistingBusinessFailed" });

  await logIn(visitor, email);
  expect(visitor.state.user?.email).toBe(email);
  expect(await readBusinessName()).toBeUndefined();
});

/** Another page's calls go on undisturbed, unlike with the platform's own trouble on request. */
async function answerJoining(answer: () => Promise<Response>, work: () => Promise<void>) {
  // Taken before the spy is set, or the calls passed on would come back to the spy without end.
  const realFetch = window.fetch;
  const fetch = vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    const isHit = input instanceof Request && input.url.endsWith("/subscription/actions");
    return isHit ? answer() : realFetch(input, init);
  });
  await work();
  // The next attempt in the same test needs the real answer again, so this cannot wait for
  // afterEach.
  fetch.mockRestore();
}
