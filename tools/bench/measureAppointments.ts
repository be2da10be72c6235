// What the table of 2,000 bookings asks for and keeps on the page, and how a booking's page answers.
import type { Page } from "playwright";
import type { Bench } from "./Bench.ts";
import { defineUntilDrawn } from "./untilDrawn.ts";

const BOOKINGS = 2000;

/**
 * One page goes through all steps, and each builds on the state the last one left: the loaded
 * table, the switch to cards and back, then the booking whose note is typed in.
 */
export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  const calls: string[] = [];
  page.on("request", (request) => {
    // Requests with an authorization header count as calls to the services; scripts and pictures
    // stay out.
    if (request.headers().authorization) calls.push(request.url());
  });
  const countLists = () => calls.filter((address) => address.endsWith("/bookings")).length;
  // Init scripts take effect from the next navigation, so both have to be added before the table
  // is opened.
  await page.addInitScript(defineUntilDrawn);
  await page.addInitScript(timeFirstRows);
  await page.goto("/appointments/table");
  await page.locator("tbody a").first().waitFor();
  // Gives late requests time to arrive, so that they count towards the opening.
  await page.waitForTimeout(2000);
  const opening = countLists();
  const usable = await page.evaluate(() => Number(document.body.dataset.usableAfter));

  // What the opening asked for besides lists, to be taken off later. With 7 calls of which 1 is a
  // list, this is 6; if there are 12 calls with 5 lists in the end, 12 - 5 - 6 = 1 request came
  // from rows or cards.
  const others = calls.length - opening;
  const end = Date.now() + 120_000;
  while (!(await page.getByText(`(${BOOKINGS})`).isVisible())) {
    if (Date.now() > end) throw new Error("The table does not load its next pages");
    await scrollTo(page, 1);
  }
  // Away from both ends, so that rows kept above the view and rows kept below it can both show up.
  await scrollTo(page, 0.4);
  const surplus = await page.locator("tbody tr:has(a)").evaluateAll((rows) => {
    const boxes = rows.map((row) => row.getBoundingClientRect());
    const top = document.querySelector("thead")?.getBoundingClientRect().top ?? 0;
    // A row that is partly in view does not count as surplus.
    return boxes.filter((box) => box.bottom < top || box.top > innerHeight).length;
  });
  await page.getByRole("button", { name: /card/i }).click();
  await page.waitForTimeout(500);
  await page.getByRole("button", { name: /table/i }).click();
  await page.locator("tbody a").first().waitFor();
  const ownRequests = calls.length - countLists() - others;

  const details = await page.evaluate(async () => {
    const start = performance.now();
    // Clicked from inside the page, so that the way between this program and the browser is not
    // part of the time.
    document.querySelector<HTMLElement>("tbody a")?.click();
    return (await untilDrawn(() => document.querySelector("main textarea") !== null)) - start;
  });
  return [
    ["list requests with which the appointments table opens", opening, 1],
    ["ms from their answer to its rows", usable, 150],
    [`rows out of view that it holds of ${BOOKINGS}`, surplus, 12],
    ["requests that rows and cards send by themselves", ownRequests, 0],
    ["ms from the table to a booking's page", details, 200],
    ["other cards that the first two letters of its note draw again", await countRedrawnCards(page), 0],
  ];
};

/**
 * Runs in the browser and leaves its result on the body, where the bench reads it as text. Without
 * a list request the result is NaN, which is within no limit, so the figure fails instead of
 * passing unnoticed.
 */
function timeFirstRows() {
  void untilDrawn(() => document.querySelector("tbody a") !== null).then((drawn) => {
    const calls = performance.getEntriesByType("resource") as PerformanceResourceTiming[];
    const list = calls.find(({ name }) => name.endsWith("/bookings"));
    document.body.dataset.usableAfter = String(drawn - (list?.responseEnd ?? Number.NaN));
  });
}

/**
 * Share 1 is the end of the table: the browser stops at the last possible position. The box that
 * scrolls is two levels above the table, so a change to that nesting stops the scrolling.
 */
async function scrollTo(page: Page, share: number): Promise<void> {
  await page.locator("table").evaluate((table, part) => {
    const box = table.parentElement?.parentElement;
    box?.scrollTo({ top: box.scrollHeight * part });
  }, share);
  await page.waitForTimeout(300);
}

async function countRedrawnCards(page: Page): Promise<number> {
  const note = page.getByRole("textbox", { name: /^Notes/ });
  await note.focus();
  // Whatever the focus itself draws again has to be over before the props are first read.
  await page.waitForTimeout(2000);
  // React gives an element new props whenever it draws it, also where nothing changes on the screen.
  const countRedrawn = await page.evaluateHandle(() => {
    const cards = [...document.querySelectorAll("main form section")];
    const readProps = (card: Element) =>
      [card, ...card.querySelectorAll("*")].map(
        (element) => Object.entries(element).find(([key]) => key.startsWith("__reactProps"))?.[1],
      );
    const before = cards.map(readProps);
    // Returned as a function that stays in the page, because the elements and their old props
    // cannot be carried out of it. Props are compared by identity and place, so an added element
    // also marks its card as drawn again.
    return () =>
      cards.filter((card, at) => readProps(card).some((props, place) => props !== before[at]?.[place]))
        .length;
  });
  await note.pressSequentially("ab", { delay: 200 });
  const redrawn = await countRedrawn.evaluate((count) => count());
  if (redrawn === 0) throw new Error("The note's own card was not seen to be drawn again");
  // The note's own card must change and is taken off. That is why zero is an error above: it would
  // mean that the typing or the reading of props did not work.
  return redrawn - 1;
}
