/*
 * Checks that the push client and the advertising pixel queue their commands and ask for their
 * scripts, without any script being fetched. Appending to the head is diverted into a detached
 * element, where the tests count the scripts by host.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { loadAdvertisingPixel } from "./loadAdvertisingPixel.ts";
import { loadPushClient } from "./loadPushClient.ts";

const page = window as {
  fbq?: { queue: string[][] };
  OneSignalDeferred?: ((client: { init(options: object): void }) => void)[];
};
// Scripts that reached the page would run, where the machine has a network.
const outside = document.createElement("div");
const findScripts = (host: string) => outside.querySelectorAll(`script[src^="https://${host}/"]`);

beforeEach(() => {
  vi.spyOn(document.head, "append").mockImplementation((...scripts) => outside.append(...scripts));
});
afterEach(() => {
  // A leftover queue would make loadAdvertisingPixel return at once.
  delete page.fbq;
  delete page.OneSignalDeferred;
  vi.restoreAllMocks();
});

test("the push client starts with the application of this host, once it is there", () => {
  // The tests run on localhost, so the empty development id counts, and the production id does not
  // step in for it.
  loadPushClient({ development: "", production: "everywhere-else" });
  expect(page.OneSignalDeferred).toBeUndefined();

  loadPushClient({ development: "on-localhost", production: "everywhere-else" });
  expect(findScripts("cdn.onesignal.com")).toHaveLength(1);
  const started: object[] = [];
  // Plays the part of the loaded script, which calls the queued function with its client.
  page.OneSignalDeferred?.[0]?.({ init: (options) => started.push(options) });
  expect(started).toMatchObject([
    { appId: "on-localhost", serviceWorkerParam: { scope: "/push/onesignal/" } },
  ]);
});

test("the advertising pixel counts one page view for its account", () => {
  loadAdvertisingPixel("");
  expect(page.fbq).toBeUndefined();

  loadAdvertisingPixel("1234");
  expect(findScripts("connect.facebook.net")).toHaveLength(1);
  expect(page.fbq?.queue).toEqual([
    ["init", "1234"],
    ["track", "PageView"],
  ]);
});
