import type { RecordStore } from "../../RecordStore.ts";

export type Seed = (store: RecordStore, now: number) => void;

/** What an area adds to the two businesses. Each seed runs once, and is remembered by its name. */
export interface AreaSeeds {
  demo?: Record<string, Seed>;
  busy?: Record<string, Seed>;
}
