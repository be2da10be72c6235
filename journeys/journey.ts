// A test with a fresh page of the built dashboard and a local platform of its own.
import { randomUUID } from "node:crypto";
import { copyFileSync, rmSync } from "node:fs";
import { setTimeout } from "node:timers/promises";
import { type Browser, chromium, type LaunchOptions, type Page } from "playwright";
import { expect as expectSoon } from "playwright/test";
import { inject, test } from "vitest";
import type { PlatformOptions } from "../platform/createPlatform.ts";
import { openDashboard, type Visit } from "../tools/browser/openDashboard.ts";
import { launchForTests } from "../tools/findChromium.ts";
import { serveDashboard } from "../tools/serveDashboard.ts";

/** Waits for what a page says. Other programs may be at work on the machine, too. */
export const expect = expectSoon.configure({ timeout: 30_000 });

/** Who visits, on what device and with what platform: `journey.override("visit", { as: "owner" })`. */
export const journey = test
  .extend("launchOptions", { scope: "file" }, launchForTests() as LaunchOptions)
  .extend("browser", { scope: "file" }, async ({ launchOptions }, { onCleanup }) => {
    const browser = await launch(launchOptions).catch(() => launch(launchOptions));
    onCleanup(() => browser.close());
    return browser;
  })
  .extend("platformOptions", {} as PlatformOptions)
  .extend("builtFiles", () => inject("builtFiles"))
  .extend("dashboard", async ({ builtFiles, platformOptions }, { onCleanup }) => {
    const untouched = inject("untouchedRecords");
    const file = `${untouched}-${randomUUID()}`;
    copyFileSync(untouched, file);
    const dashboard = await serveDashboard({ builtFiles, file, ...platformOptions });
    onCleanup(async () => {
      await dashboard.close();
      rmSync(file);
    });
    return dashboard;
  })
  .extend("visit", {} as Visit)
  // It costs more than the rest of a journey: those about starting, staying and leaving allow it.
  .extend("fetchAhead", false as boolean)
  .extend("page", async ({ browser, dashboard, visit, fetchAhead }, { onCleanup }) => {
    const page = await openDashboard(browser, dashboard.address, {
      reducedMotion: "reduce",
      fetchAhead,
      ...visit,
    });
    onCleanup(() => leave(page));
    return page;
  });

/** Chromium may die while it starts, and is up once it has opened a page. */
async function launch(options: LaunchOptions): Promise<Browser> {
  const browser = await chromium.launch(options);
  const firstPage = await browser.newPage();
  await firstPage.close();
  return browser;
}

/** Chromium may never finish closing a tab that is just reloading. That one goes with the browser. */
export async function leave(page: Page): Promise<void> {
  const closed = page.context().close();
  await Promise.race([closed, setTimeout(10_000, undefined, { ref: false })]);
}
