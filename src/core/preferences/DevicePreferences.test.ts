import { expect, test } from "vitest";
import {
  type DevicePreferences,
  mergeDevicePreferences,
  readDevicePreferences,
} from "./DevicePreferences.ts";

const WEEK = { selectedView: "WEEK" };
const DAY = { selectedView: "DAY" };

type Copy = DevicePreferences | null;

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
  ["nothing was chosen yet", null, null, { locale: "en", calendarStorage: null, updatedAt: 0 }],
])("%s", (_rule, server, local, merged) => {
  expect(mergeDevicePreferences(server, local)).toEqual(merged);
});

test.each([undefined, {}, { locale: "ms-MY", updatedAt: 0 }, { locale: "ms-MY", updatedAt: "yesterday" }])(
  "%o is no copy",
  (record) => expect(readDevicePreferences(record)).toBeNull(),
);
