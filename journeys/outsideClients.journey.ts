// Push messages and the Google calendar, on a deployment that has ids for both. Stand-ins play the two scripts.

import { pretendGoogleConsent } from "../src/testing/pretendGoogleConsent.ts";
import { pretendPushService } from "../src/testing/pretendPushService.ts";
import { buildDashboard } from "../tools/buildDashboard.ts";
import { press } from "./accountSteps.ts";
import { expect, journey } from "./journey.ts";

journey.override("visit", { as: "owner" });
// Makes a build of its own with both ids in place of the one shared by the other journeys.
journey.override("builtFiles", () =>
  buildDashboard({ VITE_PUSH_DEVELOPMENT_APP_ID: "push-app", VITE_GOOGLE_CLIENT_ID: "google-client" }),
);

journey(
  "the owner registers and removes this device, and links her calendar",
  async ({ page, dashboard }) => {
    // The functions are sent to the page as source text and called there, so they cannot use
    // imports or variables from around them. The routes must be set before the first visit, and
    // the results are put on globalThis for the test to read.
    const serve = (address: string, body: string) =>
      page.route(address, (route) => route.fulfill({ contentType: "text/javascript", body }));
    await serve("https://cdn.onesignal.com/**", `globalThis.device = (${pretendPushService})();`);
    await serve("https://accounts.google.com/**", `globalThis.popUp = (${pretendGoogleConsent})();`);
    const readDevice = () => page.evaluate("device");
    const devices = page.getByRole("listitem").filter({ hasText: "Last active" });

    await page.goto("/settings/account/notifications");
    await press(page, "Enable notification on this device");
    await expect(devices.last()).toContainText("This Device");
    // Two devices were listed before, so this one makes three.
    await expect(devices).toHaveCount(3);
    expect(await readDevice()).toMatchObject({ isOptedIn: true });
    dashboard.platform.faults.add({ method: "PUT", path: "/notification/settings", kind: "cut", times: 1 });
    await devices.last().getByRole("button").click();
    await expect(devices).toHaveCount(2);
    // Asked repeatedly, because the device may sign off later than the list changes.
    await expect.poll(readDevice).toMatchObject({ isOptedIn: false, externalId: "" });

    await page.goto("/settings/account/integrations");
    // Until the script has run there is no popUp, and Connect would have nothing to open.
    await page.waitForFunction("globalThis.popUp");
    await press(page, "Connect");
    await expect(page.getByText("Connected", { exact: true })).toBeVisible();
    expect(await page.evaluate("popUp.requests[0].client_id")).toBe("google-client");
  },
);
