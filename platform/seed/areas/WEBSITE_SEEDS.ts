/*
 * Sets up the demo's booking website: its client settings, its appearance with pictures, and its
 * policy texts. The pictures are drawn and stored first, because the appearance refers to them by
 * the strings that storing returns.
 */
import type { LONG_TEXT_PURPOSE } from "../../../contracts/records/LongText.ts";
import { storeFile } from "../../assets.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { clientSettingsOf } from "../../services/integrationCalls.ts";
import { longTextsOf } from "../../services/longTextCalls.ts";
import { shelfOf } from "../../shelfOf.ts";
import { createRandom } from "../createRandom.ts";
import { drawPicture } from "../demo/customers/drawPicture.ts";
import { DEMO_BUSINESS_ID as businessId } from "../demo/DEMO_BUSINESS.ts";
import { DEMO_CLIENT_SETTINGS, DEMO_POLICIES, describeAppearance } from "../demo/website/DEMO_WEBSITE.ts";
import { DAY, dayOf } from "../localTime.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const WEBSITE_SEEDS: AreaSeeds = {
  demo: {
    website(store, now) {
      const clientId = "bookingWebsite";
      // The ids come after the spread, so they win over any in the constant and match the keys.
      clientSettingsOf(store).put(businessId, clientId, { ...DEMO_CLIENT_SETTINGS, businessId, clientId });

      // Times are in seconds, so this one is multiplied by 1000 for the Date below. The pictures
      // carry the same time as the appearance.
      const madeAt = now - 12 * DAY;
      const settingId = "W_C_1";
      // Stores 13 pictures on the way: three for the carousel, and two galleries of four and six.
      const appearance = describeAppearance(dayOf(now), new Date(madeAt * 1000).toISOString(), {
        carousel: storePictures(store, "carousel", 3, madeAt),
        galleries: [storePictures(store, "bridal", 4, madeAt), storePictures(store, "colours", 6, madeAt)],
      });
      shelfOf(store, "settings").put(businessId, settingId, { ...appearance, businessId, settingId });

      // Object.entries gives its keys as plain strings, hence the cast. The purpose is both the
      // key and a field.
      for (const [purpose, text] of Object.entries(DEMO_POLICIES)) {
        const policy = { businessId, purpose: purpose as LONG_TEXT_PURPOSE, text };
        longTextsOf(store).put(businessId, purpose, policy);
      }
    },
  },
};

/**
 * Draws and stores a set of pictures and returns one string for each, in order. Every set has its
 * own random source, named after it, so a longer set does not shift the drawings of another. File
 * names count from 1, as in website-bridal-1.svg.
 */
function storePictures(store: RecordStore, name: string, count: number, at: number): string[] {
  const random = createRandom(`website ${name}`);
  return Array.from({ length: count }, (_, index) =>
    storeFile(store, {
      businessId,
      name: `website-${name}-${index + 1}.svg`,
      content: drawPicture(random),
      fileType: "image/svg+xml",
      filePurpose: "Miniprogram",
      at,
    }),
  );
}
