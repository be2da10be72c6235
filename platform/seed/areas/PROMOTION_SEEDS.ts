import type { AreaSeeds } from "./AreaSeeds.ts";

export const PROMOTION_SEEDS: AreaSeeds = {};
