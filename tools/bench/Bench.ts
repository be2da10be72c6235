// What `npm run bench` and the file of an area say to each other.
import type { Browser, Page } from "playwright";

/** A figure holds if it is no larger than its limit. One with an infinite limit is only reported. */
export type Figure = [what: string, found: number, limit: number];

export interface BenchTools {
  browser: Browser;
  /** Of the built dashboard, with the busy business behind it. */
  address: string;
  /** A page of the busy business's owner that has not gone anywhere yet. It is closed after the round. */
  openBusy(): Promise<Page>;
  /** The page of that control in the built gallery. */
  openGallery(control: string): Promise<Page>;
}

/** tools/bench/measureCustomers.ts exports one as `bench`, and is then run by `npm run bench -- customers`. */
export type Bench = (tools: BenchTools) => Promise<Figure[]>;
