/*
 * Checks in a real browser what a sign-out leaves on the device and in the page. Most tests put a
 * person with stored data into localStorage, let her leave through the store or the identity
 * client, and then compare what remains. The tests share localStorage and the module-wide set of
 * sign-out steps, so each has to take its own steps out again. Helpers at both ends of the file
 * prepare the signed-in visit, drive the sign-out under fake timers and check the leftovers.
 */
import { QueryClient } from "@tanstack/react-query";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { addAccount, leaveDevice, openSession, visit } from "../../testing/authTestTools.ts";
import { pretendPhoneShell } from "../../testing/pretendPhoneShell.ts";
import { keepServerCopy, LAST_START_KEY } from "../cache/keepServerCopy.ts";
import { getCurrentUser, signOut } from "../identity/identityClient.ts";
import { createPersonalStorage } from "../storage/personalData.ts";
import { getStoredItem, setStoredItem } from "../storage/storedItems.ts";
import { endLeftSignIn, LEFT_SIGN_IN_KEY, noteLeaving } from "./leftSignIn.ts";
import { AUTH_STORAGE_KEY } from "./mayBeSignedIn.ts";
import { takeRefreshToken } from "./readSignIn.ts";
import { joinSignOut } from "./signOutSteps.ts";

beforeEach(leaveDevice);
// leaveDashboard fakes setTimeout and some tests replace fetch; without this the next test would
// start with a clock that stands still.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** With data of every kind that the dashboard keeps. */
async function comeBackSignedIn() {
  const attributes = { "custom:businessId": "b-1", "custom:userId": "u-1" };
  // The session's entries must be in localStorage before the visit checks for an existing session,
  // or the check finds nobody.
  Object.assign(localStorage, await openSession({ email: await addAccount({ attributes }) }));
  const queryClient = new QueryClient();
  await keepServerCopy(queryClient);
  const visitor = visit(queryClient);
  await visitor.do.onCheckExistingSession();
  expect(visitor.state.user).toMatchObject(attributes);
  queryClient.setQueryData(["business"], "Salon");
  const keys = ["app-persistent-store", "zentrik-error-context", "orvella-device-prefs", "signup-progress"];
  for (const key of keys) await setStoredItem(key, "Salon");
  // The copy of the server data is written some time after the cache changes. Waiting for it makes
  // sure that the sign-out has something to remove.
  await expect.poll(() => localStorage.getItem("orvella-server-data")).toContain("Salon");
  // Belongs to the device and not to the person, so expectOnlyDeviceData expects it to survive.
  localStorage.setItem("tessaro-theme", "dark");
  return { visitor, queryClient };
}

test("signing out sends what waits, tells the services, and leaves only what belongs to the device", async () => {
  const { visitor, queryClient } = await comeBackSignedIn();
  const order: string[] = [];
  // Taken before the spy is set: inside the mock, window.fetch would call the mock again without
  // end.
  const realFetch = window.fetch;
  vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    const request = new Request(input, init);
    const call = request.headers.get("X-Amz-Target") ?? new URL(request.url).pathname;
    // Keeps the last part of either kind of name: a target "Service.RevokeToken" becomes
    // "RevokeToken", and a path that ends in "/logout" becomes "logout".
    order.push(call.split(/[./]/).at(-1) ?? "");
    if (call.endsWith("/logout")) expect(request.headers.get("Authorization")).toMatch(/^Bearer .+/);
    return realFetch(request);
  });
  const leave = joinSignOut({ send: async () => order.push("send"), stop: () => order.push("stop") });

  await leaveDashboard(visitor, queryClient);
  leave();
  // The comparison is exact, so it also fails on a repeated or additional request. What waits goes
  // out first, while the session still holds; the writers are stopped last.
  expect(order).toEqual(["send", "logout", "RevokeToken", "stop"]);
  expect(visitor.state).toMatchObject({ signedIn: false, user: null, isSignOutLoading: false });
  expect(queryClient.getQueryCache().getAll()).toEqual([]);
  expectOnlyDeviceData();
});

test("a provider that never answers keeps nobody signed in, in the phone shell either", async () => {
  const shell = pretendPhoneShell();
  try {
    const { visitor, queryClient } = await comeBackSignedIn();
    // This promise never settles, so only a time limit can carry the sign-out on. That is why
    // leaveDashboard gets a haste of 1000 here.
    vi.spyOn(window, "fetch").mockReturnValue(new Promise(() => {}));
    // A step that rejects must not hold up the sign-out either.
    const leave = joinSignOut({ send: () => Promise.reject(new Error("offline")) });
    await leaveDashboard(visitor, queryClient, 1000);
    leave();
    expectOnlyDeviceData();
    expect([...shell.stored.keys()]).toEqual([AUTH_STORAGE_KEY]);
    await expect(getCurrentUser()).rejects.toMatchObject({ name: "UserUnAuthenticatedException" });
  } finally {
    shell.leave();
  }
});

