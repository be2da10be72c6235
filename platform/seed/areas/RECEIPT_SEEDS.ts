/*
 * Gives the demo business its receipts through one seed.
 */
import { seedReceipts } from "../demo/seedReceipts.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const RECEIPT_SEEDS: AreaSeeds = { demo: { receipts: seedReceipts } };
