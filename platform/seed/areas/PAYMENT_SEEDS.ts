/*
 * Gives the demo business its various kinds of payments.
 */
import { seedPaymentKinds } from "../demo/seedPaymentKinds.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const PAYMENT_SEEDS: AreaSeeds = { demo: { "kinds of payments": seedPaymentKinds } };
