// How long the calendar takes from a press to the drawn frame, in a month with 2,000 bookings.
import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { Page } from "playwright";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { Bench, Figure } from "./Bench.ts";
import { defineUntilDrawn } from "./untilDrawn.ts";

/**
 * Opens the calendar, times presses between its views, drags a tile across the week, then wears
 * the same page with 200 more changes and a list grown tenfold. A second, fresh page repeats the
 * first part with a throttled processor. The presses run inside the page: each clicks a control
 * and waits until the tiles of the expected bookings stand there, and those bookings are worked
 * out here from the answers that the page received. The endurance part depends on the week view,
 * and on the times, that the first part leaves behind.
 */
const TIME_ZONE = "Asia/Kuala_Lumpur";
/**
 * In seconds, like the times of the bookings. A constant will do because this zone has no summer
 * time.
 */
const OFFSET = 8 * 3600;
const DAY = 24 * 3600;
const WEEK = 7 * DAY;
const MEMBERS = 24;
/**
 * The end anchor keeps out addresses that go on after the word. The same pattern counts the
 * answers and later picks the requests to intercept.
 */
const LIST = /\/bookings$/;

export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  const found = await measureCalendar(page);
  // Must run before the page is closed, as it goes on in the week view where the first measurement
  // stopped.
  const lasting = await measureEndurance(page, found);
  await page.close();
  const slowed = await measureCalendar(await openBusy(), { slowdown: 4 });
  writeSample(found);
  // The third member is the limit. For opening the month it grows with the records: 2,000 of them
  // allow 2000 / 500 + 1 = 5 answers.
  return [
    ...listTimes(found),
    [`ms a frame while dragging among ${found.tilesInWeek} tiles`, found.meanDragFrame, 20],
    ["of 100 frames of that drag took more than 20 ms", found.slowDragFrames, 5],
    ["changes to other tiles during it", found.tilesRedrawn, 0],
    ["requests to open the month", found.openingRequests, Math.ceil(found.bookings.length / 500) + 1],
    ["requests for bookings during all those presses", found.laterRequests, 0],
    ["times as slow a next week with ten times the bookings around it", lasting.tenfold, 2],
    ["per cent more heap after 200 changes of week and view", lasting.heapGrowth, 10],
    ["rows of the agenda that are drawn out of view", lasting.agendaSurplus, 12],
    // These are for comparing with other calendars, and have no limit.
    ...[...listTimes(slowed), ["ms a frame while dragging", slowed.meanDragFrame] as const].map(
      ([what, time]): Figure => [`${what}, processor slowed four times`, time, Number.POSITIVE_INFINITY],
    ),
  ];
};

type CalendarFigures = Awaited<ReturnType<typeof measureCalendar>>;

const listTimes = (found: CalendarFigures): Figure[] => [
  [`ms to the next week`, found.nextWeek, 100],
  [`ms from week to month`, found.weekToMonth, 100],
  [`ms from month to week`, found.monthToWeek, 100],
  [`ms from week to day with ${MEMBERS} members`, found.weekToDay, 100],
  [`ms to the quick view`, found.quickView, 50],
];

