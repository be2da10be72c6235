/*
 * Checks how the copy of the services and the copy of the device become one. The merge is tried
 * for each rule of precedence, then the laying of unsaved choices over a stored copy, and last the
 * reading of records that hold no choice.
 */
import { expect, test } from "vitest";
import {
  type DevicePreferences,
  layUnsavedOver,
  mergeDevicePreferences,
  readDevicePreferences,
} from "./DevicePreferences.ts";

const WEEK = { selectedView: "WEEK" };
const DAY = { selectedView: "DAY" };

type Copy = DevicePreferences | null;

// The services' copy comes first, the device's second, the expected result last. In the offline
// case the calendar alone is unsaved, so the language is taken from the services, and the time
// becomes the larger of 100 and 200 + 1. The unsaved list stays, since merging saves nothing.
test.each<[string, Copy, Copy, DevicePreferences]>([
  [
    "the newer copy counts, and takes no calendar away",
    { locale: "ms-MY", calendarStorage: null, updatedAt: 200 },
    { locale: "zh-CN", calendarStorage: WEEK, updatedAt: 100 },
    { locale: "ms-MY", calendarStorage: WEEK, updatedAt: 200 },
  ],
  [
    "the device's copy counts at equal times",
    { locale: "ms-MY", calendarStorage: DAY, updatedAt: 100 },
    { locale: "zh-CN", calendarStorage: WEEK, updatedAt: 100 },
    { locale: "zh-CN", calendarStorage: WEEK, updatedAt: 100 },
  ],
  [
    "a language that was picked before signing in keeps the calendar of the services",
    { locale: "ms-MY", calendarStorage: DAY, updatedAt: 100 },
    { locale: "zh-CN", calendarStorage: null, updatedAt: 200 },
    { locale: "zh-CN", calendarStorage: DAY, updatedAt: 200 },
  ],
  [
    "what was chosen offline stays, whatever another device has chosen since",
    { locale: "ms-MY", calendarStorage: DAY, updatedAt: 200 },
    { locale: "en", calendarStorage: WEEK, updatedAt: 100, unsaved: ["calendarStorage"] },
    { locale: "ms-MY", calendarStorage: WEEK, updatedAt: 201, unsaved: ["calendarStorage"] },
  ],
  ["nothing was chosen yet", null, null, { locale: "en", calendarStorage: null, updatedAt: 0 }],
])("%s", (_rule, server, local, merged) => {
  expect(mergeDevicePreferences(server, local)).toEqual(merged);
});

test("a language that was chosen here leaves the calendar of the services, and keeps the device's where they have none", () => {
  // DAY is not listed as unsaved, so it may only fill a gap and not replace what the services
  // have.
  const local: DevicePreferences = {
    locale: "zh-CN",
    calendarStorage: DAY,
    updatedAt: 150,
    unsaved: ["locale"],
  };
  const stored = { locale: "ms-MY", updatedAt: 200 } as const;
  const saved = [WEEK, null].map((calendarStorage) => layUnsavedOver({ ...stored, calendarStorage }, local));
  // The time is the larger of 150 and 200 + 1, which makes the result newer than the stored copy.
  // The unsaved list is gone, unlike after a merge.
  expect(saved).toEqual([
    { locale: "zh-CN", calendarStorage: WEEK, updatedAt: 201 },
    { locale: "zh-CN", calendarStorage: DAY, updatedAt: 201 },
  ]);
});

// A time must be a number other than 0, however valid the language is. Undefined must give null
// too, not throw.
test.each([undefined, {}, { locale: "ms-MY", updatedAt: 0 }, { locale: "ms-MY", updatedAt: "yesterday" }])(
  "%o is no copy",
  (record) => expect(readDevicePreferences(record)).toBeNull(),
);
