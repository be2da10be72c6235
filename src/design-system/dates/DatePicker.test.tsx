/*
 * Drives the date pickers in a real browser, through the roles and names a user would meet. The
 * cases cover the reading of a timestamp in a fixed zone, typing and clearing, locked fields,
 * ranges, and input that is left half done. Each test renders its own pickers inside GalleryStage
 * and checks both the text in the field and what `onChange` was given. The clock and the device
 * zone are shared by the whole page, so they are put back after each test.
 */
import { parseDate } from "@internationalized/date";
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { setDeviceZone } from "../../testing/kitTestTools.ts";
import { stopAtUnfinishedField } from "../fields/unfinishedFields.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { DateRangePicker } from "./DateRangePicker.tsx";
import { DateStringPicker } from "./DateStringPicker.tsx";
import { TimestampDatePicker } from "./TimestampDatePicker.tsx";

// The system time set in a test would otherwise carry over into the next one.
afterEach(async () => {
  vi.useRealTimers();
  await setDeviceZone("");
});

/**
 * In seconds, not milliseconds: 00:00 of 8 May at +08:00, which is 16:00 UTC on the 7th.
 */
const MIDNIGHT = Date.parse("2024-05-08T00:00+08:00") / 1000;

test("a timestamp is its day in the business's zone, and nothing is today there or empty", async () => {
  // Ten hours behind UTC, so the device is still on 7 May while it is the 8th at +08:00. A picker
  // that went by the device's zone would show 2024/05/07 below.
  await setDeviceZone("Pacific/Honolulu");
  // Half past midnight on 8 May at +08:00. Without fake timers this replaces the date alone, so
  // the timers that the waiting assertions and the overlays need keep running.
  vi.setSystemTime(Date.parse("2024-05-07T16:30Z"));
  const onChange = vi.fn();
  const { getByRole } = await render(
    <>
      <TimestampDatePicker label="Paid on" value={MIDNIGHT + 3600} onChange={onChange} />
      <TimestampDatePicker label="Due on" />
      <TimestampDatePicker label="Birthday" allowsEmpty onChange={onChange} />
    </>,
    { wrapper: GalleryStage },
  );
  const field = (name: string) => getByRole("group", { name });
  // An hour past midnight still reads as the same day.
  await expect.element(field("Paid on")).toHaveTextContent("2024/05/08");
  // No value was passed here, and today stands in for it. `allowsEmpty` is what leaves Birthday
  // with its placeholder instead.
  await expect.element(field("Due on")).toHaveTextContent("2024/05/08");
  await expect.element(field("Birthday")).toHaveTextContent("yyyy/mm/dd");

  await getByRole("button", { name: "Choose a date Birthday" }).click();
  await expect.element(getByRole("grid")).toBeVisible();
  // Enter takes the day that has the focus when the calendar opens, which is today at +08:00. It
  // is reported as the first second of that day, not as the current time of 00:30.
  await userEvent.keyboard("{Enter}");
  expect(onChange).toHaveBeenLastCalledWith(MIDNIGHT);
  await expect.element(getByRole("grid")).not.toBeInTheDocument();
  await expect.element(getByRole("button", { name: "Choose a date Birthday" })).toHaveFocus();
});