/** For a page of the busy business that has been nowhere yet. The times are medians of five, in ms. */
export async function measureCalendar(page: Page, { slowdown = 1 } = {}) {
  // Holds promises, pushed as soon as an answer arrives, so the length counts answers even while
  // their bodies are still being read.
  const answers: Promise<{ result: Booking[] }>[] = [];
  page.on("response", (answer) => {
    if (LIST.test(answer.url()) || answer.url().endsWith("/recurringEvents")) answers.push(answer.json());
  });
  // Has to come before the page is opened: an init script runs at navigation, and the functions
  // evaluated in the page later call untilDrawn as a global.
  await page.addInitScript(defineUntilDrawn);
  await page.goto("/appointments/calendar");
  await page.locator("[aria-busy='false'] [data-tile]").first().waitFor();
  const openingRequests = answers.length;
  const bookings = (await Promise.all(answers)).flatMap(({ result }) => result);

  // The week of the 8th and the one after it lie in the month, whichever it is.
  const today = new Date(((await page.evaluate(() => Date.now())) / 1000 + OFFSET) * 1000);
  // The clock was moved forward by the offset, so the UTC getters read the local date. Taking the
  // offset off again below gives the true instant of local midnight.
  const eighth = new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth(), 8));
  const day = eighth.getTime() / 1000 - OFFSET;
  // Weeks begin on Sunday, which is day 0. If the 8th is a Wednesday, day 3, the week starts on
  // the 5th.
  const week = day - eighth.getUTCDay() * DAY;
  // The anchors and spaces let only the 8th match, not the 18th or 28th.
  await page.getByRole("button", { name: /^\w+ 8 \w+$/ }).click();
  for (let picked = 0; picked < MEMBERS; picked++) {
    await page.getByRole("button", { name: "Add member" }).click();
    await page.getByRole("menuitem").first().click();
  }
  // What each view must show before a press counts as done. The month names no bookings, so any
  // one tile in it is enough.
  const show = {
    month: { view: "MONTH", ids: [] },
    week: { view: "WEEK", ids: listIds(bookings, week, WEEK) },
    nextWeek: { view: "WEEK", ids: listIds(bookings, week + WEEK, WEEK) },
    day: { view: "DAY", ids: listIds(bookings, day, DAY) },
  };
  await press(page, "Week", show.week);
  // The side panel reads its own lists once, and the page's late parts arrive.
  await page.waitForTimeout(3000);
  // Throttled only now, so that opening the page and adding members run at full speed. A rate of 1
  // changes nothing.
  await (await page.context().newCDPSession(page)).send("Emulation.setCPUThrottlingRate", { rate: slowdown });

  // Taken after the side panel has read its lists, so that only answers during the rounds count as
  // later ones.
  const before = answers.length;
  const rounds: Record<"nextWeek" | "weekToMonth" | "monthToWeek" | "weekToDay" | "quickView", number>[] = [];
  // A round starts and ends in the same week, so each timed press sets out from the same view in
  // every round. The presses whose result is dropped only lead back.
  for (let round = 0; round < 5; round++) {
    const nextWeek = await press(page, "Next", show.nextWeek);
    await press(page, "Previous", show.week);
    const weekToMonth = await press(page, "Month", show.month);
    const monthToWeek = await press(page, "Week", show.week);
    const weekToDay = await press(page, "Day", show.day);
    await press(page, "Week", show.week);
    rounds.push({
      nextWeek,
      weekToMonth,
      monthToWeek,
      weekToDay,
      quickView: await openQuickView(page, round),
    });
  }
  // Each median is taken over one kind of press, so the five results may come from different
  // rounds.
  const middle = (name: keyof (typeof rounds)[number]) => median(rounds.map((round) => round[name]));
  // Properties are evaluated from top to bottom: the later requests are counted before the drag
  // begins, and the tiles after it has ended.
  return {
    nextWeek: middle("nextWeek"),
    weekToMonth: middle("weekToMonth"),
    monthToWeek: middle("monthToWeek"),
    weekToDay: middle("weekToDay"),
    quickView: middle("quickView"),
    laterRequests: answers.length - before,
    ...(await measureDrag(page)),
    tilesInWeek: await page.locator("[data-tile]").count(),
    openingRequests,
    bookings,
    week,
    show,
  };
}

interface Shown {
  view: string;
  /** Of the bookings that must have a tile. */
  ids: string[];
}

/**
 * The range includes its start and excludes its end, so a booking at midnight between two weeks
 * belongs to the second alone. One without a start time counts as 0 and falls outside.
 */
const listIds = (bookings: Booking[], from: number, length: number) =>
  bookings
    .filter(
      ({ status, startTime = 0 }) => status !== "CANCELLED" && startTime >= from && startTime < from + length,
    )
    .map(({ bookingId }) => bookingId);

/**
 * Five times give the one at index 2; an even number gives the upper of the middle two, and an
 * empty list NaN. The list passed in keeps its order.
 */
const median = (times: number[]) =>
  times.toSorted((one, other) => one - other)[times.length >> 1] ?? Number.NaN;

/**
 * The clock starts and stops inside the page, so the trip between this process and the browser is
 * not in the result. The pause before it lets work left from the last press finish.
 */
