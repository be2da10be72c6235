// The unchanged identity client against the local platform, and what the services make of its tokens.
import { afterEach, expect, test, vi } from "vitest";
import {
  addAccount,
  makeEmail,
  NEW_PASSWORD,
  openSession,
  PASSWORD,
  readCode,
} from "../../testing/authTestTools.ts";
import { causeFault } from "../../testing/causeFault.ts";
import { skipPauses } from "../../testing/kitTestTools.ts";
import { logger } from "../logging/logger.ts";
import { changePassword, confirmEmailUpdate, updateEmail } from "./credentials.ts";
import { getAuthHeaders } from "./getAuthHeaders.ts";
import * as client from "./identityClient.ts";
import { signOutEverywhere } from "./signOutEverywhere.ts";

afterEach(async () => {
  // Mocks go first, because signing out needs the real fetch, which one test replaces with a
  // failing one. A session left behind would make the next test's sign-in fail with
  // UserAlreadyAuthenticatedException.
  vi.restoreAllMocks();
  await client.signOut();
});

test("signs in, stays signed in with fresh tokens, and ends them on signing out", async () => {
  const email = await addAccount({ attributes: { given_name: "Aisyah" } });
  // The account's address in capitals has to find the same account.
  expect(await client.signIn({ username: email.toUpperCase(), password: PASSWORD })).toMatchObject({
    isSignedIn: true,
  });
  expect(await client.fetchUserAttributes()).toMatchObject({ email, given_name: "Aisyah" });

  const first = await getAuthHeaders();
  await client.fetchAuthSession({ forceRefresh: true });
  const second = await getAuthHeaders();
  // A forced refresh issues a new token although the first has not run out, and getAuthHeaders
  // picks it up because it keeps no copy of its own.
  expect(second).not.toEqual(first);
  expect(await askService(second)).toBe(200);

  await client.signOut();
  // The token itself is the same one that was answered with 200 just before, so the refusal comes
  // from the sign-out and not from its age.
  expect(await askService(second)).toBe(401);
  expect(await getAuthHeaders()).toEqual({ Authorization: "Bearer " });
});

test("a ready session is what the client itself would have stored", async () => {
  const email = await addAccount();
  await client.signIn({ username: email, password: PASSWORD });
  // Only the names of the stored entries are compared, as the tokens differ from one sign-in to
  // the next. Both lists are sorted because storage promises no order.
  const stored = Object.keys(localStorage).filter((key) => key.startsWith("Cognito"));
  const ready = await openSession({ email });
  expect(Object.keys(ready).sort()).toEqual(stored.sort());
  // Clears the client's own entries, so that what follows can only come from the prepared session.
  await client.signOut();

  // With tokens that are old already the client fetches new ones before it uses them.
  useSession(await openSession({ email, lifetime: -60 }));
  // The login name is read back from the prepared entries, since nobody has called signIn after
  // the sign-out.
  expect(await client.getCurrentUser()).toMatchObject({ signInDetails: { loginId: email } });
  expect(await askService(await getAuthHeaders())).toBe(200);
});

test("a token that cannot be renewed for lack of a connection fails the call as the connection would", async () => {
  // The token ran out a minute ago, which forces the client to ask for a new one and so to meet
  // the broken connection below.
  useSession(await openSession({ email: await addAccount(), lifetime: -60 }));
  const report = vi.spyOn(logger, "error");
  skipPauses();
  vi.spyOn(globalThis, "fetch").mockRejectedValue(new TypeError("Failed to fetch"));
  // The failure carries none of the markers that isAuthError looks for, so getIdToken throws a
  // TypeError, as fetch does, instead of answering that nobody is signed in.
  await expect(getAuthHeaders()).rejects.toThrow(TypeError);
  expect(report).toHaveBeenCalledExactlyOnceWith("Error getting token", expect.any(Error));
});

test("the services refuse a missing, forged, expired or revoked token", async () => {
  const email = await addAccount();
  const idToken = readIdToken(await openSession({ email }));
  // A token has three parts joined by dots: header, payload and signature. The payload is skipped
  // here because the forged token brings its own.
  const [header, , signature] = idToken.split(".");
  // The signature belongs to the original payload and cannot fit this one. An expiry of 4e9
  // seconds lies in the year 2096, so the token is not refused for its age.
  const forged = [header, btoa(JSON.stringify({ sub: "somebody", token_use: "id", exp: 4e9 })), signature];
  expect(await askService({})).toBe(401);
  expect(await askService(bearer(forged.join(".")))).toBe(401);
  expect(await askService(bearer(readIdToken(await openSession({ email, lifetime: -1 }))))).toBe(401);

  // This sign-in is a second session of the same account; the token under test still belongs to
  // the prepared one.
  await client.signIn({ username: email, password: PASSWORD });
  // Shows that the token is good before the global sign-out, so that the 401 afterwards can only
  // mean that it was revoked from another session.
  expect(await askService(bearer(idToken))).toBe(200);
  await signOutEverywhere();
  expect(await askService(bearer(idToken))).toBe(401);
});

