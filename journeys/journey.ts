// A test with a fresh page of the built dashboard and a local platform of its own.
import { chromium, type LaunchOptions } from "playwright";
import { test } from "vitest";
import type { PlatformOptions } from "../platform/createPlatform.ts";
import { openDashboard, type Visit } from "../tools/browser/openDashboard.ts";
import { findChromium } from "../tools/findChromium.ts";
import { serveDashboard } from "../tools/serveDashboard.ts";

/** Who visits, on what device and with what platform: `journey.override("visit", { as: "owner" })`. */
export const journey = test
  .extend("launchOptions", { scope: "worker" }, { executablePath: findChromium() } as LaunchOptions)
  .extend("browser", { scope: "worker" }, async ({ launchOptions }, { onCleanup }) => {
    const browser = await chromium.launch(launchOptions);
    onCleanup(() => browser.close());
    return browser;
  })
  .extend("platformOptions", {} as PlatformOptions)
  .extend("dashboard", async ({ platformOptions }, { onCleanup }) => {
    const dashboard = await serveDashboard(platformOptions);
    onCleanup(() => dashboard.close());
    return dashboard;
  })
  .extend("visit", {} as Visit)
  .extend("page", async ({ browser, dashboard, visit }, { onCleanup }) => {
    const page = await openDashboard(browser, dashboard.address, visit);
    onCleanup(() => page.context().close());
    return page;
  });
