import type { Page } from "playwright";
import type { Bench } from "./Bench.ts";

export const bench: Bench = async ({ openGallery }) => {
  const found = await measureCollection(await openGallery("Collection"));
  return [
    ["rows in the document beside those in view", found.drawnRows - found.visibleRows, 16],
    ["of 100 frames took longer than 20 ms while the list scrolled from top to end", found.slowFrames, 5],
    ["ms until a search over all records was answered, after its delay", found.search, 50],
    ["frames until a ticked row showed its tick", found.tickFrames, 1],
    ["rows drawn for it", found.tickedRows, 1],
  ];
};

interface CollectionTimes {
  /** In the document, and in view. */
  drawnRows: number;
  visibleRows: number;
  /** Of 100 while the list scrolls from its first record to its last. */
  slowFrames: number;
  /** From the end of the search box's delay until the found records stand there, in ms. */
  search: number;
  /** Until the tick of a row stands there, and the rows that changed with it. */
  tickFrames: number;
  tickedRows: number;
}

/** In ms. */
const SEARCH_DELAY = 300;

/** For the page of the gallery that holds the trial list, in a production build. */
async function measureCollection(page: Page): Promise<CollectionTimes> {
  await page.getByRole("row").nth(5).waitFor();
  // Records are read for the search while nobody waits.
  await page.waitForTimeout(2000);
  const scrolled = await page.evaluate(scrollThrough);
  const ticked = await page.evaluate(tickRow);
  const search = (await page.evaluate(searchRecords, "wong")) - SEARCH_DELAY;
  return { ...scrolled, ...ticked, search };
}

async function scrollThrough() {
  const nextFrame = () => new Promise<number>(requestAnimationFrame);
  const rows = () => [...document.querySelectorAll("tbody tr")];
  let list = rows()[0]?.parentElement ?? document.body;
  while (list.parentElement && getComputedStyle(list).overflowY !== "auto") list = list.parentElement;
  const { top, bottom } = list.getBoundingClientRect();
  const visibleRows = rows().filter((row) => {
    const place = row.getBoundingClientRect();
    return place.bottom > top && place.top < bottom;
  }).length;

  const way = list.scrollHeight - list.clientHeight;
  const frames = 300;
  let drawnRows = rows().length;
  let slow = 0;
  let last = await nextFrame();
  for (let frame = 1; frame <= frames; frame++) {
    list.scrollTop = (way * frame) / frames;
    const now = await nextFrame();
    if (now - last > 20) slow++;
    last = now;
    drawnRows = Math.max(drawnRows, rows().length);
  }
  list.scrollTop = 0;
  return { drawnRows, visibleRows, slowFrames: (slow * 100) / frames };
}

async function tickRow() {
  const nextFrame = () => new Promise<number>(requestAnimationFrame);
  await new Promise((resolve) => setTimeout(resolve, 500));
  const changed = new Set<Element | null | undefined>();
  const observer = new MutationObserver((changes) => {
    for (const { target } of changes) changed.add((target as Element).closest?.("tbody tr"));
  });
  const body = document.querySelector("tbody");
  if (body) observer.observe(body, { attributes: true, childList: true, subtree: true });
  const start = await nextFrame();
  document.querySelector<HTMLElement>("tbody tr:nth-child(4) input")?.click();
  const end = await nextFrame();
  observer.disconnect();
  return { tickFrames: Math.round((end - start) / (1000 / 60)), tickedRows: changed.size };
}

async function searchRecords(text: string) {
  const table = document.querySelector("table");
  const input = document.querySelector<HTMLInputElement>("input[type='search']");
  if (!table || !input) throw new Error("The page has no list to search");
  const found = new Promise((resolve) => {
    // The task after a frame begins once it is drawn.
    const whenDrawn = () => requestAnimationFrame(() => setTimeout(resolve));
    new MutationObserver(whenDrawn).observe(table, { attributeFilter: ["aria-rowcount"] });
  });
  // As typing does, which the drawing library listens to.
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, "value")?.set?.call(input, text);
  const start = performance.now();
  input.dispatchEvent(new Event("input", { bubbles: true }));
  await found;
  return performance.now() - start;
}
