/*
 * Tests the time field in a real browser: turning the wheels, typing on a desk or a phone, limits,
 * messages and the half of the day. openField renders a field whose page keeps the value, and
 * returns the list of reported times with helpers for the wheels. Most tests compare those
 * reports, which are times as text such as "13:30:00", with what the field shows.
 */
import { Time } from "@internationalized/date";
import i18next from "i18next";
import { useState } from "react";
import type { TimeValue } from "react-aria/useTimeField";
import { afterEach, expect, onTestFinished, test } from "vitest";
import { cdp, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { TimeField, type TimeFieldProps } from "./TimeField.tsx";

// The clock preference lives in storage and would otherwise carry over into the next test.
afterEach(() => localStorage.clear());

/**
 * The value and the handler follow the spread props, so each report is recorded and put back into
 * the field, as a real owner would do. An emptied field would be recorded as "null".
 */
async function openField(first: Time | null, props: TimeFieldProps = {}) {
  const reports: string[] = [];
  function Page() {
    const [value, setValue] = useState<TimeValue | null>(first);
    return (
      <TimeField
        label="Opens at"
        {...props}
        value={value}
        onChange={(time) => {
          reports.push(String(time));
          setValue(time);
        }}
      />
    );
  }
  const page = await render(<Page />, { wrapper: GalleryStage });
  const wheel = (name: string) => page.getByRole("spinbutton", { name, exact: true });
  const scroll = (name: string, pixels: number) =>
    wheel(name)
      .element()
      .dispatchEvent(new WheelEvent("wheel", { deltaY: pixels, cancelable: true }));
  const openWheels = () => page.getByRole("button", { name: "Choose a time" }).click();
  return { ...page, reports, wheel, scroll, openWheels };
}

// The rows cover the turns that cross a border: 11 to 12 and 13 to 12 around noon, and 0 back to
// 23 around midnight. The minutes stay, as in 12:30 to 13:30.
test.each([
  [new Time(12, 30), 1, "13:30:00"],
  [new Time(11), 1, "12:00:00"],
  [new Time(13), -1, "12:00:00"],
  [new Time(0), -1, "23:00:00"],
])("%s turned by %d hour on the wheel is %s", async (time, rows, turned) => {
  const { reports, wheel, scroll, openWheels } = await openField(time);
  await openWheels();
  await expect.element(wheel("Hour")).toBeVisible();
  // A row is 48px high, so one row down the wheel is one hour later.
  scroll("Hour", rows * 48);
  await expect.poll(() => reports.at(-1)).toBe(turned);
  // Times as text sort like times: "12:00:00" is not below "12", so noon counts as PM.
  await expect
    .element(wheel("Morning or afternoon"))
    .toHaveAttribute("aria-valuetext", turned < "12" ? "AM" : "PM");
});

test("wheels turn by drag, press and keys, stand under the band again, and complete an empty time", async () => {
  const { getByText, reports, wheel, openWheels } = await openField(null);
  await openWheels();
  const minutes = wheel("Minute");
  await expect.element(minutes).toHaveAttribute("aria-valuetext", "00");
  const { x, y } = minutes.element().getBoundingClientRect();
  // The point lies in the middle of the band. Two rows of 48px stand above it, so the band begins
  // at 96, and half a row more makes 120.
  const point = (type: string, dy: number) =>
    minutes
      .element()
      .dispatchEvent(
        new PointerEvent(type, { pointerId: 1, clientX: x + 20, clientY: y + 120 + dy, bubbles: true }),
      );
  // The browser refuses to capture a pointer that it does not know, and these events are made by
  // hand, so the call is replaced.
  minutes.element().setPointerCapture = () => {};
  point("pointerdown", 0);
  // Dragging up by 15 rows brings minute 15 under the band. Nothing may be reported until the
  // pointer is released.
  point("pointermove", -15 * 48);
  expect(reports).toEqual([]);
  point("pointerup", -15 * 48);
  await expect.element(minutes).toHaveAttribute("aria-valuetext", "15");
  // The field was empty, so the missing hour is filled with 0.
  expect(reports).toEqual(["00:15:00"]);

  // The press lands 96px below the middle of the band, two rows on, and so takes 15 to 17.
  await minutes.click({ position: { x: 20, y: 120 + 96 } });
  await expect.poll(() => reports.at(-1)).toBe("00:17:00");
  // The keys lead from 00:17 to 12:13. The first two change the minutes, and those after Tab move
  // the time to the afternoon, where hour 0 becomes 12.
  await userEvent.keyboard("{PageDown}{ArrowUp}{Tab}{ArrowDown}{ArrowUp}");
  await expect.poll(() => reports.at(-1)).toBe("12:13:00");
  const chosen = getByText("13", { exact: true }).elements();
  const bandTop = y + 96;
  await expect.poll(() => chosen.map((row) => row.getBoundingClientRect().top)).toContain(bandTop);
});

test("a time is typed on the person's clock, and one outside its limits is called invalid", async () => {
  // No hourCycle is passed here, so the 24-hour clock has to come from the stored preference.
  localStorage.setItem("orvella-calendar-preferences", '{"timeFormat":"24"}');
  const { getByRole, getByText, reports } = await openField(null, { minValue: new Time(9) });
  await getByText("Opens at").click();
  // 8:30 lies before the minimum of 9:00. It is still reported and kept in the field, and only
  // marked as invalid.
  await userEvent.keyboard("0830");
  expect(reports.at(-1)).toBe("08:30:00");
  await expect.element(getByText("Invalid time")).toBeVisible();
  expect(getByRole("group", { name: "Opens at" }).element().textContent).toContain("08:30");
});

/** The keyboard of a phone names no key. */
async function typeByPhone(word: string) {
  // Letters go in one at a time, because DateTimeSegment reads the last letter of each input.
  for (const text of word) await cdp().send("Input.insertText", { text });
}

// The T tells the halves apart. In "ptg" the P opens both words and decides nothing, but T stands
// in PTG and not in PG, so 02:30 becomes 14:30. In "pg" neither letter points to the afternoon,
// and 02:30 stays.
test.each([
  ["ptg", "a desk", userEvent.keyboard, "14:30:00"],
  ["pg", "a desk", userEvent.keyboard, "02:30:00"],
  ["ptg", "a phone", typeByPhone, "14:30:00"],
])("in Malay 0230%s, typed at %s, is understood", async (half, _device, type, time) => {
  await i18next.changeLanguage(LANGUAGE.MY);
  // The language is shared by all tests in the file, so it is set back even when this one fails.
  onTestFinished(async () => void (await i18next.changeLanguage(LANGUAGE.EN)));
  const { getByText, reports } = await openField(null, { hourCycle: 12 });
  await getByText("Opens at").click();
  await userEvent.keyboard("0230");
  await type(half);
  expect(reports.at(-1)).toBe(time);
});

test("what its owner finds wrong with a time stands below it", async () => {
  // No limits are set, so the message alone makes 9:00 invalid, and it takes the place of the
  // general text.
  const { getByRole, getByText } = await openField(new Time(9), { errorMessage: "The salon is closed then" });
  await expect.element(getByText("The salon is closed then")).toBeVisible();
  expect(getByText("Invalid time").query()).toBeNull();
  await expect
    .element(getByRole("spinbutton", { name: /^hour,/ }))
    .toHaveAccessibleDescription(/The salon is closed then/);
});

test("a press on the half of the day switches it", async () => {
  const { getByRole, reports } = await openField(new Time(9), { variant: "table-cell", hourCycle: 12 });
  const half = getByRole("spinbutton", { name: /AM\/PM/ });
  // Each press steps the half of the day once, and with two halves the second press returns to
  // 9:00.
  await half.click();
  await half.click();
  expect(reports).toEqual(["21:00:00", "09:00:00"]);
});
