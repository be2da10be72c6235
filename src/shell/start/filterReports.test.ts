/*
 * Runs both report filters on hand-made events and breadcrumbs, where null means dropped and
 * anything else means kept. The casts let a case carry just the fields that the filters read.
 */
import type { ErrorEvent } from "@sentry/react";
import { expect, test } from "vitest";
import { filterBreadcrumb, filterErrorEvent } from "./filterReports.ts";

const failWith = (value: string) => ({ exception: { values: [{ value }] } });

// The same words count differently by where they stand: "ResizeObserver" drops an event through
// its message, "Failed to fetch" through the value of its exception.
test.each([
  [{ message: "ResizeObserver loop limit exceeded" }, false],
  [failWith("ResizeObserver is not defined"), true],
  [failWith("TypeError: Failed to fetch"), false],
  [{ message: "Failed to fetch" }, true],
  [{}, true],
])("of %o it is %s that it is worth a report", (event, isKept) => {
  expect(filterErrorEvent(event as ErrorEvent) !== null).toBe(isKept);
});

test("a report tells nothing that would let somebody in", () => {
  const headers = { Authorization: "a", authorization: "b", Accept: "text/html" };
  const event = { request: { url: "/home", cookies: { session: "c" }, headers } } as unknown as ErrorEvent;
  expect(filterErrorEvent(event)?.request).toEqual({ url: "/home", headers: { Accept: "text/html" } });
});

// Category and content must both match: the token address is dropped under "fetch" and kept under
// "xhr".
test.each([
  [{ category: "fetch", data: { url: "https://identity.test/token" } }, false],
  [{ category: "xhr", data: { url: "https://identity.test/token" } }, true],
  [{ category: "ui.input", message: "input#password" }, false],
  [{ category: "ui.input", message: "input#email" }, true],
])("of %o it is %s that it may stand in a report", (breadcrumb, isKept) => {
  expect(filterBreadcrumb(breadcrumb) !== null).toBe(isKept);
});
