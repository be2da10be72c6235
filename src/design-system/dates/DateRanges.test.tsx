/*
 * Tests the picker of report days and the duration picker from the outside, by opening them and
 * reading what they report. Small page components hold the value and feed it back, as the pickers
 * are controlled, while a list collects the reports in order. The order and number of reports
 * matter as much as the last one, since a needless report would overwrite a stored value.
 */
import { useState } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { type DateRangeValue, resolveRelativeRange } from "./DateRangeValue.ts";
import { DurationPicker } from "./DurationPicker.tsx";
import { RelativeDateRangePicker } from "./RelativeDateRangePicker.tsx";

beforeEach(() => {
  // Early on 8 May at +08:00, when it is still the 7th in UTC. A day taken from the wrong zone
  // would show up in the ranges below.
  vi.setSystemTime(Date.parse("2024-05-08T00:30+08:00"));
});
afterEach(() => {
  vi.useRealTimers();
});

test("a report's days are a preset, an amount, or the same days on the calendar", async () => {
  const reports: DateRangeValue[] = [];
  function Page() {
    const [value, setValue] = useState(() => resolveRelativeRange("last_month", "Asia/Kuala_Lumpur"));
    const report = (range: DateRangeValue) => {
      reports.push(range);
      setValue(range);
    };
    return <RelativeDateRangePicker value={value} onChange={report} />;
  }
  const { getByRole } = await render(<Page />, { wrapper: GalleryStage });
  const trigger = getByRole("button", { name: /Select date range/ });
  await trigger.click();
  await getByRole("button", { name: "Absolute range" }).click();
  await expect.element(getByRole("button", { name: /May/ })).not.toBeInTheDocument();
  // Last month is April, whose 30 days are selected. No day of May can be chosen on the page that
  // opens.
  expect(getByRole("gridcell", { selected: true }).elements()).toHaveLength(30);
  await getByRole("button", { name: "Relative range" }).click();
  await getByRole("option", { name: "Today" }).click();
  await expect.element(getByRole("listbox")).not.toBeInTheDocument();
  await expect.element(trigger).toHaveTextContent("Today");

  // Chosen again, it is worked out anew: the page may have been open overnight.
  await trigger.click();
  await getByRole("option", { name: "Today" }).click();
  await expect.element(getByRole("listbox")).not.toBeInTheDocument();

  await trigger.click();
  await getByRole("option", { name: "Custom" }).click();
  // Counted before an amount is typed, so these reports stem from the clicks so far.
  expect(reports).toHaveLength(4);
  const amount = getByRole("textbox", { name: "Duration" });
  // Eight days in all: today, the 8th, less 7 gives 1 May as the start, and the end is midnight
  // after today.
  await amount.fill("7");
  await userEvent.keyboard("{Escape}");
  await expect.element(trigger).toHaveTextContent("Last 7 Days");
  expect([reports.at(-1)?.start, reports.at(-1)?.end].map(String)).toEqual([
    "2024-05-01T00:00:00+08:00[Asia/Kuala_Lumpur]",
    "2024-05-09T00:00:00+08:00[Asia/Kuala_Lumpur]",
  ]);
  // `amount` is a locator and looks the field up anew, so it still works after the panel was
  // closed and opened again.
  await trigger.click();
  await amount.fill("1");
  await userEvent.keyboard("{Escape}");
  // One of a unit has to read "Day", not "Days".
  await expect.element(trigger).toHaveTextContent("Last 1 Day");
});

/**
 * Opens a picker on the given value. `reports` is filled while the test goes on, and `amount` may
 * be asked for before its field exists or after it has gone.
 */
async function openDurations(first: string) {
  const reports: string[] = [];
  function Page() {
    const [value, setValue] = useState(first);
    const report = (duration: string) => {
      reports.push(duration);
      setValue(duration);
    };
    return <DurationPicker label="Service time" items={["PT30M", "PT1H"]} value={value} onChange={report} />;
  }
  const page = await render(<Page />, { wrapper: GalleryStage });
  const trigger = page.getByRole("button", { name: /Service time/ });
  await trigger.click();
  const amount = page.getByRole("textbox", { name: "Duration" });
  return { ...page, reports, trigger, amount };
}

test("a duration with several parts opens with the largest and is not touched unless somebody changes it", async () => {
  // Neither PT30M nor PT1H, so it counts as typed. The field can show just one part, here the 1 of
  // the hours.
  const { getByRole, reports, trigger, amount } = await openDurations("PT1H30M");
  await expect.element(trigger).toHaveTextContent("1 hour 30 minutes");
  await expect.element(getByRole("radio", { name: "Custom" })).toBeChecked();
  await expect.element(amount).toHaveValue("1");
  // Focuses the field and leaves it unchanged. A report on leaving would be PT1H and would lose
  // the 30 minutes.
  await amount.click();
  await userEvent.keyboard("{Tab}{Escape}");
  await expect.element(amount).not.toBeInTheDocument();
  expect(reports).toEqual([]);
});

test("a duration is one of the list, or typed in any unit", async () => {
  const { getByRole, getByText, reports, amount } = await openDurations("PT30M");
  await expect.element(getByRole("radio", { name: "30 minutes" })).toBeChecked();
  expect(amount.query()).toBeNull();
  // Choosing Custom opens the amount without a report: the duration stays at 30 minutes until
  // something is typed.
  await getByText("Custom").click({ force: true });
  expect(reports).toEqual([]);
  // Takes the unit from the value so far, minutes, and is reported as PT90M rather than in hours
  // and minutes.
  await amount.fill("90");
  await getByRole("button", { name: /Unit of time/ }).click();
  // Changing the unit keeps the number, so 90 minutes become 90 days.
  await getByRole("option", { name: "days" }).click();
  await getByText("None").click({ force: true });
  expect(reports).toEqual(["PT90M", "P90D", "never"]);
  await expect.element(amount).not.toBeInTheDocument();
});

test("a stored text that is no duration is an empty field, which opens", async () => {
  // DurationPicker drops a text it cannot read before passing it on. The options then get no value
  // at all, so Custom is not chosen and no amount appears.
  const { getByRole, trigger, amount } = await openDurations("60");
  await expect.element(getByRole("radio", { name: "30 minutes" })).not.toBeChecked();
  await expect.element(trigger).not.toHaveTextContent("60");
  expect(amount.query()).toBeNull();
});

test("a fraction of an hour is rounded, and never reported as it is typed", async () => {
  const { reports, amount } = await openDurations("PT3H");
  // Goes on from the focus that `fill` leaves in the field. 1.5 hours are not reported while they
  // stand there; leaving the field rounds them to 2, which gives the closing PT2H.
  await amount.fill("1");
  await userEvent.keyboard(".5{Tab}");
  await expect.element(amount).toHaveValue("2");
  expect(reports).toEqual(["PT1H", "PT1H", "PT2H"]);
});
