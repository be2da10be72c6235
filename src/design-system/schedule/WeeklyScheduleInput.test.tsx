/*
 * Runs the weekly schedule input inside a small page that holds its value, so each edit comes back
 * as it would in use. The tests press, type and delete in Monday's row and compare the reported
 * weeks with exact texts. They cover the default times, stored texts in other forms, and the way
 * the last deletion switches the day off.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import type { WeeklySchedule } from "./WeeklySchedule.ts";
import { WeeklyScheduleInput, type WeeklyScheduleInputProps } from "./WeeklyScheduleInput.tsx";

async function openWeek(first: WeeklyScheduleInputProps["value"]) {
  const reports: WeeklySchedule[] = [];
  function Page() {
    const [value, setValue] = useState(first);
    return (
      <WeeklyScheduleInput
        value={value}
        onChange={(week) => {
          // Keeps every reported week in order, so a test can count the reports as well as read
          // the latest.
          reports.push(week);
          setValue(week);
        }}
      />
    );
  }
  const page = await render(<Page />, { wrapper: GalleryStage });
  // A function, because the latest report changes with each edit.
  const monday = () => reports.at(-1)?.["1"];
  return { ...page, reports, monday };
}

const slot = (start: string, end: string) => ({ start, end });

test("a day is switched on from nine to six, and off with all its times", async () => {
  const { getByRole, reports, monday } = await openWeek(undefined);
  // The name matches two buttons, the switch and the one that unfolds the row; the switch comes
  // first.
  const toggle = getByRole("button", { name: "Monday" }).first();
  await toggle.click();
  const closed = { active: false, slots: [] };
  const open = { active: true, slots: [slot("09:00:00", "18:00:00")] };
  // One press makes one report, and it holds all seven days although the value was undefined.
  expect(reports).toEqual([
    { "0": closed, "1": open, "2": closed, "3": closed, "4": closed, "5": closed, "6": closed },
  ]);
  await expect.element(getByRole("button", { name: "Monday 9:00 AM – 6:00 PM" })).toBeVisible();
  await toggle.click();
  expect(monday()).toEqual(closed);
});

test("times that another program has stored in its own way are read, and what is no time is an empty field", async () => {
  const slots = [slot("9:00", "24:00"), slot("noon", "15:00")];
  const { getByRole, monday } = await openWeek({ "1": { active: true, slots } });
  // "24:00" is shown as the last minute of the day, and "noon" as a dash.
  const day = getByRole("button", { name: "Monday 9:00 AM – 11:59 PM, - – 3:00 PM" });
  await day.click();
  // Counted from zero, so this is the start of the second time, the one stored as "noon".
  const start = getByRole("spinbutton", { name: /^hour, Start time/ }).nth(1);
  await expect.element(start).toHaveTextContent("––");
  await start.click();
  // Types 01 as the hour, 15 as the minutes and P for the afternoon, which makes 13:15.
  await userEvent.keyboard("0115P");
  // The times that were not touched keep the form they were stored in.
  expect(monday()?.slots).toEqual([slot("9:00", "24:00"), slot("13:15:00", "15:00")]);
});

test("times are added where the last one ends, changed by typing, and deleted until the day is closed", async () => {
  const { getByRole, monday } = await openWeek({ "1": { active: true, slots: [slot("09:00", "13:00")] } });
  await getByRole("button", { name: /^Monday 9/ }).click();
  await getByRole("button", { name: "Add a time" }).click();
  expect(monday()?.slots).toEqual([slot("09:00", "13:00"), slot("13:00:00", "23:59:00")]);
  await getByRole("spinbutton", { name: /^hour, Start time/ })
    .nth(1)
    .click();
  // No hour of the twelve-hour clock has two digits and starts with 2, so the 30 goes on to the
  // minutes.
  await userEvent.keyboard("230P");
  expect(monday()?.slots[1]).toEqual(slot("14:30:00", "23:59:00"));
  await getByRole("button", { name: "Delete" }).first().click();
  // The first time is gone, and the day stays on because one is left.
  expect(monday()).toEqual({ active: true, slots: [slot("14:30:00", "23:59:00")] });
  await getByRole("button", { name: "Delete" }).click();
  expect(monday()).toEqual({ active: false, slots: [] });
});
