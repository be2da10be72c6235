// How soon people can begin, on a device a quarter as fast as this one.
import type { Browser, Page } from "playwright";
import { openDashboard } from "../browser/openDashboard.ts";
import type { Bench } from "./Bench.ts";
import { defineUntilDrawn } from "./untilDrawn.ts";

export const bench: Bench = async ({ browser, address }) => {
  const { signInUsable, frameUsable, pageChanged } = await measureStart(browser, address);
  return [
    ["ms until a first visitor could use the sign-in, on a device a quarter as fast", signInUsable, 2000],
    ["ms until whoever came again could use the menus there", frameUsable, 1000],
    ["ms until a page that had been open before was there again", pageChanged, 100],
  ];
};

/** All in ms. */
interface StartTimes {
  /** From the address until the sign-in can be used, by somebody who was never here. */
  signInUsable: number;
  /** From the address until the menus can be used, by somebody who comes again. */
  frameUsable: number;
  /** From the press until another page that was open before is there again. */
  pageChanged: number;
}

const SLOWDOWN = 4;

async function measureStart(browser: Browser, address: string): Promise<StartTimes> {
  const stranger = await openDashboard(browser, address);
  const signInUsable = await open(stranger, "/auth/sign-in", "input[name=email]");
  await stranger.context().close();

  const firstVisit = await openDashboard(browser, address, { as: "owner" });
  await firstVisit.goto("/home");
  await firstVisit.waitForFunction(() => caches.match("/"));
  // The rest of what the worker keeps.
  await firstVisit.waitForTimeout(2000);
  const page = await firstVisit.context().newPage();
  await firstVisit.close();
  const frameUsable = await open(page, "/home", "nav a");
  await page.waitForTimeout(2000);
  await page.evaluate(changePage, "Team");
  const pageChanged = await page.evaluate(changePage, "Home");
  await page.context().close();
  return { signInUsable, frameUsable, pageChanged };
}

async function open(page: Page, address: string, selector: string): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
  await page.addInitScript(defineUntilDrawn);
  await page.goto(address, { waitUntil: "commit" });
  return page.evaluate((wanted) => untilDrawn(() => document.querySelector(wanted) !== null), selector);
}

async function changePage(name: string) {
  const start = performance.now();
  document.querySelector<HTMLElement>(`nav [aria-label="${name}"]`)?.click();
  return (await untilDrawn(() => document.querySelector("[aria-level='1']")?.textContent === name)) - start;
}
