/*
 * Puts discounts, vouchers, a reward program and commission patterns on their shelves. The demo's
 * records are mostly ready-made constants and only its season voucher depends on the present time.
 * The busy business gets numbered discounts in bulk, and one commission pattern with a long list
 * of rules.
 */
import type { CommissionPattern } from "../../../contracts/records/CommissionPattern.ts";
import type { Discount } from "../../../contracts/records/Voucher.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { discountsOf, vouchersOf } from "../../services/offerCalls.ts";
import { rewardProgramsOf } from "../../services/patternCalls.ts";
import { shelfOf } from "../../shelfOf.ts";
import { COMMISSION_PATTERN } from "../COMMISSION_PATTERN.ts";
import { DEMO_VOUCHERS } from "../demo/customers/writeStoredValue.ts";
import { DEMO_BUSINESS_ID } from "../demo/DEMO_BUSINESS.ts";
import {
  DEMO_DISCOUNTS,
  DEMO_REWARD_PROGRAM,
  describeSeasonVoucher,
  SHARED_PATTERN,
} from "../demo/DEMO_PROMOTIONS.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const PROMOTION_SEEDS: AreaSeeds = {
  demo: { promotions: seedPromotions },
  busy: { promotions: seedBusyPromotions },
};

function seedPromotions(store: RecordStore, now: number): void {
  for (const [at, discount] of DEMO_DISCOUNTS.entries()) {
    discountsOf(store).put(DEMO_BUSINESS_ID, discount.discountId, discount, at);
  }
  // The season voucher comes after the fixed ones and so gets the highest index as its place.
  for (const [at, voucher] of [...DEMO_VOUCHERS, describeSeasonVoucher(now)].entries()) {
    vouchersOf(store).put(DEMO_BUSINESS_ID, voucher.voucherId, voucher, at);
  }
  rewardProgramsOf(store).put(DEMO_BUSINESS_ID, DEMO_REWARD_PROGRAM.programId, DEMO_REWARD_PROGRAM);
  shelfOf(store, "commissionPatterns").put(DEMO_BUSINESS_ID, SHARED_PATTERN.patternId, SHARED_PATTERN);
}

const BUSY_DISCOUNTS = 500;
const BUSY_RULES = 50;

/**
 * Needs no records from other seeds, as all values follow from the loop numbers and one constant.
 */
function seedBusyPromotions(store: RecordStore): void {
  const businessId = "busy";
  for (let at = 1; at <= BUSY_DISCOUNTS; at += 1) {
    // Every tenth is inactive, so 450 are active. The percentage goes round from 5 to 24: number
    // 19 gives 24, and number 20 starts again at 5.
    const discount: Discount = {
      businessId,
      discountId: `discount-${at}`,
      status: at % 10 === 0 ? "inactive" : "active",
      name: `Campaign ${at}`,
      reference: `C${at}`,
      type: "whole-bill-discount",
      discountConditionType: "none",
      discountOfferValueType: "percentage",
      discountOfferPercentage: 5 + (at % 20),
    };
    discountsOf(store).put(businessId, discount.discountId, discount, at);
  }
  // All 50 rules are copies of the first condition of the shared pattern and differ only in their
  // ids, rule-0 to rule-49. The ids come after the spread, or each copy would keep the original's.
  const pattern: CommissionPattern = {
    businessId,
    patternId: "many-rules",
    name: "Many rules",
    version: 2,
    conditions: Array.from({ length: BUSY_RULES }, (_, index) => ({
      ...COMMISSION_PATTERN.conditions[0],
      id: `rule-${index}`,
      conditionId: `rule-${index}`,
    })),
  };
  shelfOf(store, "commissionPatterns").put(businessId, pattern.patternId, pattern);
}
