// What the till does with a thousand services and a long cart.
import { globSync, readFileSync } from "node:fs";
import { basename } from "node:path";
import type { Page } from "playwright";
import { COMMISSION_PATTERN } from "../../platform/seed/COMMISSION_PATTERN.ts";
import { buildCartItem } from "../../src/checkout/records/cart/buildCartItem.ts";
import { createEmptyCart } from "../../src/checkout/records/cart/createEmptyCart.ts";
import { evaluateCart } from "../../src/checkout/records/cart/evaluateCart.ts";
import { buildDashboard } from "../buildDashboard.ts";
import type { Bench } from "./Bench.ts";
import { defineUntilDrawn } from "./untilDrawn.ts";

/**
 * Opens the till with its payments held back, looks at which scripts and tiles were loaded, then
 * fills a cart and times one more tap. The listeners for scripts and calls are attached before the
 * first navigation and fill two lists that the later steps read. Evaluating a cart is timed apart
 * from the page, in this process. The order matters: scripts are compared before anything is
 * tapped, and the tap needs the cart that was filled before it.
 */
const LINES = 50;

/** Words that survive the build, and stand only in the code of a receipt and of a PDF file. */
const RECEIPT_WORDS = ["formattedDisplay", "%PDF-"];

export const bench: Bench = async ({ openBusy }) => {
  // Needs the built dashboard, as the names of the scripts come from its files and are compared
  // with the addresses the page asked for.
  const receiptNames = findReceiptScripts();
  const page = await openBusy();
  await page.addInitScript(defineUntilDrawn);
  const scripts: string[] = [];
  const calls: string[] = [];
  page.on("request", (request) => {
    if (request.resourceType() === "script") scripts.push(request.url());
    if (request.resourceType() === "fetch") calls.push(request.url());
  });

  const waitedForPayments = await openMenuWithoutPayments(page);
  // The neighbours of a page are fetched while nobody waits.
  await page.waitForTimeout(4000);
  const receiptScripts = receiptNames.filter((name) => scripts.some((url) => url.endsWith(name)));
  const rowsOutOfView = await countRowsOutOfView(page);
  await page.evaluate(fillCart, LINES);
  await page.waitForTimeout(1000);
  // Read after a second's pause, so that requests from filling the cart are not blamed on the tap.
  // The pause after the tap gives its own requests time to show.
  const callsBefore = calls.length;
  const { time, redrawnTiles } = await page.evaluate(tapTile, LINES);
  await page.waitForTimeout(500);

  // Time in proportion to the lines would give a ratio near 10 and quadratic time near 100, so the
  // limit of 15 tells them apart.
  return [
    ['times "New order" waited for the payments of the month', waitedForPayments, 0],
    ["scripts of receipts or PDF that the menu loaded", receiptScripts.length, 0],
    ["rows of tiles that were mounted out of view", rowsOutOfView, 10],
    ["requests that a tap on a tile sent", calls.length - callsBefore, 0],
    ["tiles that a tap drew again", redrawnTiles, 1],
    [`ms until a tap showed its line in a cart of ${LINES}`, time, 100],
    ["times as long to evaluate 10 times the lines", timeEvaluation(10 * LINES) / timeEvaluation(LINES), 15],
  ];
};

/** By what they hold: a script is named after only one of its sources. */
function findReceiptScripts(): string[] {
  const files = globSync(`${buildDashboard()}/assets/*.js`);
  const found = RECEIPT_WORDS.flatMap((word) => {
    const holders = files.filter((file) => readFileSync(file, "utf8").includes(word));
    // Without this, a word that no longer stands in the build would find no scripts, and the
    // figure would be a hollow 0.
    if (holders.length === 0) throw new Error(`No script of the dashboard holds "${word}"`);
    return holders.map((file) => basename(file));
  });
  // One script may hold both words and would otherwise be counted twice.
  return [...new Set(found)];
}

