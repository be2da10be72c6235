/*
 * Checks the sales report in the browser: the periods it asks for, its behaviour overnight and on
 * failure, long periods that run as a job, a change of branch, and the stored arrangement of the
 * board. Most tests store an arrangement first, then draw the page and compare the calls it sends
 * with what the widgets show. Clocks are faked only in part, so that waiting in the tests still
 * works.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { SalesReportPage } from "./SalesReportPage.tsx";

const LAYOUT = "analytics-sales-widgets-layout-v3";
/**
 * Has to run before the page is drawn. Only ids are stored, without spans or offsets, and few
 * widgets keep the texts to compare short.
 */
const arrange = (...ids: string[]) => localStorage.setItem(LAYOUT, JSON.stringify(ids.map((id) => ({ id }))));
const drawReport = () =>
  drawInSalon(
    <div style={{ height: "100vh" }}>
      <SalesReportPage />
    </div>,
  );
/**
 * The ids in the order in which the widgets stand in the document.
 */
const listWidgets = () =>
  [...document.querySelectorAll<HTMLElement>("[data-item-id]")].map(({ dataset }) => dataset.itemId);
const textOf = (id: string) => document.querySelector(`[data-item-id=${id}]`)?.textContent ?? "";
const button = (name: string) => page.getByRole("button", { name, exact: true });

const openPicker = () => page.getByRole("button", { name: /Select date range/ }).click();

const count = (sent: { method: string; address: string }[], method: string, address: RegExp) =>
  sent.filter((call) => call.method === method && address.test(call.address)).length;

/**
 * The period of the latest request as local times. The body holds seconds, hence the factor 1000,
 * and the Swedish locale writes dates as 2024-05-01 00:00:00. Before a request is sent the result
 * is a pair of "Invalid Date", so a poll goes on waiting where it would otherwise throw.
 */
const readLastPeriod = (sent: ReturnType<typeof watchCalls>["sent"]) => {
  const { fromDateTime, toDateTime } = JSON.parse(
    sent.findLast(({ address }) => address.includes("/sales/generate"))?.body ?? "{}",
  );
  return [fromDateTime, toDateTime].map((time) => new Date(time * 1000).toLocaleString("sv"));
};

/** The board opens as it was left, with a range. */
async function openRelativeRange() {
  // The stored value is JSON, so the inner quotes belong to it.
  localStorage.setItem("sales-dateMode", '"range"');
  const screen = await drawReport();
  await openPicker();
  await button("Relative range").click();
  return screen;
}

/** Time passes at the test's word. */
async function openLongPeriod() {
  // Faked before the page is drawn, so that the page's intervals obey the test. Timeouts and Date
  // stay real, and expect.poll can still wait.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  onTestFinished(() => void vi.useRealTimers());
  const screen = await openRelativeRange();
  await page.getByRole("option", { name: "Custom" }).click();
  await page.getByRole("textbox", { name: "Duration" }).fill("60");
  await userEvent.keyboard("{Enter}{Escape}");
  await expect.element(page.getByText("Generating Report")).toBeVisible();
  return screen;
}

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("a period is asked for from the first to the last second of its own days", async () => {
  const today = new Date();
  // Days outside the month roll over. On the first of a month, day 0 is the last day of the month
  // before, and dayOf(1, 0) is the last day of the current month, such as 30 April in April.
  const dayOf = (month: number, day: number) =>
    new Date(today.getFullYear(), today.getMonth() + month, day).toLocaleDateString("sv");
  const yesterday = dayOf(0, today.getDate() - 1);
  const [firstDay, lastDay] = [dayOf(0, 1), dayOf(1, 0)];
  arrange("SalesHighlights");
  const { sent } = watchCalls();
  await openRelativeRange();
  await page.getByRole("option", { name: "Yesterday" }).click();
  const readPeriod = () => readLastPeriod(sent);
  await expect.poll(readPeriod).toEqual([`${yesterday} 00:00:00`, `${yesterday} 23:59:59`]);
  await openPicker();
  await page.getByRole("option", { name: "This month" }).click();
  await expect.poll(readPeriod).toEqual([`${firstDay} 00:00:00`, `${lastDay} 23:59:59`]);
  // Then the figures are those of the one day that the picker shows.
  await page.getByRole("button", { name: /Day or range/ }).click();
  await page.getByRole("option", { name: "Day" }).click();
  await expect.poll(readPeriod).toEqual([`${firstDay} 00:00:00`, `${firstDay} 23:59:59`]);
  const picked = page.getByRole("group", { name: "Select date" }).element().textContent;
  // Only the digits are compared, so separators do not matter: 2024-05-01 is looked for as
  // 20240501.
  expect(picked?.replace(/\D/g, "")).toBe(firstDay.replaceAll("-", ""));
});

