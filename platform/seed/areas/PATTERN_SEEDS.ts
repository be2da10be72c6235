/*
 * Stores two settings of the demo business, one for the till and one that names the default
 * commission pattern.
 */
import { shelfOf } from "../../shelfOf.ts";
import { COMMISSION_PATTERN } from "../COMMISSION_PATTERN.ts";
import { DEMO_BUSINESS_ID } from "../demo/DEMO_BUSINESS.ts";
import { DEMO_POS_SETTINGS } from "../demo/DEMO_POS_SETTINGS.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const PATTERN_SEEDS: AreaSeeds = {
  demo: {
    "till settings"(store) {
      const settings = shelfOf(store, "settings");
      settings.put(DEMO_BUSINESS_ID, "POS", DEMO_POS_SETTINGS);
      // Holds only the pattern's id; the pattern itself is not stored here.
      settings.put(DEMO_BUSINESS_ID, "COMMISSIONS", {
        businessId: DEMO_BUSINESS_ID,
        settingId: "COMMISSIONS",
        defaultCommissionPatternId: COMMISSION_PATTERN.patternId,
      });
    },
  },
};
