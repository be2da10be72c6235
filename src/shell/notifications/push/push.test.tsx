/*
 * Runs usePushForegroundHandler with pretend push clients and checks what a message sets off: the
 * count, a toast, a sound and lists marked as stale. The clients keep their listeners in one
 * shared set, through which the test delivers messages by hand.
 */
import { QueryClient } from "@tanstack/react-query";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import type { PushListener } from "./listenToPushClient.ts";
import { usePushForegroundHandler } from "./usePushForegroundHandler.ts";

const listeners = new Set<PushListener>();
const add = (_type: string, listener: PushListener) => void listeners.add(listener);
const remove = (_type: string, listener: PushListener) => void listeners.delete(listener);
const client = { addEventListener: add, removeEventListener: remove };
/**
 * Runs a queued step at once, as the web's client does when it has loaded.
 */
const queueFor = (web: object) => ({
  OneSignalDeferred: { push: (step: (client: object) => void) => step(web) },
});

beforeEach(() => {
  // Without an app id listenToPushClient would not listen at all.
  vi.spyOn(SETTINGS, "pushDevelopmentAppId", "get").mockReturnValue("app");
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test.each([
  ["the web", queueFor({ Notifications: client })],
  ["an older client of the web", queueFor({ on: add, off: remove })],
  [
    "the phone shell",
    { Capacitor: { isNativePlatform: () => true }, plugins: { OneSignal: { Notifications: client } } },
  ],
])("a push message from %s is counted, told and fetched", async (_client, page) => {
  // The clients are found through globals, so the cases differ only in what is set here.
  for (const [name, value] of Object.entries(page)) vi.stubGlobal(name, value);
  // Replaced because browsers may refuse sound on a page that nobody has clicked.
  const play = vi.spyOn(HTMLMediaElement.prototype, "play").mockResolvedValue();
  const queryClient = new QueryClient();
  const lists = [
    QUERY_KEYS.notifications.list("u", "b"),
    QUERY_KEYS.bookings.list("b", "kl", 1),
    QUERY_KEYS.bookings.withSpecialStatus("kl", "b"),
  ];
  // Only queries that are in the cache can be marked as invalidated, so each list is put there
  // first.
  for (const list of lists) queryClient.setQueryData(list, []);
  const handler = {
    incrementUnreadCount: vi.fn(),
    addToast: vi.fn(),
    queryClient,
    businessId: "b",
    branchId: "kl",
  };
  const { unmount } = await renderHook(() => usePushForegroundHandler(handler));

  const preventDefault = vi.fn();
  for (const listener of listeners) {
    listener({ notification: { title: "New booking", body: "Ali at 10:00" }, preventDefault });
    // A message without title and text is counted and heard but brings no toast, hence two counts
    // and two sounds against one toast.
    listener({ notification: {} });
  }
  expect(preventDefault).toHaveBeenCalledOnce();
  expect(handler.incrementUnreadCount).toHaveBeenCalledTimes(2);
  expect(handler.addToast.mock.calls).toMatchObject([[{ title: "New booking", children: "Ali at 10:00" }]]);
  expect(lists.map((list) => queryClient.getQueryState(list)?.isInvalidated)).toEqual([true, true, true]);
  expect(play).toHaveBeenCalledTimes(2);
  await unmount();
  // Shows that the listener taken off is the very one that was added.
  expect(listeners.size).toBe(0);
});
