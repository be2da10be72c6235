/*
 * Runs the range calendar in a real browser on the gallery's stage. The tests find months and days
 * by role and name, act on them by pointer and keys, and read what the page shows or what onChange
 * was last given. The steps within a test build on one another: focus and call counts carry over,
 * so their order matters.
 */
import { parseDate, parseZonedDateTime } from "@internationalized/date";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { RangeCalendar } from "./RangeCalendar.tsx";

const texts = (elements: Element[]) => elements.map((element) => element.textContent);

test("two months side by side share no day, and turn by one month", async () => {
  // A small screen gets one month, whatever showTwoCalendar says, so the page has to be wide.
  await page.viewport(820, 800);
  const { getByRole } = await render(
    <RangeCalendar
      showTwoCalendar
      firstDayOfWeek="mon"
      value={{ start: parseDate("2024-09-28"), end: parseDate("2024-10-02") }}
    />,
    { wrapper: GalleryStage },
  );
  const september = getByRole("grid", { name: "September 2024" });
  const october = getByRole("grid", { name: "October 2024" });
  await expect.element(september).toBeVisible();
  // Texts of the selected days in one month. A day drawn in both months would turn up in both
  // lists.
  const chosen = (month: typeof october) => texts(month.getByRole("gridcell", { selected: true }).elements());
  expect([chosen(september), chosen(october)]).toEqual([
    ["28", "29", "30"],
    ["1", "2"],
  ]);
  // With weeks from Monday, 1 September 2024 is a Sunday alone in its row, as the August days
  // before it stay empty. The last row of October is Monday 28 to Thursday 31, its texts run
  // together.
  expect(texts(september.getByRole("row").elements())[0]).toBe("1");
  expect(texts(october.getByRole("row").elements()).at(-1)).toBe("28293031");
  // October must still be there afterwards; a turn by two months would have taken it away.
  await getByRole("button", { name: "Next month" }).click();
  await expect.element(getByRole("grid", { name: "November 2024" })).toBeVisible();
  await expect.element(october).toBeVisible();
});

test("a range is chosen by two presses, by keys, and keeps the times and the zone of the one before", async () => {
  const onChange = vi.fn();
  const { getByRole } = await render(
    <RangeCalendar
      defaultValue={{
        start: parseZonedDateTime("2024-05-08T00:00[Asia/Bangkok]"),
        end: parseZonedDateTime("2024-05-09T00:00[Asia/Bangkok]"),
      }}
      onChange={onChange}
    />,
    { wrapper: GalleryStage },
  );
  // The pattern matches anywhere in the name, so "May 2" would also find "May 20". The days used
  // here match once.
  const day = (name: string) => getByRole("button", { name: new RegExp(name) });
  // The first press only sets one end. The second lies before it, and the range is still reported
  // from the earlier day to the later.
  await day("May 20").click();
  expect(onChange).not.toHaveBeenCalled();
  await day("May 15").click();
  const report = () => Object.values(onChange.mock.lastCall?.[0] ?? {}).map(String);
  // The pressed days have no time of their own; midnight and the Bangkok zone come from
  // defaultValue.
  const midnight = (date: string) => `2024-${date}T00:00:00+07:00[Asia/Bangkok]`;
  expect(report()).toEqual([midnight("05-15"), midnight("05-20")]);

  // Arrow down goes a week on, from the 15th to the 22nd, where Enter begins a range. Escape drops
  // it even after the page has turned, so the count stays at one.
  await userEvent.keyboard("{ArrowDown}{Enter}{PageDown}{Escape}");
  expect(onChange).toHaveBeenCalledOnce();
  await userEvent.keyboard("{Enter}{ArrowRight}{ArrowRight}{Enter}");
  expect(onChange).toHaveBeenCalledTimes(2);
});

test("a range that is left after one press is that day, and a dragged one keeps the days it has reached", async () => {
  const onChange = vi.fn();
  const { getByRole } = await render(
    <RangeCalendar defaultFocusedValue={parseDate("2024-05-01")} onChange={onChange} />,
    { wrapper: GalleryStage },
  );
  const day = (name: string) => getByRole("button", { name: new RegExp(name) });
  const report = () => Object.values(onChange.mock.lastCall?.[0] ?? {}).map(String);
  await day("May 12").click();
  // Passing over the 21st without a pressed button stretches the band only for show. Leaving then
  // reports the 12th alone.
  await day("May 21").hover();
  await userEvent.click(document.body, { position: { x: 5, y: 500 } });
  await expect.poll(report).toEqual(["2024-05-12", "2024-05-12"]);
  await day("May 15").click();
  await day("May 16").click();
  // The presses before this finish a range and leave the focus on the 16th. The keys begin a new
  // one on the 17th, and Tab leaves it with that one day.
  await userEvent.keyboard("{ArrowRight}{Enter}{Tab}");
  await expect.poll(report).toEqual(["2024-05-17", "2024-05-17"]);
  // Straight down, and out of the calendar.
  const { x, width } = day("May 29").element().getBoundingClientRect();
  const targetPosition = { x: x + width / 2, y: 500 };
  // 8 and 29 May 2024 are both Wednesdays and share a column. The steps make the pointer pass
  // through the days between them, and the 29th is the last that it reaches before it leaves.
  await userEvent.dragAndDrop(day("May 8"), document.body, { steps: 20, targetPosition });
  await expect.poll(report).toEqual(["2024-05-08", "2024-05-29"]);
});
