/*
 * Checks that repeated load failures stop reloading at the limit, with the count kept in session
 * storage or, without it, judged by how the page was opened.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { reloadWithRetryLimit } from "./reloadWithRetryLimit.ts";

const reload = vi.fn();

beforeEach(() => {
  vi.stubGlobal("location", { reload });
  vi.spyOn(console, "error").mockImplementation(() => {});
});
afterEach(() => {
  // The mock is shared by the tests, and unstubbing globals does not reset its call count.
  reload.mockClear();
  vi.unstubAllGlobals();
});

/**
 * Writes go into the object passed in, so a test can read the final counter from it.
 */
function stubSession(stored: Record<string, string>) {
  vi.stubGlobal("sessionStorage", {
    getItem: (key: string) => stored[key] ?? null,
    setItem: (key: string, value: string) => Object.assign(stored, { [key]: value }),
  });
  return stored;
}

test.each([
  ["three times with the limit of the callers", {}, 3, 3],
  ["once by default", {}, undefined, 1],
  ["as often as the session has left", { errRetries: "2" }, 3, 1],
  ["with a counter that is no number", { errRetries: "NaN" }, 3, 3],
])("a page that never loads reloads %s", (_name, stored, limit, times) => {
  const session = stubSession(stored);
  // Six failures exceed every limit in the table. A stored "2" with limit 3 allows one reload and
  // ends at "3".
  for (let failure = 0; failure < 6; failure += 1) reloadWithRetryLimit("Error during page load", limit);
  expect(reload).toHaveBeenCalledTimes(times);
  expect(session.errRetries).toBe(String(limit ?? 1));
});

test.each([
  ["navigate", 1],
  ["reload", 0],
])("without session storage, a page that came by %s reloads %i times", (type, times) => {
  vi.stubGlobal("performance", { getEntriesByType: () => [{ type }] });
  reloadWithRetryLimit("Error during page load", 3);
  expect(reload).toHaveBeenCalledTimes(times);
});
