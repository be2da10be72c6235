/*
 * Writes the demo's settings for outside services: message texts, booking through Google and a
 * mall's sales terminal. All are plain puts under fixed keys, and nothing is read first.
 */
import { mallTerminalsOf } from "../../services/integrationCalls.ts";
import { shelfOf } from "../../shelfOf.ts";
import { BANGSAR, DEMO_BUSINESS_ID as businessId, GURNEY } from "../demo/DEMO_BUSINESS.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const INTEGRATION_SEEDS: AreaSeeds = {
  demo: {
    "whatsapp texts"(store) {
      // The part that both records share. They have the same setting id and differ in the key they
      // are stored under.
      const texts = { businessId, settingId: "WHATSAPP_T", language: "en" };
      shelfOf(store, "settings").put(businessId, texts.settingId, {
        ...texts,
        cfm_custom_msg: "Please come ten minutes early.",
        rmdr_custom_msg: "Running late? Give us a call and we will hold your chair.",
      });
      // A branch's own texts lie under the business and branch ids joined by "|", while the
      // businessId inside the record stays the plain one.
      shelfOf(store, "settings").put(`${businessId}|${BANGSAR}`, texts.settingId, {
        ...texts,
        branchId: BANGSAR,
        branch_link: "https://maps.example/seri-melati-bangsar",
        cfm_custom_msg: "We are on level 1, above the bakery. Parking is free for two hours.",
        rmdr_custom_msg: "Jalan Telawi is busy after five, so please allow some extra time.",
      });
    },
    integrations(store) {
      // The profile id is text because its 20 digits are more than a JavaScript number holds
      // exactly.
      shelfOf(store, "settings").put(businessId, "reserveWithGoogle", {
        businessId,
        settingId: "reserveWithGoogle",
        enabled: true,
        googleBusinessProfileId: "10482957360184720593",
      });
      // Stored per branch, so the key and config.branchId must name the same one. The mark for the
      // password sits beside the config and not in it.
      mallTerminalsOf(store).put(businessId, GURNEY, {
        config: {
          branchId: GURNEY,
          enabled: true,
          mallName: "Gurney Plaza",
          apiBaseUrl: "https://mall.orvella.example",
          machineId: "50100031",
          username: "serimelati.gurney",
          paymentMapping: { CASH: "cash", CARD: "visa", E_WALLET: "tng", BANK_TRANSFER: "othersamount" },
          serviceChargeNames: [],
        },
        isPasswordRight: true,
      });
    },
  },
};