async function press(page: Page, name: string, shown: Shown, pause = 150): Promise<number> {
  await page.waitForTimeout(pause);
  return page.evaluate(
    async ({ name, view, ids }) => {
      const isDrawn = () => {
        const tiles = document.querySelectorAll<HTMLElement>(`[data-view=${view}] [data-tile]`);
        const drawn = new Set(Array.from(tiles, ({ dataset }) => dataset.tile));
        // The size is checked because `every` is true for an empty list, which would let the month
        // pass before it has a tile.
        return drawn.size > 0 && ids.every((id) => drawn.has(id));
      };
      // An aria-label takes precedence over the text, and the whole name must be equal. The first
      // match in the document is pressed.
      const control = Array.from(document.querySelectorAll<HTMLElement>("main :is(button, [role=tab])")).find(
        ({ ariaLabel, textContent }) => (ariaLabel ?? textContent) === name,
      );
      if (!control) throw new Error(`Nothing is called ${name}`);
      const start = performance.now();
      control.click();
      return (await untilDrawn(isDrawn)) - start;
    },
    { name, ...shown },
  );
}

async function openQuickView(page: Page, order: number): Promise<number> {
  await page.waitForTimeout(150);
  // The rounds pass 0 to 4, so each opens another tile, and the column at place 3 needs at least
  // five.
  const tile = page.locator("[data-place='3'] [data-tile]").nth(order);
  const time = await tile.evaluate(async (pressed: HTMLElement) => {
    const start = performance.now();
    pressed.click();
    return (await untilDrawn(() => document.querySelector("[data-quick-view]") !== null)) - start;
  });
  // The quick view must be gone before the next round, or its check would succeed at once on the
  // old one.
  await page.keyboard.press("Escape");
  await page.locator("[data-quick-view]").waitFor({ state: "detached" });
  return time;
}

/** 200 moves of the mouse, which the browser hands over one a frame, from the first column to the last. */
async function measureDrag(page: Page) {
  const start = await page.locator("[data-place='0'] [data-tile]").first().boundingBox();
  const end = await page.locator("[data-place='6']").boundingBox();
  if (!start || !end) throw new Error("The week has nothing to drag");
  const [x, y] = [start.x + start.width / 2, start.y + 10];
  await page.mouse.move(x, y);
  await page.mouse.down();
  // A first short move with the button down starts the drag. Frames are recorded only once its
  // overlay is there.
  await page.mouse.move(x, y + 10);
  await page.locator("[data-drag-overlay]").waitFor();
  // A handle keeps the object alive in the page, so the recording goes on between calls and the
  // later call reaches the same object.
  const watch = await page.evaluateHandle(() => {
    const seen = { frames: [] as number[], changes: 0, isOver: false };
    const observer = new MutationObserver((changes) => {
      seen.changes += changes.length;
    });
    const all = { subtree: true, childList: true, attributes: true, characterData: true };
    // Counts the mutation records inside the columns, whichever element they come from; one change
    // of a tile can give several.
    for (const column of document.querySelectorAll("[data-place]")) observer.observe(column, all);
    requestAnimationFrame(function note(time) {
      seen.frames.push(time);
      if (seen.isOver) observer.disconnect();
      else requestAnimationFrame(note);
    });
    return seen;
  });
  for (let move = 1; move <= 200; move++) {
    // Moves in 200 equal steps to the middle of the last column: from x = 100 to 900, move 100
    // stands at 500. It also sinks 2 pixels a move.
    await page.mouse.move(x + ((end.x + end.width / 2 - x) * move) / 200, y + 10 + move * 2);
  }
  // Setting the flag makes the frame loop disconnect the observer and stop at its next turn, while
  // the same call returns what was seen so far.
  const { frames, changes } = await watch.evaluate((seen) => Object.assign(seen, { isOver: true }));
  // Escape goes first, while the button is still down, so that the release over the last column is
  // not what ends the drag.
  await page.keyboard.press("Escape");
  await page.mouse.up();
  // After the slice, `place` points at the frame before. Frames at 0, 16 and 40 ms give lengths of
  // 16 and 24: a mean of 20, and 50 of 100 slow.
  const lengths = frames.slice(1).map((time, place) => time - (frames[place] ?? time));
  return {
    meanDragFrame: lengths.reduce((sum, length) => sum + length, 0) / lengths.length,
    slowDragFrames: (100 * lengths.filter((length) => length > 20).length) / lengths.length,
    tilesRedrawn: changes,
  };
}

