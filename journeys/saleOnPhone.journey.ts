/*
 * Runs the same journey at 390, the width `isPhone` looks for.
 */
import { followSale } from "./followSale.ts";

followSale(390);
