/*
 * Fills local storage with what may be left on a device, runs the migration and compares the
 * preferences that come out; further runs must change nothing.
 */
import { beforeEach, expect, test } from "vitest";
import { readLocalDevicePreferences } from "../../core/preferences/localDevicePreferences.ts";
import { migrateToDevicePreferences } from "./migrateToDevicePreferences.ts";

beforeEach(() => localStorage.clear());

const CALENDAR = "tessaro-appointments-persistent-store";

// An empty calendar state still counts and gets the default "WEEK", while text that cannot be
// parsed gives null.
test.each([
  [{ "orvella-locale-preferences": '"zh-CN"' }, { locale: "zh-CN", calendarStorage: null }],
  [
    { "orvella-locale-preferences": "my", [CALENDAR]: '{"state":{"selectedView":"DAY"}}' },
    {
      locale: "ms-MY",
      calendarStorage: {
        selectedView: "DAY",
        branchSpecificCalendarSettings: {},
        branchSpecificSelectedDayViewMemberIds: {},
      },
    },
  ],
  [{ [CALENDAR]: '{"state":{}}' }, { locale: "en", calendarStorage: { selectedView: "WEEK" } }],
  [
    { "orvella-locale-preferences": "en", [CALENDAR]: "{cut off" },
    { locale: "en", calendarStorage: null },
  ],
])("%o becomes preferences of the device, once", (left, preferences) => {
  Object.assign(localStorage, left);
  migrateToDevicePreferences();
  const first = readLocalDevicePreferences();
  expect(first).toMatchObject(preferences);

  // The language has changed since, but the done mark ends the second run at once, so the very
  // same object is read again.
  localStorage.setItem("orvella-locale-preferences", "id");
  migrateToDevicePreferences();
  expect(readLocalDevicePreferences()).toBe(first);
  // The mark outlives the preferences: the third run makes none, although a language is still
  // stored.
  localStorage.removeItem("orvella-device-prefs");
  migrateToDevicePreferences();
  expect(readLocalDevicePreferences()).toBeNull();
});

test("a new device has no preferences that could win over those of its member", () => {
  migrateToDevicePreferences();
  expect(readLocalDevicePreferences()).toBeNull();
});
