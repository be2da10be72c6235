import type { AreaSeeds } from "./AreaSeeds.ts";

export const APPOINTMENT_SEEDS: AreaSeeds = {};