/** The payments are never answered. */
async function openMenuWithoutPayments(page: Page): Promise<number> {
  // The handler neither answers nor aborts, so these requests stay pending for the life of the
  // page.
  await page.route(
    ({ pathname }) => pathname.endsWith("/payments"),
    () => {},
  );
  await page.goto("/checkout/carts");
  await page.getByRole("button", { name: "New order" }).click();
  // A wait that times out becomes 1 and does not throw, so a menu that hangs on the payments shows
  // up as a figure above its limit.
  return page
    .locator("[data-tile]")
    .first()
    .waitFor()
    .then(
      () => 0,
      () => 1,
    );
}

async function countRowsOutOfView(page: Page): Promise<number> {
  // The wheel acts on what lies under the mouse, so the pointer has to be over the tiles first.
  await page.locator("[data-tile]").first().hover();
  await page.mouse.wheel(0, 8000);
  await page.waitForTimeout(1000);
  return page.evaluate(async () => {
    const seen = await new Promise<IntersectionObserverEntry[]>((resolve) => {
      // An observer first reports every element it was given, so one callback is enough to know
      // the state of all the rows.
      const observer = new IntersectionObserver(resolve);
      for (const row of document.querySelectorAll("[data-tile-row]")) observer.observe(row);
    });
    return seen.filter(({ isIntersecting }) => !isIntersecting).length;
  });
}

async function fillCart(lines: number) {
  const tiles = document.querySelectorAll<HTMLElement>("[data-tile]");
  for (let count = 1; count <= lines; count += 1) {
    // Starts with the second tile and wraps round: with 20 tiles, tap 20 takes index 0. Each tap
    // waits for its line, so the next one meets a settled cart.
    tiles[count % tiles.length]?.click();
    await untilDrawn(() => document.querySelectorAll("[aria-label='Cart'] > li").length === count);
  }
}

async function tapTile(lines: number) {
  const tiles = [...document.querySelectorAll<HTMLElement>("[data-tile]")];
  // React gives an element new props whenever it draws it, also where nothing changes on the screen.
  const readProps = (tile: HTMLElement) =>
    Object.entries(tile).find(([key]) => key.startsWith("__reactProps"))?.[1];
  const before = tiles.map(readProps);
  const start = performance.now();
  tiles[Math.floor(tiles.length / 2)]?.click();
  const time =
    (await untilDrawn(() => document.querySelectorAll("[aria-label='Cart'] > li").length > lines)) - start;
  // Compares by identity, not by content: a tile that was drawn again has a new props object even
  // if each value in it is the same.
  const redrawnTiles = tiles.filter((tile, place) => readProps(tile) !== before[place]).length;
  // If the props could not be found, both readings would be undefined and 0 would pass the limit
  // of 1. The tapped tile itself must always count.
  if (redrawnTiles === 0) throw new Error("The tapped tile was not seen to be drawn again");
  return { time, redrawnTiles };
}

/** The best of many runs, in ms, for a cart with tax, a discount and commission. */
function timeEvaluation(lines: number): number {
  const empty = createEmptyCart({
    posSettings: { defaultTaxRate: 8 },
    commissionPattern: COMMISSION_PATTERN,
  });
  // Built outside the timed part. Prices rise from 20 by one a line, and each commission is split
  // evenly between two members.
  const items = Array.from({ length: lines }, (_, index) => ({
    ...buildCartItem({
      input: {
        classification: "Service",
        service: { serviceId: `service-${index}`, priceStrategy: "fixed", price: { amount: 20 + index } },
      },
    }),
    commission: { services: { membersSplitRatio: { first: 1, second: 1 } } },
  }));
  const cart = { ...empty, items, discount: { type: "percentage", percentage: 10 } as const };
  const times = Array.from({ length: 200 }, () => {
    const start = performance.now();
    evaluateCart(cart);
    return performance.now() - start;
  });
  // The smallest time is the one least disturbed by garbage collection and by the first runs,
  // before the engine has optimised the code.
  return Math.min(...times);
}
