/*
 * Says who works where, on which weekdays and hours, and at what kinds of work. Somebody who works
 * at two branches has a row for each.
 */
import { BANGSAR, GURNEY, TERMINAL } from "./DEMO_BUSINESS.ts";
import type { Work } from "./DEMO_SERVICES.ts";

export interface Shift {
  userId: string;
  branchId: string;
  /** 0 is Sunday. */
  weekdays: number[];
  /** Hours of the day; the branch's opening hours hold as well. */
  from: number;
  /**
   * One shift ends at the hour the next begins: at TERMINAL 0 to 8, 8 to 16 and 16 to 24 cover the
   * day without a gap.
   */
  to: number;
  work: Work[];
}

/**
 * The TERMINAL rows share this very array, so changing it through one row would change the others.
 */
const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];
/**
 * Leaves the limits to the branch's opening hours.
 */
const ALL_DAY = { from: 0, to: 24 };

/**
 * The weekdays of kavitha's two rows do not overlap, 1 to 4 and then 0, 5 and 6, so she is never
 * due at two branches on one day.
 */
export const ROTA: Shift[] = [
  { userId: "weiling", branchId: BANGSAR, weekdays: [2, 3, 4, 5, 6], ...ALL_DAY, work: ["hair", "colour"] },
  { userId: "hafiz", branchId: BANGSAR, weekdays: [0, 1, 2, 4, 5, 6], ...ALL_DAY, work: ["hair"] },
  {
    userId: "meifong",
    branchId: BANGSAR,
    weekdays: [0, 1, 3, 4, 5, 6],
    ...ALL_DAY,
    work: ["colour", "hair"],
  },
  { userId: "kavitha", branchId: BANGSAR, weekdays: [1, 2, 3, 4], ...ALL_DAY, work: ["nails", "face"] },
  { userId: "kavitha", branchId: GURNEY, weekdays: [0, 5, 6], ...ALL_DAY, work: ["nails", "face"] },
  { userId: "chongming", branchId: GURNEY, weekdays: [0, 2, 3, 4, 6], ...ALL_DAY, work: ["hair", "colour"] },
  { userId: "linh", branchId: GURNEY, weekdays: [2, 3, 4, 5, 6], ...ALL_DAY, work: ["body", "face"] },
  { userId: "jennifer", branchId: TERMINAL, weekdays: EVERY_DAY, from: 0, to: 8, work: ["body"] },
  { userId: "hajar", branchId: TERMINAL, weekdays: EVERY_DAY, from: 8, to: 16, work: ["body", "face"] },
  { userId: "arvin", branchId: TERMINAL, weekdays: EVERY_DAY, from: 16, to: 24, work: ["body"] },
];
