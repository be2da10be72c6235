// Runs before every file of tests, in Node.js and in the browser: each begins at the same moment.
import { inject } from "vitest";
import { readMachineTime, shiftClock } from "./shiftClock.ts";

declare module "vitest" {
  export interface ProvidedContext {
    /** In Unix ms. */
    firstMoment: number;
  }
}

// The platform of a page starts its clock when the page is asked for.
const start = "document" in globalThis ? performance.timeOrigin : readMachineTime();
shiftClock(inject("firstMoment") - start);
