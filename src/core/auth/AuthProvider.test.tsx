/*
 * Follows the provider through checking, taking up and ending a session, by the text that a small
 * page draws from useAuth. Most tests first put tokens or the notes of the last visit into
 * localStorage, since the provider looks there once it is mounted, and then send an event, refuse
 * a call or hold back fetch. The query cache is shared by the whole suite and shows whether a
 * person's data goes when the session ends.
 */
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { useLayoutEffect } from "react";
import { flushSync } from "react-dom";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { addAccount, endEverySession, leaveDevice, openSession } from "../../testing/authTestTools.ts";
import { causeFault } from "../../testing/causeFault.ts";
import { skipPauses } from "../../testing/kitTestTools.ts";
import { getAuthHeaders } from "../identity/getAuthHeaders.ts";
import { businessApi } from "../services/serviceClients.ts";
import { useAuth } from "./AuthContext.ts";
import { AuthProvider } from "./AuthProvider.tsx";
import { LEFT_SIGN_IN_KEY, noteLeaving } from "./leftSignIn.ts";
import { AUTH_STORAGE_KEY } from "./mayBeSignedIn.ts";

beforeEach(leaveDevice);
// Timers, fetch, localStorage and idle callbacks are replaced in some tests, and would stay so for
// the next one.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Loading is asked about first: until the check is done, isAuthenticated is no answer yet.
 */
function Who() {
  const { cognitoUser, isAuthenticated, isLoading } = useAuth();
  if (isLoading) return <p>checking</p>;
  return <p>{isAuthenticated ? `in: ${cognitoUser?.email}` : "out"}</p>;
}

/**
 * Made outside start, so that a test can put data into the cache and look for it after the session
 * has ended.
 */
const queryClient = new QueryClient();

function start(child = <Who />) {
  const element = <AuthProvider>{child}</AuthProvider>;
  const router = createMemoryRouter([{ path: "/", element }]);
  return render(
    <QueryClientProvider client={queryClient}>
      <RouterProvider router={router} />
    </QueryClientProvider>,
  );
}

/** Takes up the session of a new account. */
async function startSignedIn() {
  // The session has to be stored before the provider is mounted. Waiting for the email at the end
  // makes sure that what a test does next meets a finished check.
  const email = await addAccount();
  Object.assign(localStorage, await openSession({ email }));
  const screen = await start();
  await expect.element(screen.getByText(`in: ${email}`)).toBeVisible();
  return { ...screen, email };
}

/**
 * "persisted" marks a page that comes back from the browser's back/forward cache. It was frozen
 * there and may have missed the storage events of other tabs.
 */
const restoredFromCache = () => new PageTransitionEvent("pageshow", { persisted: true });

/** What an earlier version has left, with a field that is no more. */
const keepFromLastVisit = (user: object) =>
  localStorage.setItem(
    AUTH_STORAGE_KEY,
    JSON.stringify({ version: 1, state: { signedIn: true, user, view: "sign-in" } }),
  );

test("a saved session is taken up again", async () => {
  await startSignedIn();
});

test("where nobody was ever signed in, nobody waits for the identity provider", async () => {
  // No call is ever answered, and the text below is read without polling, so a provider that
  // waited for one would still show "checking".
  vi.spyOn(window, "fetch").mockReturnValue(new Promise(() => {}));
  const screen = await start();
  expect(screen.container.textContent).toBe("out");
});

test.each([
  ["another tab", () => new StorageEvent("storage", { key: AUTH_STORAGE_KEY })],
  ["a page that was opened from this one", restoredFromCache],
])(
  "signing out in %s ends the session in this one, and leaves nothing to write back",
  async (_place, news) => {
    const screen = await startSignedIn();
    queryClient.setQueryData(["business"], "Salon");
    localStorage.clear();
    // A window gets no storage event for its own changes, so the test sends the one that another
    // tab would have caused.
    window.dispatchEvent(news());
    await expect.element(screen.getByText("out")).toBeVisible();
    await expect.poll(() => queryClient.getQueryCache().getAll()).toEqual([]);
  },
);

test("a sign-out whose tab was closed before it was done ends the session in this one as well", async () => {
  const screen = await startSignedIn();
  // Unlike the test before, this one does not clear localStorage itself: the note and its event
  // are the news of the sign-out.
  noteLeaving();
  skipPauses();
  window.dispatchEvent(new StorageEvent("storage", { key: LEFT_SIGN_IN_KEY, newValue: "hers" }));
  await expect.element(screen.getByText("out")).toBeVisible();
});

test("a session that has ended on all devices ends here with the first call that is refused for it", async () => {
  const screen = await startSignedIn();
  await endEverySession();
  // The answer is not looked at. What counts is that its refusal makes the page find out that the
  // session is over.
  await businessApi.GET("/business/{businessId}", { params: { path: { businessId: "salon" } } });
  await expect.element(screen.getByText("out")).toBeVisible();
});

test("on a device whose clock was put back, a token that has run out unnoticed is renewed", async () => {
  const email = await addAccount();
  // The negative lifetime gives a token that has already run out. With the drift of -720,000
  // milliseconds set below, it still looks valid on this device, so only the service's refusal can
  // show that it is not.
  const session = await openSession({ email, lifetime: -60 });
  const drift = Object.keys(session).find((key) => key.endsWith(".clockDrift")) ?? "";
  // By what the identity client noted when it renewed the tokens, it is twelve minutes earlier.
  Object.assign(localStorage, session, { [drift]: String(-12 * 60 * 1000) });
  const answer = await businessApi.GET("/business/{businessId}", {
    params: { path: { businessId: "salon" } },
    headers: await getAuthHeaders(),
  });
  // She belongs to no business, and the service knows who she is.
  expect(answer.response.status).toBe(403);

  // The call above has renewed the tokens, so the old ones are put back: the provider has to cope
  // with them by itself when it starts.
  Object.assign(localStorage, session, { [drift]: String(-12 * 60 * 1000) });
  const screen = await start();
  await expect.element(screen.getByText(`in: ${email}`)).toBeVisible();
});

