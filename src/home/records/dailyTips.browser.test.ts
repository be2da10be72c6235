/*
 * Checks the choice of the daily tip and its stored copy, in a browser because the test needs
 * localStorage.
 */
import { expect, test } from "vitest";
import { chooseDailyTip, keepTips } from "./dailyTips.ts";

const TIPS = ["A", "B", "C"].map((en) => ({ title: { en } }));
/**
 * Five seconds into day 100, counted from zero, and 100 % 3 is 1, hence TIPS[1].
 */
const NOW = 8_640_005;
const WEEK = 604_800;

test("the tips take turns by day, and the device's copy stands in for a week", () => {
  expect(chooseDailyTip(TIPS, NOW)).toEqual(TIPS[1]);
  keepTips(TIPS, NOW - WEEK);
  keepTips([], NOW);
  expect(chooseDailyTip([], NOW)).toBeUndefined();
  expect(chooseDailyTip(undefined, NOW)).toEqual(TIPS[1]);
  expect(chooseDailyTip(undefined, NOW + 1)).toBeUndefined();
  localStorage.setItem("orvella-tips-cache", "{");
  expect(chooseDailyTip(undefined, NOW)).toBeUndefined();
});
