import type { AreaSeeds } from "./AreaSeeds.ts";

export const PATTERN_SEEDS: AreaSeeds = {};
