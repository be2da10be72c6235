/*
 * Checks how a page finds its category, in which order and how often a category is fetched, and
 * which errors count as code that did not arrive. The clock is faked because the fetches are
 * spaced by timers.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { isChunkLoadError } from "./isChunkLoadError.ts";
import { moduleCategoryOf } from "./moduleCategoryOf.ts";
import { preloadModuleCategory, registerPageModule } from "./modulePreloading.ts";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

// "Checkout Payment Methods" also contains the word payment, but checkout stands earlier in the
// list and decides.
test.each([
  ["Customers Financial Snapshots", "customers"],
  ["Checkout Payment Methods", "checkout"],
  ["Settings Bookings", "settings"],
  ["Dashboard Layout", "base"],
  ["Product Details", "other"],
])("%s belongs to %s", (moduleName, category) => {
  expect(moduleCategoryOf(moduleName)).toBe(category);
});

test("a category's pages are fetched once, one after another, the important ones first", async () => {
  const fetched: string[] = [];
  const register = (name: string, priority: number, preloadOnModuleAccess = true) =>
    registerPageModule(
      async () => {
        fetched.push(name);
        // Every fetch fails after it was noted, so the test also shows that one failure does not
        // stop the pages behind it.
        throw new TypeError("Failed to fetch dynamically imported module");
      },
      { moduleName: name, moduleCategory: "team", preloadOptions: { priority, preloadOnModuleAccess } },
    );
  register("Team", 3);
  register("Team Invite", 5);
  register("Team Member Details", 3);
  register("Team Archive", 9, false);

  preloadModuleCategory("team");
  preloadModuleCategory("team");
  // The timers start at 0 and 100 ms, so after 99 ms only the first page was fetched.
  await vi.advanceTimersByTimeAsync(99);
  expect(fetched).toEqual(["Team Invite"]);
  await vi.advanceTimersByTimeAsync(1000);
  // Equal priorities keep the order of registration. "Team Archive" has the highest one but opted
  // out.
  expect(fetched).toEqual(["Team Invite", "Team", "Team Member Details"]);
});

test.each([
  [new TypeError("Failed to fetch dynamically imported module: /assets/a.js"), true],
  [{ message: "Importing a module script failed." }, true],
  [new TypeError("'text/html' is not a valid JavaScript MIME type."), true],
  [new Error("Unable to preload CSS for /assets/a.css"), true],
  [new Error("No such customer"), false],
  [undefined, false],
])("%s comes from a page's code that did not arrive: %s", (error, expected) => {
  expect(isChunkLoadError(error)).toBe(expected);
});
