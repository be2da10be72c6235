/*
 * Gives the demo business its saved carts through a single seed.
 */
import { seedSavedCarts } from "../demo/seedSavedCarts.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const CHECKOUT_SEEDS: AreaSeeds = { demo: { "saved carts": seedSavedCarts } };
