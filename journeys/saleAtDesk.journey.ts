/*
 * Runs the shared journey of a sale at a desk's width.
 */
import { followSale } from "./followSale.ts";

followSale(1440);
