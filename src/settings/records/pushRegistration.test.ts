/*
 * Tests the registration of a device for push against a played phone shell and fake timers. The id
 * can reach the code in two ways, by an event or by asking again, and the tests drive both, as
 * well as a malformed id, one that never comes and a refused permission.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { PushUserChange } from "../../core/device/pushClient.ts";
import { registerDeviceForPush } from "./pushRegistration.ts";

/**
 * A well-formed id. Cut by its first nine characters, it serves below as a malformed one.
 */
const ID = "0A1B2C3D-0000-4000-8000-00000000ABCD";

// Vitest moves this above the imports, so the registration already gets the fixed app id when it
// loads.
vi.mock("../../core/device/resolvePushAppId.ts", () => ({ resolvePushAppId: () => "app" }));

/** The phone shell's client, which learns the id when `announce` or `know` says so. */
function playShell(isAllowed = true) {
  // Kept in a set so that the tests can count the listeners left behind.
  const listeners = new Set<(change: PushUserChange) => void>();
  let id: string | null = null;
  const User = {
    getOnesignalId: vi.fn(async () => id),
    addEventListener: (_: string, listener: () => void) => listeners.add(listener),
    removeEventListener: (_: string, listener: () => void) => listeners.delete(listener),
    pushSubscription: { optIn: vi.fn() },
  };
  const client = {
    initialize() {},
    login: vi.fn(),
    User,
    Notifications: { requestPermission: async () => isAllowed },
  };
  // These two globals make the code take the phone shell's path and find the played client there.
  vi.stubGlobal("Capacitor", { isNativePlatform: () => true, getPlatform: () => "ios" });
  vi.stubGlobal("plugins", { OneSignal: client });
  return {
    ...client,
    listeners,
    // Changes only what the next getOnesignalId answers. No listener hears of it, so the code has
    // to ask again.
    know(known: string) {
      id = known;
    },
    // Tells the listeners but leaves the stored id null, so a result can come only from the event.
    announce(onesignalId: string) {
      for (const listener of listeners) listener({ current: { onesignalId } });
    },
  };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

// The number is the time in milliseconds that passes after the id is given. An announced id
// settles at once and a known one by 300 + 200 = 500 ms. With an empty id, the wait gives up by
// 300 + 14,700 = 15,000 ms.
test.each([
  ["announce", ID, 0, { success: true, oneSignalUserId: ID }],
  ["know", ID, 200, { success: true, oneSignalUserId: ID }],
  ["know", ID.slice(9), 200, { success: false, error: "InvalidOneSignalIdFormat" }],
  ["know", "", 14_700, { success: false, error: "FailedToGetOneSignalUserId" }],
] as const)(
  "the wait for the id settles once and leaves nothing running: %s '%s'",
  async (how, id, rest, result) => {
    const shell = playShell();
    const settled = vi.fn();
    void registerDeviceForPush("salon", "aisyah").then(settled);
    // Gives the registration time to get as far as waiting, so that the id arrives in the middle
    // of the wait.
    await vi.advanceTimersByTimeAsync(300);
    expect(settled).not.toHaveBeenCalled();
    shell[how](id);
    // Even with 0 this is needed, since it lets the pending promises run.
    await vi.advanceTimersByTimeAsync(rest);
    expect(settled).toHaveBeenCalledWith(result);
    // Business and user joined by a hyphen. The login is expected in every row, also where no
    // usable id follows.
    expect(shell.login).toHaveBeenCalledWith("salon-aisyah");
    // No timer and no listener may remain, whichever way the wait ended.
    expect([vi.getTimerCount(), shell.listeners.size]).toEqual([0, 0]);
  },
);

test("without permission nothing is opted in", async () => {
  const shell = playShell(false);
  // The fake timers are not moved here, so the refusal has to come without waiting for one.
  expect(await registerDeviceForPush()).toEqual({ success: false, error: "NotificationPermissionDenied" });
  expect(shell.User.pushSubscription.optIn).not.toHaveBeenCalled();
  expect(shell.login).not.toHaveBeenCalled();
});