test("a start ends the sign-in that was left, however far the page had come, and no later one", async () => {
  // The page may have closed before or after the refresh token was taken. In the second case
  // readSignIn gives "", which hasSignedInSince does not count as a later sign-in, so the clean-up
  // still runs.
  for (const goOn of [() => {}, takeRefreshToken]) {
    await comeBackSignedIn();
    noteLeaving();
    goOn();
    await endLeftSignIn();
    expectOnlyDeviceData();
  }
  await comeBackSignedIn();
  noteLeaving();
  const next = await openSession({ email: await addAccount() });
  // Now readSignIn names another sign-in than the noted one, so endLeftSignIn skips the revoking
  // and the removal and only forgets the note.
  Object.assign(localStorage, next);
  await endLeftSignIn();
  expect({ ...localStorage }).toMatchObject(next);
});

test("a tab that is slow to clean up takes nothing from whoever has signed in meanwhile", async () => {
  const { visitor } = await comeBackSignedIn();
  const next = await openSession({ email: await addAccount() });
  const hers = { ...next, "app-persistent-store": "the next one's" };
  const unlink = vi.fn(async () => {});
  // Another tab has signed out, and while this one cleans up, somebody else signs in there and leaves as well.
  const stop = () => {
    Object.assign(localStorage, hers);
    noteLeaving();
  };
  const leave = joinSignOut({ unlink, stop });
  // Goes past the store, as a sign-out in another tab would; this page notices it only at its next
  // check.
  await signOut();
  await visitor.do.onCheckExistingSession();
  expect({ ...localStorage }).toMatchObject({ ...hers, [LEFT_SIGN_IN_KEY]: expect.any(String) });
  expect(unlink).toHaveBeenCalledOnce();
  leave();
});

test("a page that shows another person than the one who is signed in by now begins afresh", async () => {
  const { visitor, queryClient } = await comeBackSignedIn();
  const { userId } = visitor.state.user ?? {};
  await signOut();
  const email = await addAccount();
  Object.assign(localStorage, await openSession({ email }));
  const check = visitor.do.onCheckExistingSession();
  // One microtask is enough for the old person to be gone from the state, before the check has
  // found out who the new one is.
  await Promise.resolve();
  expect(visitor.state).toMatchObject({ signedIn: false, endedSession: { userId } });
  await check;
  expect(visitor.state).toMatchObject({ signedIn: true, user: { email } });
  expect(queryClient.getQueryCache().getAll()).toEqual([]);
});

test.each(["browser", "phone shell"])(
  "a table's search goes with the person, its layout stays (%s)",
  async (place) => {
    const shell = place === "phone shell" ? pretendPhoneShell() : undefined;
    try {
      const { visitor, queryClient } = await comeBackSignedIn();
      const key = "tessaro-table-customers";
      const layout = { t_columnOrder: ["phone", "name"] };
      // The state mixes layout with what the person typed. Only ec_filterText may disappear; the
      // column order and the version must come through unchanged.
      const text = JSON.stringify({ state: { ...layout, ec_filterText: "0123456789" }, version: 2 });
      const storage = createPersonalStorage();
      await storage.setItem(key, text);
      // The shell's first start leaves such a copy behind.
      localStorage.setItem(key, text);
      await leaveDashboard(visitor, queryClient);
      // Written once more after the sign-out: a late write must not bring the search text back.
      await storage.setItem(key, text);
      for (const kept of [await getStoredItem(key), localStorage.getItem(key)]) {
        expect(JSON.parse(kept ?? "")).toEqual({ state: layout, version: 2 });
      }
    } finally {
      shell?.leave();
    }
  },
);

/** While the copy of the server data waits to be written. Where nothing answers, time may pass faster. */
async function leaveDashboard(visitor: ReturnType<typeof visit>, queryClient: QueryClient, haste = 0) {
  // Only setTimeout is faked; promises and requests run on as usual.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  // Leaves a write of the server copy pending at the moment of leaving, which would put the
  // person's data back if it were not stopped.
  queryClient.setQueryData(["customers"], "Salon");
  const done = visitor.do.onSignOutClicked();
  const isSignedIn = async () => {
    // With a haste of 0 only timers that are already due run; with 1000 each poll moves the clock
    // on by a second.
    await vi.advanceTimersByTimeAsync(haste);
    return visitor.state.signedIn;
  };
  await expect.poll(isSignedIn, { timeout: 5000 }).toBe(false);
  // Runs before done is awaited, because the sign-out may itself be waiting for a faked timer and
  // would then never resolve.
  await vi.advanceTimersByTimeAsync(10_000);
  await done;
  // Gives late writers another ten seconds, so that anything they put back shows up in the checks
  // that follow.
  await vi.advanceTimersByTimeAsync(10_000);
}

function expectOnlyDeviceData() {
  // The auth store may write its own record even with nobody signed in, so its presence proves
  // nothing here.
  const keys = Object.keys(localStorage).filter((key) => key !== AUTH_STORAGE_KEY);
  expect(keys.sort()).toEqual([LAST_START_KEY, "tessaro-theme"]);
}