test("whoever may not sign in learns why by name", async () => {
  const email = await addAccount();
  const signIn = (username: string, password: string) => client.signIn({ username, password });
  await expect(signIn(email, NEW_PASSWORD)).rejects.toMatchObject({ name: "NotAuthorizedException" });
  // An unknown address fails under the same name as a wrong password, so signing in does not tell
  // which of the two it was.
  await expect(signIn(makeEmail(), PASSWORD)).rejects.toMatchObject({ name: "NotAuthorizedException" });
  // An account that must reset its password is not an error to the client: the call resolves and
  // names the next step. The same goes for the unconfirmed one below.
  expect(await signIn(await addAccount({ mustReset: true }), PASSWORD)).toMatchObject({
    nextStep: { signInStep: "RESET_PASSWORD" },
  });
  const unconfirmed = makeEmail();
  await client.signUp({ username: unconfirmed, password: PASSWORD });
  expect(await signIn(unconfirmed, PASSWORD)).toMatchObject({ nextStep: { signInStep: "CONFIRM_SIGN_UP" } });
  await signIn(email, PASSWORD);
  // The password is right; what is refused is signing in on top of a session that is still there.
  await expect(signIn(email, PASSWORD)).rejects.toMatchObject({ name: "UserAlreadyAuthenticatedException" });
});

test("a temporary password has to be replaced", async () => {
  const username = await addAccount({ isTemporary: true });
  expect(await client.signIn({ username, password: PASSWORD })).toMatchObject({
    nextStep: { signInStep: "CONFIRM_SIGN_IN_WITH_NEW_PASSWORD_REQUIRED" },
  });
  // A refused new password leaves the challenge open, so the next call can answer it again without
  // another sign-in.
  await expect(client.confirmSignIn({ challengeResponse: "short" })).rejects.toMatchObject({
    name: "InvalidPasswordException",
  });
  expect(await client.confirmSignIn({ challengeResponse: NEW_PASSWORD })).toMatchObject({ isSignedIn: true });

  await client.signOut();
  // This flow sends the password itself, where the client by default only proves knowledge of it
  // through the SRP exchange. The replaced password has to be refused and the new one accepted
  // here too.
  const options = { authFlowType: "USER_PASSWORD_AUTH" } as const;
  await expect(client.signIn({ username, password: PASSWORD, options })).rejects.toMatchObject({
    name: "NotAuthorizedException",
  });
  expect(await client.signIn({ username, password: NEW_PASSWORD, options })).toMatchObject({
    isSignedIn: true,
  });
});

test("a person signs up, proves the address and is signed in", async () => {
  const username = makeEmail();
  const userAttributes = {
    email: username,
    given_name: "Mei",
    family_name: "",
    phone_number: "+60123456789",
  };
  const person = { username, password: PASSWORD, options: { userAttributes, autoSignIn: true } };
  expect(await client.signUp(person)).toMatchObject({ nextStep: { signUpStep: "CONFIRM_SIGN_UP" } });
  // The name is taken from the first sign-up on, even though its address is not confirmed yet.
  await expect(client.signUp(person)).rejects.toMatchObject({ name: "UsernameExistsException" });

  // Has to be read before the code is sent again, or both reads would give the newer one.
  const firstCode = await readCode(username);
  await client.resendSignUpCode({ username });
  const confirmationCode = await readCode(username);
  // Two codes can happen to be equal, and then the first would be accepted; "none" takes its place
  // as a code that cannot match. Otherwise this also shows that sending a new code ends the old
  // one.
  const wrongCode = firstCode === confirmationCode ? "none" : firstCode;
  await expect(client.confirmSignUp({ username, confirmationCode: wrongCode })).rejects.toMatchObject({
    name: "CodeMismatchException",
  });
  await client.confirmSignUp({ username, confirmationCode });
  // Works without a password only because the sign-up was made with autoSignIn set.
  expect(await client.autoSignIn()).toMatchObject({ isSignedIn: true });
  expect(await client.fetchUserAttributes()).toMatchObject(userAttributes);
});

test("nobody joins a business that has not invited them", async () => {
  const username = makeEmail();
  const claim = { "custom:businessId": "somebody-elses", "custom:userId": "owner" };
  const options = { userAttributes: { email: username, ...claim } };
  // The sign-up is not refused for claiming a business, so the test has to look at what was stored
  // after signing in.
  await client.signUp({ username, password: PASSWORD, options });
  await client.confirmSignUp({ username, confirmationCode: await readCode(username) });
  await client.signIn({ username, password: PASSWORD });
  expect(await client.fetchUserAttributes()).toMatchObject({ "custom:businessId": "" });
  // Once signed in, a person cannot write these attributes either.
  await expect(client.updateUserAttributes({ userAttributes: claim })).rejects.toMatchObject({
    name: "NotAuthorizedException",
  });
});

