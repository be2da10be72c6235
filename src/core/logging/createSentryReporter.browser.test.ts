/*
 * Drives the real client of the error-reporting service through the reporter and inspects the
 * event it builds. The user, tag, context and breadcrumbs set beforehand have to appear on the
 * exception captured last.
 */
import type { ErrorEvent } from "@sentry/react";
import { expect, test } from "vitest";
import { createSentryReporter } from "./createSentryReporter.ts";

test("the service's client takes what the logger hands it, and the filter sees it before it leaves", async () => {
  const events: ErrorEvent[] = [];
  const reporter = createSentryReporter({
    release: "1.2.3-abc",
    beforeSend: (event) => {
      // Keeps the finished event for the checks; the null returned next drops it, so nothing is
      // sent.
      events.push(event);
      return null;
    },
    beforeBreadcrumb: (breadcrumb) => (breadcrumb.category === "secret" ? null : breadcrumb),
  });
  reporter.setUser({ id: "u1", businessId: "b1" });
  reporter.setTag("branch", "main");
  reporter.setContext("version", { semver: "1.2.3" });
  reporter.addBreadcrumb({ category: "secret", message: "hidden" });
  reporter.addBreadcrumb({ category: "api", message: "API call", level: "info" });
  reporter.captureException(new Error("broken"), { tags: { endpoint: "/x" }, extra: { duration: 1 } });

  // The client builds the event asynchronously, so it is not there yet when captureException
  // returns.
  await expect.poll(() => events.length).toBe(1);
  expect(events[0]).toMatchObject({
    release: "1.2.3-abc",
    user: { id: "u1", businessId: "b1" },
    tags: { branch: "main", endpoint: "/x" },
    contexts: { version: { semver: "1.2.3" } },
    extra: { duration: 1 },
    exception: { values: [{ value: "broken" }] },
  });
  expect(events[0]?.breadcrumbs?.map(({ message }) => message)).not.toContain("hidden");
  // The client may record breadcrumbs of its own, so the list is searched and not compared as a
  // whole.
  expect(events[0]?.breadcrumbs?.map(({ message }) => message)).toContain("API call");
});
