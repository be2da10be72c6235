import type { AreaSeeds } from "./AreaSeeds.ts";

export const RECEIPT_SEEDS: AreaSeeds = {};
