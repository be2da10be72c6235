// What the audit log of 20,000 entries and the library of 3,000 files ask for and keep on the page.
import type { Page } from "playwright";
import type { Bench, Figure } from "./Bench.ts";

/**
 * With pages of 100 entries this takes 10 answers, with pages of 30 it takes 34, which makes
 * 1,020.
 */
const LOADED = 1000;

/**
 * Both lists are measured one after the other on the same page. The first listener stays on it,
 * but counts only addresses with its own ending.
 */
export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  return [
    ...(await measureList(page, {
      name: "the audit log",
      address: "/tools/audit",
      call: "/busy/audit",
      entries: "tbody tr",
      pageSize: 100,
    })),
    ...(await measureList(page, {
      name: "the media library",
      address: "/tools/media",
      call: "/assets/list",
      entries: "main li[aria-posinset]",
      pageSize: 30,
    })),
  ];
};

interface MeasuredList {
  name: string;
  address: string;
  call: string;
  entries: string;
  pageSize: number;
}

async function measureList(page: Page, list: MeasuredList): Promise<Figure[]> {
  const { name, address, call, entries, pageSize } = list;
  let answers = 0;
  // Listens before the page goes anywhere, or the requests of the opening would be missed.
  page.on("requestfinished", (request) => {
    if (request.url().endsWith(call)) answers += 1;
  });
  const drawn = page.locator(entries);
  /** Whatever scrolls around the entries. */
  const scrollTo = (share: number) =>
    drawn.first().evaluate((entry, part) => {
      // Climbs to the nearest ancestor that can scroll. Where there is none, nothing moves.
      let area = entry.parentElement;
      while (area && !["auto", "scroll"].includes(getComputedStyle(area).overflowY))
        area = area.parentElement;
      area?.scrollTo({ top: area.scrollHeight * part });
    }, share);

  await page.goto(address);
  await drawn.first().waitFor();
  await page.waitForTimeout(2000);
  // Whatever was answered up to two seconds after the first entry stood there counts as the
  // opening.
  const opening = answers;
  const end = Date.now() + 120_000;
  // Counts every answer as a full page, those of the opening included.
  while (answers * pageSize < LOADED) {
    if (Date.now() > end) throw new Error(`${address} does not load its next pages`);
    await scrollTo(1);
    await page.waitForTimeout(100);
  }
  // Some way into the list, there are entries out of sight at both ends.
  await scrollTo(0.3);
  await page.waitForTimeout(500);
  return [
    [`list requests with which ${name} opens`, opening, 1],
    [`entries of ${name} on the page with 1,000 loaded`, await drawn.count(), 59],
  ];
}
