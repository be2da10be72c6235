import type { Business } from "../../../../contracts/records/Business.ts";

export interface EvaluatedBusinessState {
  /** The person belongs to a business. */
  withMerchant: boolean;
  /** The business still runs on the edition from before. */
  pendingMigration: boolean;
}

export function evaluateBusinessState(business: Business | null | undefined): EvaluatedBusinessState {
  const withMerchant = Boolean(business?.businessId);
  return { withMerchant, pendingMigration: withMerchant && business?.orvellaVersion !== "tessaro" };
}
