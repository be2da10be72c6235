/*
 * Mounts the provider in a real browser and reads its context through the hook, as a screen would.
 * The record in localStorage goes in before mounting and is read back afterwards, so the tests
 * cover both directions of the storage. What they check is which zone wins, what a change of
 * settings writes, and when readers are drawn again. Storage, the i18next instance and the
 * browser's own zone outlive a single test, which is why storage is cleared first and mocks and
 * the zone are put back.
 */
import { CalendarDateTime } from "@internationalized/date";
import i18next from "i18next";
import type { ReactNode } from "react";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { cdp } from "vitest/browser";
import { renderHook } from "vitest-browser-react";
import { CALENDAR_PREFERENCES_KEY } from "./calendarPreferences.ts";
import { TimeZoneProvider } from "./TimeZoneProvider.tsx";
import { useTimeZone } from "./useTimeZone.ts";

beforeEach(() => localStorage.clear());
afterEach(() => void vi.restoreAllMocks());

/** Counts the drawings of a reader that nothing but the context draws again. */
async function readTimeZone(overrideTimeZone?: string) {
  // The spy stands in for the hook inside the rendered callback, so its call count is the number
  // of drawings.
  const draw = vi.fn(useTimeZone);
  const reader = await renderHook(() => draw(), {
    wrapper: ({ children }: { children: ReactNode }) => (
      <TimeZoneProvider overrideTimeZone={overrideTimeZone}>{children}</TimeZoneProvider>
    ),
  });
  return { ...reader, draw };
}

const readStored = () => JSON.parse(localStorage.getItem(CALENDAR_PREFERENCES_KEY) ?? "null");

test("with nothing stored it is the default zone, Sunday and the 12-hour clock, and nothing is written", async () => {
  const { result } = await readTimeZone();
  expect(result.current).toMatchObject({
    timeZone: "Asia/Kuala_Lumpur",
    weekStartsAt: 0,
    evalutedTimeFormat: "12",
  });
  expect(localStorage).toHaveLength(0);
});

test("the business's zone counts before the person's, whose choices are stored all the same", async () => {
  localStorage.setItem(CALENDAR_PREFERENCES_KEY, '{"startsAt":1,"timeZone":"Asia/Tokyo","timeFormat":"24"}');
  const { result, act } = await readTimeZone("Asia/Bangkok");
  // 07:05Z is 14:05 in Bangkok but 16:05 in Tokyo, so the text shows which zone won. The week
  // follows the stored startsAt of 1: this Sunday closes the week that began on Monday 13 May, at
  // midnight in Bangkok.
  const timestamp = Date.parse("2024-05-19T07:05Z") / 1000; // a Sunday
  expect(result.current.formatTime({ timestamp, format: "12H_TIME" })).toBe("2:05 PM");
  expect(result.current.startOfWeek(timestamp)).toBe(Date.parse("2024-05-13T00:00+07:00") / 1000);
  await act(() => result.current.setTimeZone("Europe/London"));
  expect(result.current.timeZone).toBe("Asia/Bangkok");
  // Only timeZone is replaced; the setter spreads the previous record, so the other two choices
  // survive.
  expect(readStored()).toEqual({ startsAt: 1, timeZone: "Europe/London", timeFormat: "24" });
});

test("readers are drawn again when the record or the language changes, and only then", async () => {
  await i18next.init({ lng: "en" });
  const { result, act, draw, rerender } = await readTimeZone();
  const first = result.current;
  // Nothing the memo depends on has changed, so the very same object must come back, not merely an
  // equal one.
  await rerender();
  expect(result.current).toBe(first);
  const date = new Date("2024-05-19T04:00Z");
  const readDay = () => result.current.formatTime({ date, format: "JUST_FULL_DAY" });
  expect(readDay()).toBe("Sunday");
  // Counted after the first drawings, so that the difference at the end is one for the language
  // and one for the record.
  const drawings = draw.mock.calls.length;
  await act(() => i18next.changeLanguage("ms-MY"));
  expect(readDay()).toBe("Ahad");
  await act(() => result.current.setCalendarSettings((settings) => ({ ...settings, startsAt: 6 })));
  expect(result.current.weekStartsAt).toBe(6);
  expect(draw.mock.calls.length - drawings).toBe(2);
});

test("formatTime writes times before 1970 and dashes for none", async () => {
  const { result } = await readTimeZone("UTC");
  const { formatTime, format } = result.current;
  // Minus 60 seconds is 23:59 on the last day of 1969 and is a real time, while 0 and NaN count as
  // none.
  const inputs = [{ timestamp: -60 }, { timestamp: 0 }, { timestamp: Number.NaN }, { date: null }, {}];
  expect(inputs.map(formatTime)).toEqual(["1969-12-31T23:59Z", "-", "-", "-", "-"]);
  expect(format(-60)).toBe("-");
});

test("an hour typed after a flight is still the salon's", async () => {
  await readTimeZone();
  const readHour = () => new CalendarDateTime(2026, 6, 10, 15).toDate("Asia/Kuala_Lumpur").toISOString();
  expect(readHour()).toBe("2026-06-10T07:00:00.000Z");
  const travel = async (timezoneId: string) =>
    void (await cdp().send("Emulation.setTimezoneOverride", { timezoneId }));
  onTestFinished(() => travel(""));
  await travel("Asia/Bangkok");
  // The library keeps the local zone it once looked up. This event makes the provider's listener
  // clear it, and 15:00 in Kuala Lumpur, at UTC+8, must still be 07:00Z.
  document.dispatchEvent(new Event("visibilitychange"));
  expect(new Date(0).getHours()).toBe(7);
  expect(readHour()).toBe("2026-06-10T07:00:00.000Z");
});

test("outside a provider there is no time zone", async () => {
  // React reports errors thrown while drawing on the console; the mock keeps this expected one out
  // of the test output.
  vi.spyOn(console, "error").mockImplementation(() => {});
  await expect(renderHook(() => useTimeZone())).rejects.toThrow(
    "useTimeZone must be used within a TimeZoneProvider",
  );
});
