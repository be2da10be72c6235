// The home page of a business with 4,000 payments a month and some 900 bookings in its two weeks.
import type { Page } from "playwright";
import type { Payment } from "../../contracts/records/Payment.ts";
import { summarisePayments } from "../../src/home/records/summarisePayments.ts";
import type { Bench } from "./Bench.ts";
import { defineUntilDrawn } from "./untilDrawn.ts";

/**
 * The loading is measured first, on a fresh page. Leaving and coming back follows, and the drag is
 * last because it puts the page into its editing mode.
 */
export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  // Kept as text, because a Set tells objects apart by identity and would find no two of them
  // equal.
  const asked: unknown[] = [];
  // The listener cannot wait for a body, so it stores the promises; they are awaited together once
  // the chart is there.
  const answers: Promise<{ result: Payment[] }>[] = [];
  page.on("response", (response) => {
    if (!response.url().endsWith("/payments")) return;
    asked.push(JSON.stringify(response.request().postDataJSON().pagination));
    answers.push(response.json());
  });
  await page.addInitScript(defineUntilDrawn);
  // Returns as soon as the answer begins to arrive. Waiting for the whole load would start the
  // watching below after the figures may have been drawn.
  await page.goto("/home", { waitUntil: "commit" });
  const [bookingsAt = 0, salesAt = 0] = await page.evaluate(() => {
    // A digit anywhere in the widget's text counts as its figure. A widget that is not there yet
    // has no text and so no figure.
    const hasFigure = (id: string) =>
      /\d/.test(document.querySelector(`[data-item-id=${id}]`)?.textContent ?? "");
    // Both are watched side by side. Their ratio shows whether the bookings wait for the sales:
    // 600 ms against 1,200 ms gives 0.5, while a value near 1 means that they came together.
    return Promise.all([
      untilDrawn(() => hasFigure("statBookingsToday") && hasFigure("statNewBookings")),
      untilDrawn(() => hasFigure("statSalesToday")),
    ]);
  });
  const revenue = page.locator("[data-item-id=branchRevenue]");
  // The chart has to be in view and drawn before the answers are gathered, so that the payments it
  // needs are among them.
  await revenue.scrollIntoViewIfNeeded();
  await revenue.getByRole("application").waitFor();
  const payments = (await Promise.all(answers)).flatMap(({ result }) => result);
  // Twelve requests with eleven different paginations give 1.
  const askedTwice = asked.length - new Set(asked).size;
  const cardsOutOfView = await countCardsOutOfView(page);
  const cameBack = await comeBack(page);
  const { slowFrames, redrawn } = await measureDrag(page);
  return [
    ["ms until the booking tiles of the home page have their figures", bookingsAt, Infinity],
    ["of the time that the month's sales take, they have waited", bookingsAt / salesAt, 0.9],
    [`of ${asked.length} pages of payments were asked for twice`, askedTwice, 0],
    [
      "times the computing for ten times the payments",
      timeSums(payments) / timeSums(payments.filter((_, index) => index % 10 === 0)),
      15,
    ],
    ["cards beside those in view, in the fullest list", cardsOutOfView, 12],
    ["ms until the busy home page has its figures again", cameBack, 100],
    ["changes inside widgets during a drag", redrawn, 0],
    ["of 100 frames of that drag took more than 20 ms", slowFrames, 5],
  ];
};

/** In ms, the best of several runs. */
function timeSums(payments: Payment[]): number {
  // Other work on the machine can only lengthen a run, so the shortest comes closest to the
  // computing itself. The caller divides the time for all payments by that for every tenth: work
  // in step with the number gives about 10, work that grows with its square about 100.
  const runs = Array.from({ length: 30 }, () => {
    const start = performance.now();
    summarisePayments(payments, Math.floor(Date.now() / 1000), "Asia/Kuala_Lumpur");
    return performance.now() - start;
  });
  return Math.min(...runs);
}