test("a date is typed year first, and cleared in the field or on the calendar", async () => {
  const onChange = vi.fn();
  const { getByText, getByRole, rerender } = await render(
    <DateStringPicker label="Starts on" defaultValue="2024-05-08" onChange={onChange} clearable />,
    { wrapper: GalleryStage },
  );
  await getByText("Starts on").click();
  // The digits run on from year to month to day without a separator, since a full segment passes
  // the focus to the next.
  await userEvent.keyboard("20250612");
  expect(onChange).toHaveBeenLastCalledWith("2025-06-12");
  await getByRole("button", { name: "Clear" }).click();
  expect(onChange).toHaveBeenLastCalledWith(null);
  // The button is gone as soon as there is neither a date nor a fault to clear.
  expect(getByRole("button", { name: "Clear" }).query()).toBeNull();

  // With `onClear` the picker leaves the value alone and just calls back. The controlled value
  // therefore stays 2024-05-08, and closing the drawer has to happen without a change of value.
  const onClear = vi.fn();
  // The calendar was not open before, so the panel mounts for the first time with `isMobile` set.
  // It keeps the choice between drawer and popover that it made when mounting.
  await rerender(
    <DateStringPicker label="Starts on" value="2024-05-08" clearable onClear={onClear} isMobile />,
  );
  await getByRole("button", { name: /Choose a date/ }).click();
  // Searched for inside the dialog, because the field has a Clear button of its own.
  await getByRole("dialog").getByRole("button", { name: "Clear" }).click();
  expect(onClear).toHaveBeenCalledOnce();
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
});

// Both locks have to take away Clear and disable the calendar button, though a value is there and
// `clearable` is set.
test.each([{ isDisabled: true }, { isReadOnly: true }])("a date with %o cannot be cleared", async (lock) => {
  const { getByRole } = await render(
    <DateStringPicker label="Starts on" value="2024-05-08" clearable {...lock} />,
    {
      wrapper: GalleryStage,
    },
  );
  await expect.element(getByRole("button", { name: /Choose a date/ })).toBeDisabled();
  expect(getByRole("button", { name: "Clear" }).query()).toBeNull();
});

test("a range is typed or picked in one go, on as many months as there is room for", async () => {
  const onChange = vi.fn();
  const { getByRole } = await render(
    <DateRangePicker
      label="Leave"
      showTwoCalendar
      defaultValue={{ start: parseDate("2024-05-08"), end: parseDate("2024-05-09") }}
      onChange={onChange}
    />,
    { wrapper: GalleryStage },
  );
  await getByRole("button", { name: /Choose dates/ }).click();
  await getByRole("button", { name: /May 20/ }).click();
  await getByRole("button", { name: /May 24/ }).click();
  // The range object holds start before end, so its values compare as a pair of texts.
  expect(Object.values(onChange.mock.lastCall?.[0]).map(String)).toEqual(["2024-05-20", "2024-05-24"]);
  await expect.element(getByRole("grid")).not.toBeInTheDocument();
  const field = getByRole("group", { name: "Leave" });
  await expect.element(field).toHaveTextContent("2024/05/20-2024/05/24");

  // Makes the end 19 May while the start stays at 20 May. The reversed range is kept as typed and
  // explained in the field's description, rather than swapped or corrected.
  await getByRole("spinbutton", { name: /^day, End/ }).click();
  await userEvent.keyboard("19");
  await expect.element(field).toHaveAccessibleDescription(/Start date must be before or equal to end date/);
});

// The first row has a year and a month but no day. The second is complete, but its year is 90: Tab
// leaves the year segment before four digits are in.
test.each([
  ["199005", "Enter the year, the month and the day."],
  ["90{Tab}0512", "Enter a year from 1900 on, with four digits."],
])("%s is no date: it stops a save, and is an error until it is cleared", async (keys, error) => {
  const onChange = vi.fn();
  const { getByText, getByRole } = await render(
    <TimestampDatePicker label="Birthday" allowsEmpty clearable onChange={onChange} />,
    { wrapper: GalleryStage },
  );
  await getByText("Birthday").click();
  await userEvent.keyboard(keys);
  // While somebody is still typing there is no error yet. It is the attempt to save that brings it
  // up.
  expect(getByText(error).query()).toBeNull();
  expect(stopAtUnfinishedField()).toBe(true);
  await expect.element(getByText(error)).toBeVisible();
  expect(onChange).not.toHaveBeenCalled();
  // There is no value at this point. Clear is offered because of the fault, and wiping the
  // segments must also lift the stop on saving.
  await getByRole("button", { name: "Clear" }).click();
  await expect.element(getByText(error)).not.toBeInTheDocument();
  expect(stopAtUnfinishedField()).toBe(false);
});
