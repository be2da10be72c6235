/*
 * Declares one commission pattern with three percentage rules, each built by payFor from a kind of
 * work, a kind of item and a rate.
 */
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import type { CommissionPattern, CommissionRule } from "../../contracts/records/CommissionPattern.ts";

/** What the seeded payments pay the staff by. */
export const COMMISSION_PATTERN = {
  patternId: "standard",
  name: "Standard commission",
  description: "10% for doing a service, 2% for selling one, 5% for selling a product",
  status: "active",
  version: 2,
  itemDiscountIncludedInComm: true,
  totalBillDiscountIncludedInComm: false,
  conditions: [
    payFor("services", CATALOGUE_TYPE.SERVICE, 10),
    payFor("sales", CATALOGUE_TYPE.SERVICE, 2),
    payFor("sales", CATALOGUE_TYPE.PRODUCT, 5),
  ],
} satisfies CommissionPattern;

/**
 * Has to stay a function declaration: the constant above calls it while the module loads, when an
 * arrow function in a const would not be set yet.
 */
function payFor(
  workType: "sales" | "services",
  itemType: "Service" | "Product",
  commsValue: number,
): CommissionRule {
  // "services" and "Service" give "services-service", so ids stay distinct only while no two rules
  // share both.
  const id = `${workType}-${itemType}`.toLowerCase();
  return {
    id,
    conditionId: id,
    workType,
    itemType,
    itemIds: ["ALL"],
    memberIds: ["ALL"],
    commsType: "percentage",
    commsValue,
    includesRedemption: false,
  };
}
