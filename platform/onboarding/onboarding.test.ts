// From the sign-up to a place in a business.
import { afterAll, expect, test } from "vitest";
import type { Member } from "../../contracts/records/Member.ts";
import type { SignupSessionRecord } from "../../contracts/records/SignupSession.ts";
import type { JoinWithCode } from "../../contracts/services/AccountActions.ts";
import { createPlatform } from "../createPlatform.ts";
import { DEMO_BUSINESS_ID } from "../seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../shelfOf.ts";
import { inviteMember } from "./inviteMember.ts";

let hoursLater = 0;
const now = () => Math.floor(Date.now() / 1000) + hoursLater * 3600;
const platform = createPlatform({ now });
const { store, outbox, identity } = platform;
afterAll(() => platform.close());

const makeEmail = () => `${crypto.randomUUID()}@salon.example`;

test("a new owner's business has the name that was asked for, else the person's", async () => {
  const email = makeEmail();
  const typed = { businessName: "Bunga Raya Spa", phoneNumber: "+60123456789" };
  const session = await startSession({ email, ...typed });
  const update = { ...session, email, businessName: undefined };
  await post("/services/account/signup/sessions", { action: "update", result: update });
  expect(await signUp(email)).toMatchObject({
    user: { userEmail: email, userPhoneNo: typed.phoneNumber, orgAccessLevel: "admin", state: "active" },
    business: { name: "Bunga Raya Spa" },
    branches: [{ name: "Bunga Raya Spa" }],
  });
  expect(await signUp(makeEmail())).toMatchObject({ business: { name: "Mei Lim" } });
});

test("a sign-up session that is unknown, expired or somebody else's is not touched", async () => {
  const session = await startSession({ email: makeEmail(), businessName: "First" });
  const second = await startSession({ ...session, businessName: "Second" });
  expect(second.sessionId).not.toBe(session.sessionId);
  expect(await readSession(session.sessionId)).toMatchObject({ result: { businessName: "First" } });

  const old = await startSession({ signupSession: { ...session.signupSession, expiresAt: now() } });
  const unknown = { ...session, sessionId: "nobody's" };
  for (const result of [old, unknown]) {
    expect(await post("/services/account/signup/sessions", { action: "update", result })).toMatchObject({
      message: "Not found",
    });
  }
});

test("an invited person joins with the code that was sent, and leaves no empty business behind", async () => {
  const email = makeEmail();
  const own = (await signUp(email)).business.businessId;
  const join = (invitationCode?: string, address = email) => joinAs(address, { invitationCode });
  expect(await join()).toMatchObject(REFUSAL);

  const member: Member = { userId: "u-1", businessId: DEMO_BUSINESS_ID, userEmail: email.toUpperCase() };
  const { invitationCode = "" } = inviteMember({ store, outbox, now }, { ...member, userFirstName: "美芳" });
  const [message] = outbox.list(email);
  expect(message).toMatchObject({ code: expect.stringMatching(/^[A-Z2-9]{6}$/) });
  const data = new URL(message?.link ?? "", "http://localhost").searchParams.get("data") ?? "";
  expect(JSON.parse(atob(data))).toMatchObject({ userId: "u-1", firstName: "美芳" });

  expect(await join("ABC123")).toMatchObject(REFUSAL);
  expect(await join(invitationCode, "newcomer@orvella.example")).toMatchObject(REFUSAL);
  expect(await join(invitationCode.toLowerCase())).toEqual({ businessId: DEMO_BUSINESS_ID });
  // The answer may have been lost on its way.
  expect(await join(invitationCode)).toEqual({ businessId: DEMO_BUSINESS_ID });
  expect(await readStart(email)).toMatchObject({
    user: { userId: "u-1", state: "active" },
    business: { businessId: DEMO_BUSINESS_ID },
  });
  expect(shelfOf(store, "businesses").get(own, own)).toBeUndefined();
  expect(shelfOf(store, "members").count(own)).toBe(0);
});

test("whoever is invited gets no business of her own, and keeps the names that she typed", async () => {
  const email = makeEmail();
  const given = { userFirstName: "M.", userLastName: "Tan", userPhoneNo: "+60199999999" };
  const member: Member = { userId: "u-2", businessId: DEMO_BUSINESS_ID, userEmail: email, ...given };
  const { invitationCode } = inviteMember({ store, outbox, now }, member);
  expect(await signUp(email, { given_name: "Mei" })).toBeUndefined();

  hoursLater = 72;
  expect(await joinAs(email, { invitationCode })).toMatchObject(REFUSAL);
  inviteMember({ store, outbox, now }, member);
  expect(await joinAs(email)).toEqual({ businessId: DEMO_BUSINESS_ID });
  expect((await readStart(email)).user).toMatchObject({ ...given, userFirstName: "Mei", state: "active" });
});

test("the link decides which of two invitations is taken up, and an expired one stands for no other", async () => {
  const email = makeEmail();
  const userId = "u-4";
  for (const businessId of ["first-salon", "second-salon"]) {
    shelfOf(store, "members").put(businessId, "owner", { userId: "owner", businessId, userEmail: "" });
    inviteMember({ store, outbox, now }, { userId, businessId, userEmail: email });
  }
  // She had followed the first link, and not come to its end.
  const claim = { "custom:businessId": "first-salon", "custom:userId": userId };
  expect(await signUp(email, claim)).toMatchObject({ user: { state: "invited" } });
  expect(await joinAs(email, { businessId: "third-salon", userId })).toMatchObject(REFUSAL);
  expect(await joinAs(email, { businessId: "second-salon", userId })).toEqual({ businessId: "second-salon" });
  expect(shelfOf(store, "members").count("first-salon")).toBe(2);
});

