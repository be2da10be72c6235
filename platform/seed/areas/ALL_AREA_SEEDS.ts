import { APPOINTMENT_SEEDS } from "./APPOINTMENT_SEEDS.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";
import { CAMPAIGN_SEEDS } from "./CAMPAIGN_SEEDS.ts";
import { CATALOGUE_SEEDS } from "./CATALOGUE_SEEDS.ts";
import { CHECKOUT_SEEDS } from "./CHECKOUT_SEEDS.ts";
import { EXPENSE_SEEDS } from "./EXPENSE_SEEDS.ts";
import { HOME_SEEDS } from "./HOME_SEEDS.ts";
import { INTEGRATION_SEEDS } from "./INTEGRATION_SEEDS.ts";
import { INVOICE_SEEDS } from "./INVOICE_SEEDS.ts";
import { MEMBERSHIP_SEEDS } from "./MEMBERSHIP_SEEDS.ts";
import { PATTERN_SEEDS } from "./PATTERN_SEEDS.ts";
import { PAYMENT_SEEDS } from "./PAYMENT_SEEDS.ts";
import { PERSONAL_SEEDS } from "./PERSONAL_SEEDS.ts";
import { PROMOTION_SEEDS } from "./PROMOTION_SEEDS.ts";
import { RECEIPT_SEEDS } from "./RECEIPT_SEEDS.ts";
import { SNAPSHOT_SEEDS } from "./SNAPSHOT_SEEDS.ts";
import { TOOL_SEEDS } from "./TOOL_SEEDS.ts";
import { WEBSITE_SEEDS } from "./WEBSITE_SEEDS.ts";

/** In this order, after the business has its members, catalogue, customers and past. */
export const ALL_AREA_SEEDS: AreaSeeds[] = [
  CATALOGUE_SEEDS,
  PROMOTION_SEEDS,
  CAMPAIGN_SEEDS,
  WEBSITE_SEEDS,
  PATTERN_SEEDS,
  APPOINTMENT_SEEDS,
  CHECKOUT_SEEDS,
  MEMBERSHIP_SEEDS,
  RECEIPT_SEEDS,
  HOME_SEEDS,
  PAYMENT_SEEDS,
  PERSONAL_SEEDS,
  EXPENSE_SEEDS,
  INTEGRATION_SEEDS,
  INVOICE_SEEDS,
  TOOL_SEEDS,
  // Figures of all that the others have made.
  SNAPSHOT_SEEDS,
];
