/*
 * Runs the calendar in a browser against fixed dates, device zones and languages. `openCalendar`
 * draws it, waits for the grid and returns the queries with a reader for its rows. Clock, zone,
 * language and stored data outlive a single test, so `afterEach` puts them back.
 */
import { parseDate } from "@internationalized/date";
import i18next from "i18next";
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { setDeviceZone } from "../../testing/kitTestTools.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Calendar, type CalendarProps } from "./Calendar.tsx";

afterEach(async () => {
  vi.useRealTimers();
  localStorage.clear();
  await setDeviceZone("");
  if (i18next.language !== "en") await i18next.changeLanguage("en");
});

async function openCalendar(props: CalendarProps) {
  const page = await render(<Calendar {...props} />, { wrapper: GalleryStage });
  const grid = page.getByRole("grid");
  await expect.element(grid).toBeVisible();
  // A function and not a list, so that each call reads the rows as they are by then. A row's days
  // run together: 26 to 31 and then 1 become "2627282930311".
  const readRows = () =>
    grid
      .getByRole("row")
      .elements()
      .map((row) => row.textContent);
  return { ...page, grid, readRows };
}

// 1 September 2024 is a Sunday. Weeks from Monday therefore begin with 26 August and need six
// rows, weeks from Sunday only five. An unknown day name gives the same rows as "sun" here.
// February 2021 starts on a Monday and has 28 days, which fill exactly four.
test.each([
  ["2024-09-12", "mon", ["2627282930311", "2345678"], 6],
  ["2024-09-12", "sun", ["1234567", "891011121314"], 5],
  ["2024-09-12", "xyz", ["1234567", "891011121314"], 5],
  ["2021-02-12", "mon", ["1234567", "891011121314"], 4],
])("%s in weeks from %s begins with %j and fills %d of six rows", async (date, day, rows, filled) => {
  const { grid, readRows } = await openCalendar({ value: parseDate(date), firstDayOfWeek: day });
  expect(readRows().slice(0, 2)).toEqual(rows);
  expect(readRows().filter(Boolean)).toHaveLength(filled);
  // The height is the same for 4, 5 and 6 filled rows, so the calendar does not jump between
  // months.
  expect(grid.element().getBoundingClientRect().height).toBeCloseTo(239.6, 0);
});

test.each([
  ["Pacific/Kiritimati", "en", "S", "September"],
  ["Pacific/Honolulu", "zh-CN", "日", "九月"],
  ["Europe/London", "ms-MY", "A", "September"],
])("on a device in %s it opens on the business's today, in %s", async (zone, language, sunday, month) => {
  await setDeviceZone(zone);
  // 16:30 UTC is 00:30 on the 12th at UTC+8, while Honolulu and London still have the 11th. A
  // calendar that went by the device would open on the wrong day there.
  vi.setSystemTime(Date.parse("2024-09-11T16:30Z")); // the 12th in Kuala Lumpur
  const onChange = vi.fn();
  const { getByRole, getByText, container } = await openCalendar({ onChange, autoFocus: true });
  // The language changes after the first drawing, so the month and the weekdays must follow while
  // the calendar is open.
  await i18next.changeLanguage(language);
  await expect.element(getByText(month).first()).toBeVisible();
  expect(container.querySelector("th")?.textContent).toBe(sunday);
  // No value is given, so Enter picks the day that `autoFocus` has put the focus on, which must be
  // today.
  await userEvent.keyboard("{Enter}");
  expect(String(onChange.mock.lastCall)).toBe("2024-09-12");
  expect(getByRole("gridcell", { selected: true }).element().textContent).toBe("12");
});

test("a month and a year are picked straight away, and the day stays as far as it can", async () => {
  const { getByRole } = await openCalendar({ value: parseDate("2024-02-29"), minYear: 2020, maxYear: 2025 });
  await getByRole("button", { name: /Select year/ }).click();
  // Both limits are included: 2020 to 2025 makes six years.
  expect(getByRole("option").elements()).toHaveLength(6);
  await getByRole("option", { name: "2023" }).click();
  await expect.element(getByRole("grid", { name: "February 2023" })).toBeVisible();
  // 29 February does not exist in 2023, so the day falls back to the 28th. The one day with a
  // `tabindex` of 0 is where the keyboard would enter the grid.
  expect(document.querySelector("td [tabindex='0']")?.textContent).toBe("28");
  await getByRole("button", { name: /Select month/ }).click();
  await getByRole("option", { name: "May" }).click();
  await expect.element(getByRole("grid", { name: "May 2023" })).toBeVisible();
});

test("it keeps to its limits, and offers to clear", async () => {
  const onChange = vi.fn();
  const onClear = vi.fn();
  const { getByRole } = await openCalendar({
    value: parseDate("2024-09-12"),
    minValue: parseDate("2024-09-05"),
    onChange,
    clearable: true,
    onClear,
  });
  // All of August lies before the lower limit of 5 September, so there is nothing to go back to.
  await expect.element(getByRole("button", { name: "Previous month" })).toBeDisabled();
  // `force` is needed to click a disabled day at all; without it the click would wait for the day
  // to be enabled.
  await getByRole("button", { name: /September 4/ }).click({ force: true });
  expect(onChange).not.toHaveBeenCalled();
  // The limit itself can still be chosen.
  await getByRole("button", { name: /September 5/ }).click();
  expect(String(onChange.mock.lastCall)).toBe("2024-09-05");
  await getByRole("button", { name: "Clear" }).click();
  expect(onClear).toHaveBeenCalledOnce();
});
