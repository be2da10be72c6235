/*
 * Checks the text that describeError makes of different values, and that StandaloneErrorPage holds
 * its report back while offline and then sends it a single time. The connection is played by a spy
 * on navigator.onLine together with window events, since useIsOnline reads the one and listens to
 * the other.
 */
import { afterEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { describeError } from "./describeError.ts";
import { StandaloneErrorPage } from "./StandaloneErrorPage.tsx";

afterEach(() => void vi.restoreAllMocks());

/**
 * JSON.stringify throws on an object that contains itself, which leads describeError to its
 * fallback, String(error).
 */
const circular = Object.assign(new Error("round and round"), { self: {} });
circular.self = circular;

test.each([
  [undefined, '{"error":"The error object is null or undefined"}'],
  ["no luck", "no luck"],
  [{ status: 404 }, '{"status":404}'],
  [Object.assign(new Error("no luck"), { stack: "at x" }), '{"message":"no luck","stack":"at x"}'],
  [circular, "Error: round and round"],
])("%s is described as %s", (error, text) => expect(describeError(error)).toBe(text));

test("an error that happens offline is told and reported once the network is back", async () => {
  const captureException = vi.fn();
  window.__errorReporter = { captureException };
  vi.spyOn(console, "error").mockImplementation(() => {});
  const onLine = vi.spyOn(navigator, "onLine", "get").mockReturnValue(false);
  const page = await render(<StandaloneErrorPage error={new Error("x".repeat(250))} navHref="/team" />);
  await expect.element(page.getByText("No Connection")).toBeVisible();
  expect(page.getByRole("alert").query()).toBeNull();

  // The getter has to change before the event, as the event only makes the hook read it again.
  onLine.mockReturnValue(true);
  window.dispatchEvent(new Event("online"));
  await expect.element(page.getByRole("alert")).toBeVisible();
  expect(page.getByRole("alert").element().textContent).toMatch(/^.{200}\.\.\.$/);
  // A second loss and return renders the page again, which would bring a repeated report to light.
  onLine.mockReturnValue(false);
  window.dispatchEvent(new Event("offline"));
  onLine.mockReturnValue(true);
  window.dispatchEvent(new Event("online"));
  await expect.element(page.getByRole("alert")).toBeVisible();
  expect(captureException).toHaveBeenCalledOnce();
  expect(captureException.mock.lastCall?.[1]).toMatchObject({
    tags: { errorSource: "standalone-error-page", errorPage: "/team", severity: "critical" },
  });
});
