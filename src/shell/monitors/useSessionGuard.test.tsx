/*
 * Checks when a returning person's session is validated, by moving a faked clock, sending
 * visibility events and counting calls to a mocked identity client.
 */
import { expect, test, vi } from "vitest";
import { render, renderHook } from "vitest-browser-react";
import { FirstPageMark } from "../start/firstPage.tsx";
import { useSessionGuard } from "./useSessionGuard.ts";

const fetchAuthSession = vi.hoisted(() => vi.fn());
vi.mock("../../core/identity/identityClient.ts", () => ({ fetchAuthSession }));

test("who comes back after five minutes has the session checked, and again soon if that failed", async () => {
  // Only Date is faked; real timers must keep running for expect.poll to wait.
  vi.useFakeTimers({ toFake: ["Date"] });
  await renderHook(useSessionGuard);
  await render(<FirstPageMark />);
  await expect.poll(() => fetchAuthSession.mock.calls.length).toBe(1);
  const comeBackAfter = async (seconds: number, checks: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    document.dispatchEvent(new Event("visibilitychange"));
    await expect.poll(() => fetchAuthSession.mock.calls.length).toBe(checks);
  };
  // 299 seconds is within the limit of 300. At 301 a check runs and fails, so the next second
  // brings another; its success restarts the interval.
  await comeBackAfter(299, 1);
  fetchAuthSession.mockRejectedValueOnce(new Error("no network"));
  await comeBackAfter(2, 2);
  await comeBackAfter(1, 3);
  await comeBackAfter(1, 3);
  vi.useRealTimers();
});