test("a report that stays open overnight is about the new day, unless its days were picked", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  arrange("SalesHighlights");
  const { sent } = watchCalls();
  // A day passes at one stroke, and the event tells the page that it is visible again.
  const sleep = () => {
    vi.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
    document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
  };
  // Today is worked out at each call, so after a sleep the new date is expected.
  const expectToday = () => {
    const today = new Date().toLocaleDateString("sv");
    return expect.poll(() => readLastPeriod(sent)).toEqual([`${today} 00:00:00`, `${today} 23:59:59`]);
  };
  await drawReport();
  await expectToday();
  sleep();
  await expectToday();

  // The same holds for a range, as long as it is a relative one.
  await page.getByRole("button", { name: /Day or range/ }).click();
  await page.getByRole("option", { name: "Range" }).click();
  await openPicker();
  await button("Relative range").click();
  await page.getByRole("option", { name: "Today" }).click();
  sleep();
  await expectToday();

  await openPicker();
  await button("Absolute range").click();
  // With an absolute range the days are fixed. The test first waits for a new question after the
  // sleep, because otherwise the comparison could pass on the request from before.
  const picked = readLastPeriod(sent);
  const countQuestions = () => count(sent, "POST", /sales.generate/);
  const before = countQuestions();
  sleep();
  await expect.poll(countQuestions).toBeGreaterThan(before);
  expect(readLastPeriod(sent)).toEqual(picked);
});

test("without an answer there are no figures and no PDF, and Retry brings them", async () => {
  arrange("SalesHighlights", "salesSummary", "salesByCatalogueTypesPie");
  // Set before drawing, so that the very first request is refused.
  await causeFault({ path: "/sales/generate", kind: "refuse", status: 500 });
  await drawReport();
  await expect.element(page.getByText("Report Generation Failed")).toBeVisible();
  // Every widget says that it has no figures, so a failure cannot be taken for a day without
  // sales.
  expect(listWidgets().map((id) => textOf(id ?? ""))).toEqual([
    "Sales highlightsSales statistics at quick glance No figures to show",
    "Sales summaryNo figures to show",
    "Sales by catalogue type in pie chartNo figures to show",
  ]);
  await button("More").click();
  await expect.element(page.getByRole("menuitem", { name: "Print report" })).toBeDisabled();
  // Closes the menu before Retry is clicked.
  await userEvent.keyboard("{Escape}");
  await liftFaults();
  await button("Retry").click();
  await expect.poll(() => textOf("SalesHighlights")).toMatch(/No of payments\d+Gross salesRM \d+/);
  expect(page.getByText("Report Generation Failed").query()).toBeNull();
});

