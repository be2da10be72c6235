import type { AreaSeeds } from "./AreaSeeds.ts";

export const CATALOGUE_SEEDS: AreaSeeds = {};
