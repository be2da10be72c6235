import type { AreaSeeds } from "./AreaSeeds.ts";

export const CHECKOUT_SEEDS: AreaSeeds = {};
