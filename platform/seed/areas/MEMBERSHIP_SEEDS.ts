import type { AreaSeeds } from "./AreaSeeds.ts";

export const MEMBERSHIP_SEEDS: AreaSeeds = {};