test("whoever names a business gets it, although a salon expects her, and is asked before she loses it", async () => {
  const email = makeEmail();
  const { businessId, userId } = inviteMember(
    { store, outbox, now },
    { userId: "u-5", businessId: DEMO_BUSINESS_ID, userEmail: email },
  );
  await startSession({ email, businessName: "Bunga Raya Spa" });
  expect(await signUp(email)).toMatchObject({ business: { name: "Bunga Raya Spa" } });
  expect(await joinAs(email, { businessId, userId })).toMatchObject({
    code: "LOSES_OWN_BUSINESS",
    details: { name: "Bunga Raya Spa" },
  });
  expect(await readStart(email)).toMatchObject({ business: { name: "Bunga Raya Spa" } });
  expect(await joinAs(email, { businessId, userId, mayLoseOwnBusiness: true })).toEqual({ businessId });
});

test("an account that is granted again keeps the name and the number that the team has corrected", async () => {
  const email = makeEmail();
  const change = (userId: string, operation: string, data: object) =>
    send("PUT", `/services/business/business/${DEMO_BUSINESS_ID}/users/${userId}`, {
      body: JSON.stringify({ data, options: { operation } }),
      headers: authorize("aisyah@orvella.example"),
    });
  const { user } = await change("create", "create", { userEmail: email, accAccess: true });
  await signUp(email, { given_name: "mei", phone_number: "+60199999999" });
  await joinAs(email);
  expect((await readStart(email)).user).toMatchObject({ userFirstName: "mei" });

  await change(user.userId, "revoke_account", {});
  const corrected = { userFirstName: "Mei Fong", userPhoneNo: "+60123456789" };
  await change(user.userId, "update", corrected);
  await change(user.userId, "grant_account", { userEmail: email });
  await joinAs(email);
  expect((await readStart(email)).user).toMatchObject({ ...corrected, state: "active" });
});

test("whoever has set up a business of her own agrees to lose it before she joins another", async () => {
  const email = makeEmail();
  const { business, branches } = await signUp(email);
  const { businessId } = business;
  const headers = authorize(email);
  const body = JSON.stringify({ ...branches[0], branchId: "create", name: "Penang" });
  await send("PUT", `/services/business/business/${businessId}/branches`, { body, headers });
  inviteMember({ store, outbox, now }, { userId: "u-6", businessId: DEMO_BUSINESS_ID, userEmail: email });
  expect(await joinAs(email)).toMatchObject({
    code: "LOSES_OWN_BUSINESS",
    details: { name: "Mei Lim", branches: expect.arrayContaining(["Mei Lim", "Penang"]) },
  });
  expect((await readStart(email)).branches).toHaveLength(2);
  expect(await joinAs(email, { mayLoseOwnBusiness: true })).toEqual({ businessId: DEMO_BUSINESS_ID });
  expect(store.listShelves(businessId)).toEqual([]);
});

test("nobody loses a business in use to an invitation", async () => {
  const email = makeEmail();
  const own = (await signUp(email)).business.businessId;
  shelfOf(store, "customers").put(own, "c-1", { customerId: "c-1", businessId: own });
  inviteMember({ store, outbox, now }, { userId: "u-3", businessId: DEMO_BUSINESS_ID, userEmail: email });
  const answer = await joinAs(email, { mayLoseOwnBusiness: true });
  expect(answer).toMatchObject({ message: expect.stringContaining("in use") });
  expect(await readStart(email)).toMatchObject({ business: { businessId: own } });
});

const REFUSAL = { message: expect.stringContaining("Invalid or expired invitation code") };

const joinAs = (email: string, invitation: Partial<JoinWithCode> = {}) =>
  post("/services/account/subscription/actions", { action: "join-with-code", ...invitation }, email);

async function signUp(email: string, names = { given_name: "Mei", family_name: "Lim" } as object) {
  const attributes = { email, ...names };
  const UserAttributes = Object.entries(attributes).map(([Name, Value]) => ({ Name, Value }));
  await callIdentity("SignUp", { Username: email, Password: "Orchid-2026", UserAttributes });
  await callIdentity("ConfirmSignUp", { Username: email, ConfirmationCode: outbox.list(email)[0]?.code });
  return readStart(email);
}

const readStart = async (email: string) =>
  (await post("/services/account/initial", { userEmail: email }, email)).result[0];

async function startSession(session: Partial<SignupSessionRecord>): Promise<SignupSessionRecord> {
  const result: SignupSessionRecord = {
    prospectId: "p",
    sessionId: crypto.randomUUID(),
    email: makeEmail(),
    signupSession: { currentStep: "signup", completedSteps: [], status: "active", expiresAt: now() + 60 },
    ...session,
  };
  const answer = await post("/services/account/signup/sessions", { action: "create", result, metadata: {} });
  return { ...result, sessionId: answer.result.sessionId };
}

const readSession = (sessionId: string) => send("GET", `/services/account/signup/sessions/${sessionId}`);

const callIdentity = (call: string, body: object) =>
  send("POST", "/identity", { body: JSON.stringify(body), headers: { "X-Amz-Target": `Identity.${call}` } });

const post = (path: string, body: object, email?: string) =>
  send("POST", path, { body: JSON.stringify(body), headers: authorize(email) });

function authorize(email?: string) {
  const session = email === undefined ? {} : identity.openSession(email);
  const token = Object.entries(session ?? {}).find(([key]) => key.endsWith(".idToken"))?.[1];
  return { Authorization: `Bearer ${token}` };
}

async function send(method: string, path: string, options: RequestInit = {}) {
  const response = await platform.handle(new Request(`http://localhost${path}`, { method, ...options }));
  if (!(response instanceof Response)) throw new Error(`Nobody answers ${path}`);
  return response.json();
}
