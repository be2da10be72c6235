/*
 * Runs the monitors and the phone app's hooks against a pretended phone shell, spied logger
 * methods and partly faked clocks. The modules under test keep state between tests, such as a
 * waiting link or what was already reported, so each report can be provoked only once in this
 * file. The spies last for the whole file, and their calls are cleared before each test.
 */
import { QueryClient } from "@tanstack/react-query";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { render, renderHook } from "vitest-browser-react";
import { logger } from "../../core/logging/logger.ts";
import { pretendPhoneShell } from "../../testing/pretendPhoneShell.ts";
import { handleDeepLink, useDeepLinks } from "./deepLinks.ts";
import { memoryMonitor } from "./memoryMonitor.ts";
import { queryCacheMonitor } from "./queryCacheMonitor.ts";
import { useAppLifecycle } from "./useAppLifecycle.ts";
import { useOfflineState } from "./useOfflineState.ts";

/**
 * The first two tests need the shell; the one about the lost connection leaves it and therefore
 * comes after them.
 */
const shell = pretendPhoneShell({ plugins: { App: {} } });

const warn = vi.spyOn(logger, "warn");
const error = vi.spyOn(logger, "error");

beforeEach(() => void vi.clearAllMocks());
afterEach(() => void vi.useRealTimers());

test("links lead to their page inside the dashboard, and nowhere else, also before there is a router", async () => {
  handleDeepLink("orvella://team/invite");
  // Both links arrive before there is a router. Only one address can wait, and this is the one
  // that the router must open.
  handleDeepLink("orvella://customers/details/42?x=1");
  const Opened = () => {
    useDeepLinks();
    return null;
  };
  const router = createMemoryRouter([{ path: "*", element: <Opened /> }]);
  await render(<RouterProvider router={router} />);
  const address = () => router.state.location.pathname + router.state.location.search;
  await expect.poll(address).toBe("/customers/details/42?x=1");

  // The rows build on each other: the last two links lead nowhere, so the address of the third
  // must still stand. The doubled slashes must shrink to one, or the address would name another
  // host.
  for (const [link, expected] of [
    ["orvella://appointments", "/appointments"],
    ["orvella:///other.site/x", "/other.site/x"],
    [`${location.origin}//other.site/y?z=2`, "/other.site/y?z=2"],
    ["https://other.site/customers?x=2", "/other.site/y?z=2"],
    ["no link", "/other.site/y?z=2"],
  ] as const) {
    handleDeepLink(link);
    await expect.poll(address).toBe(expected);
  }
  // Only the text that is no URL throws and is logged; the foreign address is passed over
  // silently.
  expect(error).toHaveBeenCalledOnce();
  shell.tell("App", "appUrlOpen", { url: "orvella://reports/all" });
  await expect.poll(address).toBe("/reports/all");
});

test("the phone app refreshes what it shows when it comes back, and lets go of old data when it leaves", async () => {
  const queryClient = new QueryClient();
  queryClient.setQueryData(["old"], 1);
  // Marks the entry as stale. As nothing observes it either, it is just what leaving the app
  // removes.
  await queryClient.invalidateQueries();
  const invalidated = vi.spyOn(queryClient, "invalidateQueries");
  await renderHook(() => useAppLifecycle(queryClient));
  shell.tell("App", "appStateChange", { isActive: true });
  await expect.poll(() => invalidated.mock.calls).toHaveLength(1);
  expect(queryClient.getQueryData(["old"])).toBe(1);
  shell.tell("App", "appStateChange", { isActive: false });
  expect(queryClient.getQueryData(["old"])).toBeUndefined();
});

test("a lost connection shows at once, and until it has been back for two seconds", async () => {
  shell.leave();
  // Only the timeouts are faked, so the rest of the browser's clock keeps running.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const { result, act } = await renderHook(useOfflineState);
  const change = (type: "online" | "offline", isOnline: boolean) =>
    act(() => {
      vi.spyOn(navigator, "onLine", "get").mockReturnValue(isOnline);
      window.dispatchEvent(new Event(type));
    });
  const wait = (milliseconds: number) => act(() => vi.advanceTimersByTime(milliseconds));

  await change("offline", false);
  expect(result.current).toBe(true);
  await change("online", true);
  await wait(1999);
  // Going offline again must cancel the wait that was 1 millisecond from its end; the next one
  // counts its full 2000 from zero.
  await change("offline", false);
  await change("online", true);
  await wait(1999);
  expect(result.current).toBe(true);
  await wait(1);
  expect(result.current).toBe(false);
});

test("memory that grows is reported once as high and once as a leak", () => {
  // The faked performance clock moves along with the interval; otherwise hardly any minutes would
  // pass between samples, and the growth rate would be wrong.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "performance"] });
  const memory = { usedJSHeapSize: 100 * 1_048_576, totalJSHeapSize: 300 * 1_048_576 };
  vi.spyOn(performance as unknown as { memory: object }, "memory", "get").mockReturnValue(memory);
  memoryMonitor.start();
  // Starting from 100 MB, the ninth step reaches 154 MB, the first above 150. The tenth brings the
  // eleventh sample and with it the leak: 60 MB in 5 minutes. The remaining steps show that
  // neither is reported again.
  for (let sample = 1; sample <= 15; sample += 1) {
    memory.usedJSHeapSize += 6 * 1_048_576;
    vi.advanceTimersByTime(30_000);
  }
  memoryMonitor.stop();
  expect(warn.mock.calls).toMatchObject([
    [
      "High memory usage detected",
      { extra: { heapUsedMB: "154.0", sessionDurationMin: expect.any(String) } },
    ],
  ]);
  expect(error.mock.calls).toMatchObject([
    ["Potential memory leak detected", { extra: { initialHeapMB: "100.0", growthPerMinuteMB: "12.00" } }],
  ]);
});

test("a cache of more than 50 answers is reported once, with the largest ones at hand", () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  const queryClient = new QueryClient();
  // Makes 51 entries, one more than the threshold.
  for (let index = 0; index <= 50; index += 1) queryClient.setQueryData(["list", index], "x".repeat(index));
  queryCacheMonitor.init(queryClient);
  // Time for three checks, of which only the first may warn.
  vi.advanceTimersByTime(180_000);
  queryCacheMonitor.stop();
  expect(warn).toHaveBeenCalledOnce();
  // The 50 letters and their two quotes make 52. The client is still known after stopping.
  expect(queryCacheMonitor.getTopQueriesBySize(1)).toEqual([{ key: '["list",50]', size: 52 }]);
});
