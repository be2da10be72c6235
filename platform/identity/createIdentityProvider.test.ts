// What the real client, which the browser tests drive, never tries or never waits for.
import { expect, test } from "vitest";
import type { Member } from "../../contracts/records/Member.ts";
import { createOutbox } from "../outbox.ts";
import { openRecordStore } from "../RecordStore.ts";
import { type ConfirmedPerson, createIdentityProvider } from "./createIdentityProvider.ts";

const EMAIL = "aisyah@salon.example";
const PASSWORD = "Orchid-2026";
const HOUR = 3600;

// Each restart builds a new provider on the same store and clock, so a token is recognised
// afterwards only if its session was stored.
test("codes and sign-ins run out with time, not with a restart", async () => {
  const { call, identity, readCode, clock, restart } = openProvider();
  identity.ensureAccount({ email: EMAIL, password: PASSWORD, attributes: {} });
  const { idToken, refreshToken } = readSession(identity.openSession(EMAIL));
  const refresh = { RefreshToken: refreshToken };

  clock.time += HOUR - 1;
  expect(await restart().identify(`Bearer ${idToken}`)).toMatchObject({ email: EMAIL });
  // The ID token is good at 3599 seconds and refused at exactly 3600, while the refresh token
  // still works.
  clock.time += 1;
  await expect(identity.identify(`Bearer ${idToken}`)).rejects.toMatchObject({ status: 401 });
  expect(await call("GetTokensFromRefreshToken", refresh)).toHaveProperty("AuthenticationResult.IdToken");
  clock.time += 30 * 24 * HOUR;
  expect(await call("GetTokensFromRefreshToken", refresh)).toMatchObject({
    __type: "NotAuthorizedException",
  });

  await call("ForgotPassword", { Username: EMAIL });
  const reset = { Username: EMAIL, Password: "Jasmine-2027", ConfirmationCode: readCode() };
  // A password code lives one hour, and the moment of expiry already counts as too late. The new
  // password meets the rules, so the refusal can only come from the code.
  clock.time += HOUR;
  expect(await call("ConfirmForgotPassword", reset)).toMatchObject({ __type: "ExpiredCodeException" });
});

test("nobody gets past the password without proving it", async () => {
  const { call, identity } = openProvider();
  identity.ensureAccount({ email: EMAIL, password: PASSWORD, attributes: {} });
  const start = (SRP_A: string) =>
    call("InitiateAuth", { AuthFlow: "USER_SRP_AUTH", AuthParameters: { USERNAME: EMAIL, SRP_A } });

  // With a zero the key would be the same whatever the password is.
  expect(await start("0")).toMatchObject({ __type: "InvalidParameterException" });

  // Any hexadecimal value other than zero gets a challenge, which is all that is needed here; no
  // proof of the password is ever computed.
  const { ChallengeParameters: challenge } = await start("1234abcd");
  // Answers a different challenge from the one that was set: the block of the password challenge
  // is passed off as the session of the step that chooses a new password.
  const response = {
    ChallengeName: "NEW_PASSWORD_REQUIRED",
    Session: challenge.SECRET_BLOCK,
    ChallengeResponses: { USERNAME: EMAIL, NEW_PASSWORD: "Jasmine-2027" },
  };
  expect(await call("RespondToAuthChallenge", response)).toMatchObject({ __type: "NotAuthorizedException" });
});

test("a confirmed person can be given a business, and an invited one keeps the one of the invitation", async () => {
  // The callback uses `identity` before the line has assigned it, which works because it runs only
  // later, during ConfirmSignUp. It leaves a person alone who already has a business, as the
  // invited one does.
  const { call, identity, readCode, store, clock } = openProvider(({ username, attributes }) => {
    if (attributes["custom:businessId"] !== undefined) return;
    identity.setAttributes(username, { "custom:businessId": "b-2", "custom:userId": "u-2" });
  });
  // The capital in the address is deliberate: the sign-up below writes it in lower case and must
  // still match the invitation.
  const member: Member = {
    businessId: "b-1",
    userId: "u-1",
    userEmail: "Mei@salon.example",
    state: "invited",
    invitedAt: clock.time,
  };
  store.shelf<Member>("members").put("b-1", "u-1", member);
  const signUp = async (email: string, UserAttributes: object[]) => {
    await call("SignUp", { Username: email, Password: PASSWORD, UserAttributes });
    await call("ConfirmSignUp", { Username: email, ConfirmationCode: readCode() });
    return identity.identify(`Bearer ${readSession(identity.openSession(email)).idToken}`);
  };

  // The store holds no member record for b-2 and u-2, so the caller has a business but no member.
  expect(await signUp(EMAIL, [])).toMatchObject({ businessId: "b-2", userId: "u-2", member: undefined });
  const invitation = [
    { Name: "custom:businessId", Value: "b-1" },
    { Name: "custom:userId", Value: "u-1" },
  ];
  expect(await signUp("mei@salon.example", invitation)).toMatchObject({ businessId: "b-1", member });
});

/**
 * Everything made here shares one store, outbox and clock, and moving `clock.time` ages tokens and
 * codes without waiting. Counts of failed attempts live in the provider, so a restart begins them
 * anew.
 */
function openProvider(onConfirmed?: (person: ConfirmedPerson) => void) {
  const clock = { time: 1_800_000_000 };
  const now = () => clock.time;
  const store = openRecordStore();
  const outbox = createOutbox(store, now);
  const restart = () => createIdentityProvider({ store, outbox, now, ...(onConfirmed && { onConfirmed }) });
  const identity = restart();
  return {
    clock,
    store,
    restart,
    identity,
    // Relies on the outbox listing the newest message first; otherwise the second sign-up would
    // read the code of the first.
    readCode: () => outbox.list()[0]?.code,
    async call(name: string, body: object) {
      const headers = { "X-Amz-Target": `AWSCognitoIdentityProviderService.${name}` };
      const request = new Request("http://platform/", {
        method: "POST",
        headers,
        body: JSON.stringify(body),
      });
      // Refusals come back as JSON with a `__type`, so tests compare the answer instead of
      // catching an error.
      return (await identity.handle(request)).json();
    },
  };
}

/**
 * Finds tokens by the end of their key, whatever stands before it. A missing session or token
 * gives an empty string.
 */
function readSession(session: Record<string, string> = {}) {
  const read = (name: string) => Object.entries(session).find(([key]) => key.endsWith(name))?.[1] ?? "";
  return { idToken: read(".idToken"), refreshToken: read(".refreshToken") };
}
