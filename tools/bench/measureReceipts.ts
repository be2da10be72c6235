// What a receipt's PDF costs in fetches, time, size and memory.
import { statSync } from "node:fs";
import type { Page } from "playwright";
import type { Payment } from "../../contracts/records/Payment.ts";
import { DEMO_BUSINESS_ID } from "../../platform/seed/demo/DEMO_BUSINESS.ts";
import { openDashboard } from "../browser/openDashboard.ts";
import type { Bench } from "./Bench.ts";

/**
 * Opens a page of its own instead of the busy business, and closes its context even when a step
 * fails.
 */
export const bench: Bench = async ({ browser, address }) => {
  const page = await openDashboard(browser, address, { as: "owner" });
  let fonts = 0;
  page.on("request", (request) => {
    if (request.url().includes("/fonts/Noto")) fonts += 1;
  });
  try {
    await openReceipt(page, 10);
    // Taken before the first PDF, which may fetch fonts of its own accord; the count then starts
    // again for the second.
    const fontsOnOpening = fonts;
    await makePdf(page);
    fonts = 0;
    const second = await makePdf(page);
    const fontsAgain = fonts;
    // The first two PDFs have filled whatever is kept for later ones, so growth from here on is
    // what each further PDF leaves behind.
    const memoryAfter2 = await measureMemory(page);
    const times: number[] = [];
    // Two are made already, so these 18 bring the number to 20. Sorted, the time at index 9 is the
    // upper of the two in the middle, which a single slow run hardly moves.
    for (let made = 2; made < 20; made++) times.push((await makePdf(page)).time);
    const memoryAfter20 = await measureMemory(page);

    await openReceipt(page, 100);
    // Opening the long receipt loads the page anew, so its first PDF is made without being
    // measured, as before.
    await makePdf(page);
    const long = await makePdf(page);
    return [
      ["PDF fonts fetched by opening a receipt", fontsOnOpening, 0],
      ["fonts fetched for a second PDF", fontsAgain, 0],
      ["ms for a second PDF", second.time, 2000],
      ["times as long for 100 items as for 10", long.time / Number(times.toSorted((a, b) => a - b)[9]), 10],
      ["kB of a PDF of 10 items, with its logo", second.size / 1000, 200],
      ["% of the memory after 2 PDFs that is held after 20", (100 * memoryAfter20) / memoryAfter2, 120],
    ];
  } finally {
    await page.context().close();
  }
};

/** The demo's longest payment, with so many items. */
async function openReceipt(page: Page, count: number): Promise<void> {
  // Takes the real answer and replaces only the items. A second call adds another handler for the
  // same address, and Playwright asks the newest first, so the later count holds.
  await page.context().route(/\/payments\/[^/]+P-0017$/, async (route) => {
    const { payment }: { payment: Payment } = await (await route.fetch()).json();
    // Repeats the first 60 items as often as needed: for 100, items 0 to 59 are followed by 0 to
    // 39. The payment needs at least 60, or there would be gaps.
    const items = Array.from({ length: count }, (_, index) => payment.items?.[index % 60]);
    await route.fulfill({ json: { payment: { ...payment, items } } });
  });
  await page.goto(`/transactions/payments/details/${DEMO_BUSINESS_ID}|P-0017/viewReceipt`);
  await page.waitForFunction((rows) => document.querySelectorAll("[inert] tbody tr").length === rows, count);
  // The neighbours of a page are fetched while nobody waits.
  await page.waitForTimeout(2000);
}

async function makePdf(page: Page) {
  // Listens before the press, so that a quick download is not missed.
  const downloaded = page.waitForEvent("download", { timeout: 60_000 });
  const start = performance.now();
  await page.getByRole("button", { name: "Print PDF" }).click();
  const file = await downloaded;
  // The time is read first, when the download has been announced; path() then waits until the file
  // is complete, so that its size is final.
  return { time: performance.now() - start, size: statSync(await file.path()).size };
}

/** In bytes, with the buffers that lie outside the heap. */
async function measureMemory(page: Page): Promise<number> {
  // A session of the DevTools protocol, which only Chromium offers.
  const session = await page.context().newCDPSession(page);
  // Without this, garbage not yet collected would count as memory that is held.
  await session.send("HeapProfiler.collectGarbage");
  const { usedSize, backingStorageSize } = await session.send("Runtime.getHeapUsage");
  return usedSize + backingStorageSize;
}