test("a call that is refused once the next person has signed in does not go out in her name", async () => {
  Object.assign(localStorage, await openSession({ email: await addAccount() }));
  // Taken while the first person is signed in; the request carries them even though the session
  // changes before its answer arrives.
  const headers = await getAuthHeaders();
  const nextSession = await openSession({ email: await addAccount() });
  // Only the first request is answered here, after the sessions were swapped. A repeated one would
  // reach the service with the next person's tokens and come back with 403, as she belongs to no
  // business. The 401 below therefore shows that nothing was sent again.
  vi.spyOn(window, "fetch").mockImplementationOnce(async () => {
    localStorage.clear();
    Object.assign(localStorage, nextSession);
    return new Response(null, { status: 401 });
  });
  const params = { path: { businessId: "salon" } };
  const { response } = await businessApi.GET("/business/{businessId}", { params, headers });
  expect(response.status).toBe(401);
});

test("where the browser forbids storage, one refused call ends no session that the provider still knows", async () => {
  const screen = await startSignedIn();
  queryClient.setQueryData(["business"], "Salon");
  // The identity client holds on to what it has.
  vi.spyOn(window, "localStorage", "get").mockImplementation(() => {
    throw new DOMException("Access is denied", "SecurityError");
  });
  const fetching = vi.spyOn(window, "fetch");
  // Just one refusal: when the provider is asked afterwards, it still knows the session.
  await causeFault({ path: "/business/", kind: "refuse", status: 401, times: 1 });
  await businessApi.GET("/business/{businessId}", { params: { path: { businessId: "salon" } } });
  // Waits until the provider has been asked. Before that the cache and the text are unchanged in
  // any case, and the two checks below would prove nothing.
  await expect
    .poll(() => fetching.mock.calls.map(([address]) => String(address)).join())
    .toContain("/identity");
  expect(queryClient.getQueryData(["business"])).toBe("Salon");
  await expect.element(screen.getByText(`in: ${screen.email}`)).toBeVisible();
});

test("without a connection the person of the last visit stays signed in", async () => {
  // The token has run out, so it has to be renewed, which fails without a connection. The
  // account's email differs from the one kept from the last visit, so the text tells which of the
  // two was used.
  Object.assign(localStorage, await openSession({ email: await addAccount(), lifetime: -60 }));
  keepFromLastVisit({ userId: "u", email: "mei@salon.example" });
  vi.spyOn(window, "fetch").mockRejectedValue(new TypeError("Failed to fetch"));
  const screen = await start();
  await expect.element(screen.getByText("in: mei@salon.example")).toBeVisible();
});

test("a session that the provider has ended takes its data along, also on a device that is never idle", async () => {
  // Work that sets no timeout is never run, as on a device without an idle moment; work with one
  // runs soon after. Clearing the data must therefore not depend on idleness alone.
  vi.spyOn(window, "requestIdleCallback").mockImplementation((work, { timeout } = {}) =>
    timeout === undefined ? 0 : window.setTimeout(work),
  );
  // The last visit says that somebody is signed in, but no tokens are stored with it, so the check
  // finds no session.
  keepFromLastVisit({ userId: "u", email: "mei@salon.example" });
  localStorage.setItem("app-persistent-store", "{}");
  const screen = await start();
  await expect.element(screen.getByText("out")).toBeVisible();
  await expect.poll(() => localStorage.getItem("app-persistent-store")).toBeNull();
});

test("a dashboard that was left before it came to its check takes nobody's data", async () => {
  const waiting: IdleRequestCallback[] = [];
  // Holds the work back instead of running it. The new length that push returns serves as the
  // handle.
  vi.spyOn(window, "requestIdleCallback").mockImplementation((work) => waiting.push(work));
  keepFromLastVisit({ userId: "u", email: "mei@salon.example" });
  const onCheckExistingSession = vi.fn(async () => {});
  function Watch() {
    const { authStore } = useAuth();
    // Before the provider comes to its check.
    useLayoutEffect(() => void authStore.setState({ onCheckExistingSession }), [authStore]);
    return null;
  }
  const screen = await start(<Watch />);
  await screen.unmount();
  // Runs what was queued even if it was cancelled on leaving, as the browser might already have
  // started it; the work itself has to notice that the provider is gone.
  for (const work of waiting) work({ didTimeout: true, timeRemaining: () => 0 });
  // Without queued work the last expectation would hold for no reason.
  expect(waiting).not.toEqual([]);
  expect(onCheckExistingSession).not.toHaveBeenCalled();
});

test("a check that hangs is waited for ten seconds, and the person stays who they were", async () => {
  Object.assign(localStorage, await openSession({ email: await addAccount() }));
  // Again a different email from the session's, to show that the person comes from the last visit
  // and not from the check.
  keepFromLastVisit({ userId: "u", email: "mei@salon.example" });
  vi.spyOn(window, "fetch").mockReturnValue(new Promise(() => {}));
  // Replaced before the provider is mounted, so that its limit of ten seconds is set on the false
  // clock.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const screen = await start();
  const readAfter = (milliseconds: number) => {
    // The timer changes state outside of React's events; flushSync has it drawn before the text is
    // read.
    flushSync(() => vi.advanceTimersByTime(milliseconds));
    return screen.container.textContent;
  };
  // One millisecond short of the limit nothing is decided; the next one makes it 10,000.
  expect(readAfter(9_999)).toBe("checking");
  expect(readAfter(1)).toBe("in: mei@salon.example");
});