test("a forgotten password is replaced with a code", async () => {
  const username = await addAccount();
  // Unlike signing in, asking for a reset does name an unknown address.
  await expect(client.resetPassword({ username: makeEmail() })).rejects.toMatchObject({
    name: "UserNotFoundException",
  });
  await client.resetPassword({ username });
  const confirmationCode = await readCode(username);
  await client.confirmResetPassword({ username, confirmationCode, newPassword: NEW_PASSWORD });
  expect(await client.signIn({ username, password: NEW_PASSWORD })).toMatchObject({ isSignedIn: true });
  // The code is the right one but has been used, and a used code counts as expired.
  await expect(
    client.confirmResetPassword({ username, confirmationCode, newPassword: PASSWORD }),
  ).rejects.toMatchObject({ name: "ExpiredCodeException" });
});

test("changing the password needs the current one and ends in the attempt limit", async () => {
  const username = await addAccount();
  // Nobody is signed in yet, so getCurrentUser inside changePassword fails before any password is
  // sent.
  await expect(changePassword(PASSWORD, NEW_PASSWORD)).rejects.toMatchObject({
    name: "UserUnAuthenticatedException",
  });
  await client.signIn({ username, password: PASSWORD });
  // A failure other than NotAuthorizedException passes through changePassword unchanged, so the
  // caller learns that the new password is the problem.
  await expect(changePassword(PASSWORD, "short")).rejects.toMatchObject({ name: "InvalidPasswordException" });
  await changePassword(PASSWORD, NEW_PASSWORD);

  // Each of them asks for both passwords.
  for (let attempt = 1; attempt <= 2; attempt += 1) {
    // The current password is NEW_PASSWORD by now, so both PASSWORD and "Another-1" are refused:
    // two failed attempts a call, four after the loop.
    await expect(changePassword(PASSWORD, "Another-1")).rejects.toThrow("Current Password is incorrect");
  }
  // Adds the last failures needed to reach the limit. How this call itself ends does not matter,
  // so its failure is swallowed.
  await changePassword(PASSWORD, "Another-1").catch(() => {});
  // The current password is right this time, so only the attempt limit can be the reason for the
  // refusal.
  const refusal: unknown = await changePassword(NEW_PASSWORD, PASSWORD).catch((failure) => failure);
  expect(String(refusal)).toBe("LimitExceededException: Attempt limit exceeded, please try after some time.");
});

test.each(["drop", "cut"] as const)("a password is changed although the answer is lost: %s", async (kind) => {
  const username = await addAccount();
  await client.signIn({ username, password: PASSWORD });
  // Only the first request is disturbed, so the repeated one gets through. If the first did change
  // the password, the old one is refused on repeating, and changePassword then succeeds by trying
  // the new one as the current.
  await causeFault({ path: "ChangePassword", kind, times: 1 });
  await changePassword(PASSWORD, NEW_PASSWORD);
  await changePassword(NEW_PASSWORD, PASSWORD);
});

test("a new e-mail counts once its code is given", async () => {
  const [username, newEmail, takenEmail] = [await addAccount(), makeEmail(), await addAccount()];
  await client.signIn({ username, password: PASSWORD });
  // An address that belongs to another account is refused on asking, before any code is involved.
  await expect(updateEmail(takenEmail)).rejects.toMatchObject({ name: "AliasExistsException" });
  await expect(updateEmail("no address")).rejects.toMatchObject({ name: "InvalidParameterException" });
  // Spaces and capitals are removed by normalizeEmail, which is why the code can be read under the
  // plain address below.
  expect(await updateEmail(` ${newEmail.toUpperCase()} `)).toMatchObject({ email: { isUpdated: false } });
  // Until the code is given, the old address stays the account's.
  expect(await client.fetchUserAttributes()).toMatchObject({ email: username });
  await confirmEmailUpdate(await readCode(newEmail));
  expect(await client.fetchUserAttributes()).toMatchObject({ email: newEmail });
});

function useSession(session: Record<string, string>) {
  // The client finds its session in localStorage, so writing the entries there is enough to be
  // signed in, without a call to signIn.
  for (const [key, value] of Object.entries(session)) localStorage.setItem(key, value);
}

function readIdToken(session: Record<string, string>): string {
  return Object.entries(session).find(([key]) => key.endsWith(".idToken"))?.[1] ?? "";
}

const bearer = (token: string) => ({ Authorization: `Bearer ${token}` });

/**
 * Answers the status alone, since fetch resolves for a 401 just as for a 200. It rejects only if
 * no answer comes.
 */
async function askService(headers: Record<string, string>): Promise<number> {
  const answer = await fetch("/services/account/initial", { method: "POST", headers, body: "{}" });
  return answer.status;
}