/** Goes on where `measureCalendar` has left the page. */
async function measureEndurance(page: Page, { show, week, nextWeek }: CalendarFigures) {
  const session = await page.context().newCDPSession(page);
  // Garbage is collected before each reading, so the two readings compare what is still held and
  // not what merely awaits collection.
  async function weighHeap() {
    await session.send("HeapProfiler.collectGarbage");
    return (await session.send("Runtime.getHeapUsage")).usedSize;
  }
  const heap = await weighHeap();
  // Four changes in each of 50 rounds make the 200, without pauses. Even rounds go through the day
  // and odd ones through the month.
  for (let round = 0; round < 50; round++) {
    await press(page, "Next", show.nextWeek, 0);
    await press(page, "Previous", show.week, 0);
    await (round % 2 ? press(page, "Month", show.month, 0) : press(page, "Day", show.day, 0));
    await press(page, "Week", show.week, 0);
  }
  const heapGrowth = 100 * ((await weighHeap()) / heap - 1);

  // Set up after the heap has been weighed, so that the added bookings do not count as growth.
  await page.route(LIST, async (route) => {
    const answer = (await (await route.fetch()).json()) as { result: Booking[] };
    // The two weeks being timed keep their bookings as they are. Thus the expected ids still hold,
    // and only what surrounds them grows.
    const around = answer.result.filter(
      ({ startTime = 0 }) => startTime < week || startTime >= week + 2 * WEEK,
    );
    // Nine copies beside the original make ten. The suffixes -0 to -8 keep the ids distinct.
    const copies = Array.from({ length: 9 }, (_, copy) =>
      around.map((booking) => ({ ...booking, bookingId: `${booking.bookingId}-${copy}` })),
    );
    await route.fulfill({ json: { ...answer, result: [...answer.result, ...copies.flat()] } });
  });
  await page.getByRole("button", { name: "Reload" }).click();
  await page.getByText("Month", { exact: true }).click();
  // A three-digit count in a day shows that the multiplied answer has arrived and been drawn;
  // before that the presses would time the old list.
  await page
    .getByText(/^\d{3} more events$/)
    .first()
    .waitFor();
  await press(page, "Week", show.week);
  const crowded: number[] = [];
  for (let round = 0; round < 5; round++) {
    crowded.push(await press(page, "Next", show.nextWeek));
    await press(page, "Previous", show.week);
  }

  await page.getByText("Agenda", { exact: true }).click();
  await page.locator("[aria-busy='false'] [data-index]").first().waitFor();
  const agendaSurplus = await page.locator("[data-scroller]").evaluate(async (list) => {
    // A third of the way down there are rows both above and below, so surplus on either side is
    // counted.
    list.scrollTop = list.scrollHeight / 3;
    await new Promise((resolve) => setTimeout(resolve, 500));
    const { top, bottom } = list.getBoundingClientRect();
    const rows = Array.from(list.querySelectorAll("[data-index]"), (row) => row.getBoundingClientRect());
    // A row that merely touches an edge of the list counts as out of view.
    return rows.filter((row) => row.bottom <= top || row.top >= bottom).length;
  });
  // The ratio sets the crowded median against the one from before the copies: 30 ms after 20 ms
  // gives 1.5.
  return { heapGrowth, tenfold: median(crowded) / nextWeek, agendaSurplus };
}

/** So that another calendar can be measured with the same bookings. */
function writeSample({ bookings, week }: CalendarFigures) {
  const folder = join(import.meta.dirname, "../../.local/bench");
  // Turns seconds into ISO text in UTC. A missing time becomes the start of 1970.
  const write = (time = 0) => new Date(time * 1000).toISOString();
  const shown = bookings.filter(({ status }) => status !== "CANCELLED");
  const sample = {
    timeZone: TIME_ZONE,
    week: { start: write(week), end: write(week + WEEK) },
    bookings: shown.map(({ title, customers, startTime, endTime }) => ({
      title: title || (customers ?? []).map(({ name }) => name).join(", "),
      start: write(startTime),
      end: write(endTime),
    })),
  };
  // With `recursive` the missing parents are made too, and a folder that already exists is no
  // error.
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, "calendar.json"), JSON.stringify(sample));
}
