// A test with a fresh page of the built dashboard and a local platform of its own.
import { chromium, type LaunchOptions } from "playwright";
import { test } from "vitest";
import type { PlatformOptions } from "../platform/createPlatform.ts";
import { findChromium } from "../tools/findChromium.ts";
import { serveDashboard } from "../tools/serveDashboard.ts";

export const journey = test
  .extend("launchOptions", { scope: "worker" }, { executablePath: findChromium() } as LaunchOptions)
  .extend("browser", { scope: "worker" }, async ({ launchOptions }, { onCleanup }) => {
    const browser = await chromium.launch(launchOptions);
    onCleanup(() => browser.close());
    return browser;
  })
  /** A journey that needs another platform says so with `journey.override("platformOptions", …)`. */
  .extend("platformOptions", {} as PlatformOptions)
  .extend("dashboard", async ({ platformOptions }, { onCleanup }) => {
    const dashboard = await serveDashboard(platformOptions);
    onCleanup(() => dashboard.close());
    return dashboard;
  })
  .extend("page", async ({ browser, dashboard }, { onCleanup }) => {
    const context = await browser.newContext({ baseURL: dashboard.address });
    onCleanup(() => context.close());
    return context.newPage();
  });