/** Halfway down each list. */
async function countCardsOutOfView(page: Page): Promise<number> {
  // From the middle of a list there are cards out of view both above and below, so both sides
  // enter the count.
  const lists = page.locator("[data-item-id] [class*=scroller]");
  await lists.evaluateAll((all) => all.map((list) => list.scrollTo({ top: list.scrollHeight / 2 })));
  await page.waitForTimeout(500);
  const counts = await lists.evaluateAll((all) =>
    all.map((list) => {
      const { top, bottom } = list.getBoundingClientRect();
      const cards = [...list.querySelectorAll("[data-index]")].map((card) => card.getBoundingClientRect());
      // A card counts only when it lies wholly outside. In a list from 100 to 500, one from 40 to
      // 90 counts, and one from 60 to 110 is still partly in view.
      return cards.filter((card) => card.bottom < top || card.top > bottom).length;
    }),
  );
  // Without any list Math.max would return -Infinity, which would look like a very good result.
  if (counts.length < 2) throw new Error("The home page shows no lists of bookings");
  return Math.max(...counts);
}

async function comeBack(page: Page): Promise<number> {
  await page.getByLabel("Open: Customers served this month").click();
  // The old widgets must be gone, or the check for a digit would succeed on them at once.
  await page.locator("[data-item-id]").first().waitFor({ state: "detached" });
  await page.waitForTimeout(1000);
  // Press and clock both run inside the page, so the messages between this process and the browser
  // are not part of the time.
  return page.evaluate(async () => {
    const start = performance.now();
    document.querySelector<HTMLElement>('nav [aria-label="Home"]')?.click();
    return (
      (await untilDrawn(() =>
        /\d/.test(document.querySelector("[data-item-id=statSalesToday]")?.textContent ?? ""),
      )) - start
    );
  });
}

/** 200 moves of the mouse, one a frame, across the other tiles and the chart. */
async function measureDrag(page: Page) {
  await page.getByRole("button", { name: "Layout options" }).click();
  await page.getByRole("menuitem", { name: "Edit Layout" }).click();
  await page.getByRole("complementary").waitFor();
  await page.waitForTimeout(3000);
  const { x = 0, y = 0 } = (await page.locator("[data-item-id=statBookingsToday]").boundingBox()) ?? {};
  await page.mouse.move(x + 20, y + 20);
  await page.mouse.down();
  // A first short move turns the press into a drag; the open popover shows that it has begun. Only
  // then does the watching start, so picking up the tile is not counted.
  await page.mouse.move(x + 30, y + 20);
  await page.locator(":popover-open").waitFor();
  const watch = await page.evaluateHandle(() => {
    // Lives in the page for as long as the drag lasts. Setting isOver ends the loop that notes the
    // frames.
    const seen = { frames: [] as number[], changes: 0, isOver: false };
    const observer = new MutationObserver((changes) => {
      seen.changes += changes.length;
    });
    const all = { subtree: true, childList: true, attributes: true, characterData: true };
    // Only the inert content of each widget is observed, not the element around it, so changes to
    // that element itself do not count.
    for (const card of document.querySelectorAll("[data-item-id] > [inert]")) observer.observe(card, all);
    requestAnimationFrame(function note(time) {
      seen.frames.push(time);
      if (!seen.isOver) requestAnimationFrame(note);
    });
    return seen;
  });
  // The last move ends 700 pixels to the right of the first one and 400 below it.
  for (let move = 1; move <= 200; move++) await page.mouse.move(x + 30 + move * 3.5, y + 20 + move * 2);
  // Stops the loop and copies the numbers in one step, before the mouse is released, so that what
  // the drop changes stays out.
  const { frames, changes } = await watch.evaluate((seen) => Object.assign(seen, { isOver: true }));
  await page.mouse.up();
  // After slice(1) the index points at the frame before: times of 0, 16 and 50 give lengths of 16
  // and 34, of which one in two is slow, or 50 of 100.
  const lengths = frames.slice(1).map((time, place) => time - (frames[place] ?? time));
  return {
    slowFrames: (100 * lengths.filter((length) => length > 20).length) / lengths.length,
    redrawn: changes,
  };
}
