/*
 * Fills the campaign shelf and puts discounts on services that exist already. The demo business
 * gets a few hand-written campaigns, with dates counted from the present, and the busy one gets
 * numbered campaigns in bulk. Both build their records through describeCampaign, which fills in
 * the defaults, and both lower prices through discountService. The services must be on their shelf
 * before the discount seeds run, because a service that is not found is passed over without an
 * error.
 */
import type { Campaign } from "../../../contracts/records/Campaign.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { campaignsOf } from "../../services/campaignCalls.ts";
import { shelfOf } from "../../shelfOf.ts";
import { DEMO_BUSINESS_ID } from "../demo/DEMO_BUSINESS.ts";
import { DAY } from "../localTime.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const CAMPAIGN_SEEDS: AreaSeeds = {
  demo: {
    campaigns(store, now) {
      // The index, from 0 to 5, goes along as the last argument of put, where other seeds pass a
      // time, so the campaigns keep the order of the list below.
      for (const [at, campaign] of describeCampaigns(now).entries()) {
        campaignsOf(store).put(DEMO_BUSINESS_ID, campaign.campaignId, campaign, at);
      }
    },
    "discounted services"(store) {
      // Only the fields named in the table change; "face-5" gets an amount of 10 and the other
      // three get a bare percentage-style number without a discountType.
      for (const [serviceId, discount] of Object.entries(SERVICE_DISCOUNTS)) {
        discountService(store, DEMO_BUSINESS_ID, serviceId, discount);
      }
    },
  },
  busy: {
    campaigns(store) {
      // Counting starts at 1, so the ids run from campaign-1 to campaign-1000. Every tenth is
      // inactive, which leaves 900 active and 100 not.
      for (let at = 1; at <= BUSY_CAMPAIGNS; at += 1) {
        const campaign = describeCampaign("busy", `campaign-${at}`, {
          name: `Campaign ${at}`,
          description: `Flyers of round ${at}`,
          isActive: at % 10 !== 0,
        });
        campaignsOf(store).put("busy", campaign.campaignId, campaign, at);
      }
    },
    "discounted services"(store) {
      // The limit is an upper bound: with fewer than 300 services on the shelf, each of them gets
      // the discount.
      const range = { newestFirst: true, limit: BUSY_DISCOUNTED_SERVICES };
      for (const { serviceId } of shelfOf(store, "services").list("busy", range)) {
        discountService(store, "busy", serviceId, { discount: 10 });
      }
    },
  },
};

const BUSY_CAMPAIGNS = 1000;
const BUSY_DISCOUNTED_SERVICES = 300;

/** Services that the demo seldom sells, so that its past bills still look right. */
const SERVICE_DISCOUNTS: Record<string, Partial<Service>> = {
  "colour-6": { discount: 10, discountReason: "Midweek shine" },
  "nails-4": { discount: 15, discountReason: "Sandal season" },
  "face-5": { discountType: "amount", discountValue: 10 },
  "body-7": { discount: 20 },
};

/**
 * Merges the discount into the stored service and writes the whole record back, as put takes a
 * full record. Fields of the discount win over those of the service, and all others stay.
 */
function discountService(
  store: RecordStore,
  businessId: string,
  serviceId: string,
  discount: Partial<Service>,
) {
  const services = shelfOf(store, "services");
  const service = services.get(businessId, serviceId);
  // Without this check an unknown id would create a broken service that has nothing but a
  // discount.
  if (service) services.put(businessId, serviceId, { ...service, ...discount });
}

function describeCampaigns(now: number): Campaign[] {
  // Binds the demo's business id, so that each entry below names only its own id and what differs
  // from the defaults.
  const describe = (campaignId: string, campaign: Partial<Campaign>) =>
    describeCampaign(DEMO_BUSINESS_ID, campaignId, campaign);
  return [
    describe("raya-glow", {
      name: "Raya glow",
      description: "Facials and hair spas before the open houses",
      platform: "facebook",
      startDate: now - 40 * DAY,
      endDate: now + 20 * DAY,
      totalClicks: 1284,
      totalConversions: 96,
      totalRevenue: 14_210,
      tags: ["festive"],
      notes: "Photos by Kak Ros. Renew the advert every second Monday.",
    }),
    describe("search-bangsar", {
      name: "Hair salon Bangsar",
      description: "Search advert for people nearby",
      platform: "google",
      totalClicks: 3120,
      totalConversions: 211,
      totalRevenue: 32_480,
    }),
    describe("balayage-reels", {
      name: "Balayage reels",
      description: "Link in the profile and below every reel",
      platform: "instagram",
      totalClicks: 2045,
      totalConversions: 74,
      totalRevenue: 28_900,
    }),
    describe("win-back", {
      name: "We miss you",
      description: "To customers who have not been here for three months",
      platform: "email",
      totalClicks: 318,
      totalConversions: 41,
      totalRevenue: 5120,
    }),
    describe("gurney-opening", {
      name: "Gurney opening week",
      description: "Flyers at the mall's entrance",
      isActive: false,
      startDate: now - 300 * DAY,
      endDate: now - 293 * DAY,
      totalClicks: 640,
      totalConversions: 88,
      totalRevenue: 7350,
    }),
    describe("birthday-text", {
      name: "Birthday text",
      platform: "sms",
      totalClicks: 152,
      totalConversions: 37,
      totalRevenue: 3080,
    }),
  ];
}

/**
 * The campaign is spread last, so its fields replace the defaults. "birthday-text" gives no
 * description and keeps the blank one, while "gurney-opening" turns isActive off.
 */
const describeCampaign = (businessId: string, campaignId: string, campaign: Partial<Campaign>): Campaign => ({
  businessId,
  campaignId,
  name: "",
  description: "",
  platform: "other",
  isActive: true,
  totalClicks: 0,
  totalConversions: 0,
  totalRevenue: 0,
  tags: [],
  notes: "",
  ...campaign,
});
