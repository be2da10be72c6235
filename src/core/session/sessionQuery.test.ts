/*
 * Checks when the session query asks again, and what it keeps when it is refused. The identity
 * client and fetch are replaced, while the code between them runs as it is. With fake timers a
 * minute passes at once, and readForAMinute turns the calls of a mock into the seconds at which
 * they came. Two sets of waits are at work: those inside ensureFreshCognitoSession for a bad
 * connection, and those of the query after a failed load.
 */
import { environmentManager, focusManager, QueryClient, QueryObserver } from "@tanstack/react-query";
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { sessionQuery } from "./sessionQuery.ts";

/**
 * vi.mock is moved above the imports, so the object that it hands out has to be made by vi.hoisted
 * to exist in time.
 */
const identity = vi.hoisted(() => ({ fetchAuthSession: vi.fn(), fetchUserAttributes: vi.fn() }));
vi.mock("../identity/identityClient.ts", () => identity);

const fetch = vi.fn((_request: Request) => Promise.resolve(Response.json({ result: [SESSION] })));
const SESSION = { user: { userId: "mei" }, business: { businessId: "b" }, branches: [] };
const USER = { username: "mei", userId: "mei" };
const SIGNED_IN = { tokens: { idToken: "token" } };
const refuse = (status: number) => async () => Response.json({ message: "No" }, { status });

const isServer = environmentManager.isServer();
// Otherwise nothing is tried again by itself.
beforeAll(() => environmentManager.setIsServer(() => false));
// The manager is shared, so the value from before is put back.
afterAll(() => environmentManager.setIsServer(() => isServer));

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("fetch", fetch);
  // reportFailure reads the pathname when a load fails.
  vi.stubGlobal("location", { pathname: "/home" });
  identity.fetchAuthSession.mockReset().mockResolvedValue(SIGNED_IN);
  identity.fetchUserAttributes.mockReset().mockResolvedValue({ email: "mei@salon.example" });
  // Clears the calls but keeps the implementation of the test before, so a test that gets as far
  // as fetch sets its own.
  fetch.mockClear();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Reads the session for a minute, as a page does; tells at which seconds it was asked for. */
async function readForAMinute(ask: { mock: { calls: unknown[] } }, client = new QueryClient()) {
  const reader = new QueryObserver(client, sessionQuery(USER, null));
  const leave = reader.subscribe(() => {});
  const seconds: number[] = [];
  for (let second = 0; second < 60; second += 1) {
    const before = seconds.length;
    // The first step moves no time. It just lets the load that begins with the subscription run.
    await vi.advanceTimersByTimeAsync(second === 0 ? 0 : 1000);
    for (let call = before; call < ask.mock.calls.length; call += 1) seconds.push(second);
  }
  leave();
  return { seconds, result: reader.getCurrentResult() };
}

test("without a session a refused load is tried again after 1, 2 and 4 seconds, and then no more", async () => {
  fetch.mockImplementation(refuse(500));
  const { seconds, result } = await readForAMinute(fetch);
  // The waits add up: 0 + 1 = 1, 1 + 2 = 3, 3 + 4 = 7. After the fourth error there is no delay
  // left in the list, and the query stops.
  expect(seconds).toEqual([0, 1, 3, 7]);
  expect(result).toMatchObject({ status: "error", data: undefined });
});

test("a bad connection to the identity provider gets three more tries in each load", async () => {
  identity.fetchAuthSession.mockRejectedValueOnce(new Error("Failed to fetch"));
  identity.fetchAuthSession.mockRejectedValueOnce(new Error("Failed to fetch"));
  fetch.mockImplementation(async () => Response.json({ result: [SESSION] }));
  const { seconds, result } = await readForAMinute(identity.fetchAuthSession);
  // These waits of 1 and 2 seconds belong to a single load, which the query does not see as
  // failed.
  expect(seconds.slice(0, 3)).toEqual([0, 1, 3]);
  expect(result.data).toEqual(SESSION);
});

test("a person without a business is an answer, and a refusal later leaves the session as it was", async () => {
  fetch.mockImplementation(async () => Response.json({ result: [] }));
  const client = new QueryClient();
  const first = await readForAMinute(fetch, client);
  expect(first).toMatchObject({ seconds: [0], result: { status: "success", data: {} } });

  // With data in the cache, a later refusal falls under the rule of a minute and not under the
  // short waits.
  client.setQueryData(sessionQuery(USER, null).queryKey, SESSION as never);
  fetch.mockClear().mockImplementation(refuse(500));
  // Data that was just set counts as fresh for a minute, and without this the new reader would not
  // ask at all.
  await client.invalidateQueries();
  const later = await readForAMinute(fetch, client);
  // The next try is due after 60 seconds, and the helper moves the clock by 59.
  expect(later).toMatchObject({ seconds: [0], result: { data: SESSION } });
});

test("a sign-in that has ended is not tried again", async () => {
  // Succeeds without tokens, which readFacts turns into an authentication error. Neither set of
  // waits applies to that.
  identity.fetchAuthSession.mockResolvedValue({});
  const { seconds, result } = await readForAMinute(identity.fetchAuthSession);
  expect(seconds).toEqual([0]);
  expect(String(result.error)).toContain("UserUnAuthenticatedException");
});

test("a tab that is shown again reads the session at most once a minute, and one that is never left every ten, or a minute after a refusal", async () => {
  fetch.mockImplementation(async () => Response.json({ result: [SESSION] }));
  const client = new QueryClient();
  // A client has to be mounted to hear from the focusManager.
  client.mount();
  const leave = new QueryObserver(client, sessionQuery(USER, null)).subscribe(() => {});
  const countReadsAfter = async (seconds: number) => {
    fetch.mockClear();
    await vi.advanceTimersByTimeAsync(seconds * 1000);
    return fetch.mock.calls.length;
  };
  const showAgain = () => {
    // The manager tells its listeners of changes only, so the focus has to be lost before it can
    // come back.
    focusManager.setFocused(false);
    focusManager.setFocused(true);
    return countReadsAfter(0);
  };
  expect(await countReadsAfter(50)).toBe(1);
  expect(await showAgain()).toBe(0);
  expect(await countReadsAfter(20)).toBe(0);
  // The data is 70 seconds old, past its minute, so the first return reads it. The second finds it
  // fresh.
  expect([await showAgain(), await showAgain()]).toEqual([1, 0]);
  expect(await countReadsAfter(600)).toBe(1);
  fetch.mockImplementationOnce(refuse(503));
  expect(await countReadsAfter(600)).toBe(1);
  // The refusal before shortens the wait to a minute. The read that follows succeeds, and the next
  // is ten minutes away again.
  expect([await countReadsAfter(60), await countReadsAfter(60)]).toEqual([1, 0]);
  // Takes back the forced focus, as the manager is shared beyond this test.
  focusManager.setFocused(undefined);
  leave();
  client.unmount();
});