test("61 days are one job, asked about every three seconds until it has ended, and list no payments", async () => {
  arrange("SalesHighlights", "paymentList");
  const { sent } = watchCalls();
  await openLongPeriod();
  // The list of payments is part of the arrangement but is left out for a period this long. It
  // returns below once the period is today.
  expect(listWidgets()).toEqual(["SalesHighlights"]);

  let waits = 0;
  // Each look at the page moves the faked clock by three seconds, which is one interval. The loop
  // ends when the notice of the finished job appears.
  await expect
    .poll(() => {
      waits += 1;
      vi.advanceTimersByTime(3000);
      return page.getByText("Large Date Range").query();
    })
    .not.toBeNull();
  expect(textOf("SalesHighlights")).toMatch(/Gross salesRM \d{4,}/);
  const asked = count(sent, "GET", /sales\/jobs\//);
  expect(asked).toBeGreaterThan(1);
  // At most one question at the start and one for each interval, so 4 waits allow 5 questions.
  expect(asked).toBeLessThanOrEqual(waits + 1);
  // Another ten intervals pass. The count at the end is still the same, so asking stopped with the
  // job.
  vi.advanceTimersByTime(30_000);
  await openPicker();
  await page.getByRole("option", { name: "Today" }).click();
  await expect.poll(listWidgets).toEqual(["SalesHighlights", "paymentList"]);
  expect([count(sent, "POST", /sales\/jobs$/), count(sent, "GET", /sales\/jobs\//)]).toEqual([1, asked]);
});

test("whoever has left no longer asks about the job", async () => {
  const { sent } = watchCalls();
  const { unmount, queryClient } = await openLongPeriod();
  const countQuestions = () => count(sent, "GET", /sales\/jobs\//);
  await expect.poll(countQuestions).toBe(1);
  // The first answer has to be in before the clock moves, so that the next three seconds lead to
  // one clear second question.
  await expect.poll(() => queryClient.isFetching()).toBe(0);
  vi.advanceTimersByTime(3000);
  await expect.poll(countQuestions).toBe(2);
  await unmount();
  // Ten intervals without the page must add nothing to the two questions.
  vi.advanceTimersByTime(30_000);
  await expect.poll(() => queryClient.isFetching()).toBe(0);
  expect(countQuestions()).toBe(2);
});

test("a late answer for the branch before never shows under the new one", async () => {
  arrange("SalesHighlights");
  const { appStore, queryClient } = await openRelativeRange();
  await expect.poll(() => textOf("SalesHighlights")).toMatch(/RM \d/);
  // Only one request is delayed, so the answer for the first branch comes late while that for the
  // second comes at once.
  await causeFault({ path: "/sales/generate", kind: "delay", milliseconds: 1500, times: 1 });
  const { sent } = watchCalls();
  // Early in the morning no branch has sold anything today.
  await page.getByRole("option", { name: "This month" }).click();
  await expect.poll(() => count(sent, "POST", /sales\/generate/)).toBe(1);
  // Changes the branch in the store directly, while the delayed request is still on its way.
  const open = (branchId: string) => appStore.setState({ currBranch: { branchId, name: branchId } });
  open("gurney");
  await expect.poll(() => textOf("SalesHighlights")).toMatch(/RM \d/);
  const ofGurney = textOf("SalesHighlights");
  // Waits until the late answer has arrived too, and only then checks that the figures of the
  // second branch still stand. The timeout leaves room for the delay of 1.5 seconds.
  await expect.poll(() => queryClient.isFetching(), { timeout: 5000 }).toBe(0);
  expect(textOf("SalesHighlights")).toBe(ofGurney);
  // It did arrive, and belongs to the other branch.
  open("bangsar");
  await expect.poll(() => textOf("SalesHighlights")).not.toBe(ofGurney);
  // One request for each branch: going back shows the late answer that was kept, without a third
  // request.
  expect(count(sent, "POST", /sales\/generate/)).toBe(2);
});

test("an arrangement of the earlier board is taken over, until the layout is reset", async () => {
  // The earlier board had four columns and the present one has eight. Widths and offsets are
  // doubled, 2 to 4 and 2 to 4 again, the key 4 becomes 8, and the height of 3 rows stays.
  const earlier = [{ id: "salesSummary", columnSpan: 2, rowSpan: 3, columnOffset: { 4: 2 } }];
  localStorage.setItem("analytics-sales-widgets-layout", JSON.stringify(earlier));
  const readLayout = () => JSON.parse(localStorage.getItem(LAYOUT) ?? "[]");
  const { unmount } = await drawReport();
  expect(listWidgets()).toEqual(["salesSummary"]);
  expect(readLayout()).toEqual([{ id: "salesSummary", columnSpan: 4, rowSpan: 3, columnOffset: { 8: 4 } }]);
  await button("More").click();
  await page.getByRole("menuitem", { name: "Reset layout" }).click();
  // A reset brings back all 14 widgets of the default layout and writes it to the device.
  await expect.poll(listWidgets).toHaveLength(14);
  expect(readLayout()[0]).toEqual({
    id: "SalesHighlights",
    columnSpan: 8,
    rowSpan: 2,
    columnOffset: { 8: 0 },
  });
  // What a device has stored is its owner's on every screen.
  await unmount();
  await page.viewport(390, 844);
  await drawReport();
  // Drawing on a narrow screen must not write narrower spans back into the stored layout.
  expect(readLayout()[0].columnSpan).toBe(8);
});
