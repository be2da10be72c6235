/*
 * Tests in a real browser how typed times and chosen free times change a range, and how a single
 * time of day keeps its date. Most tests go through openRange, which holds the range as a page
 * would and collects every report. They compare Unix seconds built at +08:00, so they hold only
 * while the stage shows times at that offset.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { TimeOfDayField } from "./TimeOfDayField.tsx";
import type { TimeRange } from "./TimeRange.ts";
import { TimeSlotSelect, type TimeSlotSelectProps } from "./TimeSlotSelect.tsx";

const DAY = 24 * 3600;
const at = (time: string) => Date.parse(`2025-05-12T${time}+08:00`) / 1000;

/**
 * The page feeds each report back as the new value, so a second typed time builds on the first,
 * with its isEndSet. The props are spread before value and onChange and cannot replace them.
 */
async function openRange(first: TimeRange, props: Partial<TimeSlotSelectProps> = {}) {
  const reports: TimeRange[] = [];
  function Page() {
    const [value, setValue] = useState(first);
    return (
      <TimeSlotSelect
        label="Time"
        {...props}
        value={value}
        onChange={(range) => {
          reports.push(range);
          setValue(range);
        }}
      />
    );
  }
  const page = await render(<Page />, { wrapper: GalleryStage });
  /** Types over a time, as in "0930AM". */
  async function type(name: string, time: string) {
    await page.getByRole("button", { name: new RegExp(name) }).click();
    await page.getByRole("spinbutton", { name: /^hour,/ }).click();
    await userEvent.keyboard(`${time}{Escape}`);
    // Waits until the popover has gone, so that the next call does not find two dialogs or a
    // covered button.
    await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  }
  return { ...page, reports, type };
}

// The start at 09:30 brings the end to 10:30. After 11:45 is typed as the end, the start at 10:00
// leaves it there.
test("a new start moves the end by the expected time, until somebody sets the end", async () => {
  const { reports, type } = await openRange(
    { startTime: at("14:00"), endTime: null },
    { expectedDuration: "PT1H" },
  );
  await type("Start time", "0930AM");
  expect(reports.at(-1)).toEqual({ startTime: at("09:30"), endTime: at("10:30") });
  await type("End time", "1145AM");
  await type("Start time", "1000AM");
  expect(reports.at(-1)).toEqual({ startTime: at("10:00"), endTime: at("11:45"), isEndSet: true });
});

test("an end that is typed first lies on the day of the start, whatever day it is today", async () => {
  const { reports, type } = await openRange({ startTime: at("14:00"), endTime: null });
  await type("End time", "0300PM");
  expect(reports.at(-1)).toEqual({ startTime: at("14:00"), endTime: at("15:00"), isEndSet: true });
});

// The first and third rows would last 24.5 hours with the end still on the next day, so the end
// comes back by one day. In the second, 23:00 to 02:30 is only 3.5 hours, and the end stays behind
// midnight.
test.each([
  ["End time", "1130PM", at("23:00"), at("23:30")],
  ["End time", "0230AM", at("23:00"), at("02:30") + DAY],
  ["Start time", "1230AM", at("00:30"), at("01:00")],
])("a range over midnight never hides a whole day: %s %s", async (name, time, startTime, endTime) => {
  const { reports, type } = await openRange({ startTime: at("23:00"), endTime: at("01:00") + DAY });
  await type(name, time);
  expect(reports.at(-1)).toMatchObject({ startTime, endTime });
});

test("a free time sets both at once, and no end by hand", async () => {
  const slot = { id: "a", startTime: at("14:00"), endTime: at("15:00") };
  const typed = { startTime: at("14:00"), endTime: at("14:30"), isEndSet: true };
  const { getByRole, reports } = await openRange(typed, { options: [slot] });
  await getByRole("button", { name: "Suggested times" }).click();
  await getByRole("option", { name: "2:00 PM - 3:00 PM" }).click();
  // Compares the whole list, so a second report would fail the test, as would an isEndSet left
  // over from the typed end.
  expect(reports).toEqual([{ startTime: at("14:00"), endTime: at("15:00") }]);
  await expect.element(getByRole("listbox")).not.toBeInTheDocument();
});

// 08:15 at +13:00 is still 19:15 of the day before in UTC, so a date taken from UTC would put the
// result a day early.
test("a time of day keeps the date of its instant in the business's zone", async () => {
  const onChange = vi.fn();
  const { getByText } = await render(
    <TimeOfDayField
      label="Paid at"
      hourCycle={24}
      timeZone="Pacific/Auckland"
      value={Date.parse("2025-03-03T08:15+13:00") / 1000}
      onChange={onChange}
    />,
    { wrapper: GalleryStage },
  );
  await getByText("15", { exact: true }).click();
  await userEvent.keyboard("40");
  expect(onChange).toHaveBeenLastCalledWith(Date.parse("2025-03-03T08:40+13:00") / 1000);
});

// With no slots given, the list is empty here as well; only isSlotFailed tells the two cases
// apart.
test("free times that could not be read are not reported as none", async () => {
  const { getByRole, getByText } = await openRange(
    { startTime: at("14:00"), endTime: null },
    { isSlotFailed: true },
  );
  await getByRole("button", { name: "Suggested times" }).click();
  await expect.element(getByText(/could not be loaded/)).toBeVisible();
});
