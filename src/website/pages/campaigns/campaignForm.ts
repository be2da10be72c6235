/*
 * Holds the two ends of the campaign form: the schema that checks a campaign and fills in
 * defaults, and the blank record that a new one starts from. Both take the attribution window from
 * one constant, so a new campaign and a stored one without a window agree on 28.
 */
import * as z from "zod/mini";
import { CAMPAIGN_PLATFORM } from "../../../../contracts/campaigns.ts";
import type { Campaign } from "../../../../contracts/records/Campaign.ts";
import { NEW_ID } from "../../../core/cache/HeldList.ts";
import { filled } from "../../../design-system/forms/textRules.ts";

const ATTRIBUTION_WINDOW = 28;

/**
 * A missing count becomes 0, while null is refused: the default stands in for undefined alone.
 */
const count = z._default(z.number(), 0);

/** What it does not name is not saved. */
export const campaignSchema = z.object({
  campaignId: z.string(),
  businessId: filled,
  name: filled,
  description: z.optional(z.string()),
  platform: z.enum(CAMPAIGN_PLATFORM),
  platformConfig: z.optional(
    z.object({
      googleEnabled: z.optional(z.boolean()),
      googlePartnerId: z.optional(z.string()),
      googleTestMode: z.optional(z.boolean()),
      metaEnabled: z.optional(z.boolean()),
      metaPixelId: z.optional(z.string()),
      metaAccessToken: z.optional(z.string()),
      metaTestEventCode: z.optional(z.string()),
      metaAttributionWindow: z._default(z.number(), ATTRIBUTION_WINDOW),
    }),
  ),
  isActive: z._default(z.boolean(), true),
  startDate: z.optional(z.number()),
  endDate: z.optional(z.number()),
  totalClicks: count,
  totalConversions: count,
  totalRevenue: count,
  tags: z.optional(z.array(z.string())),
  notes: z.optional(z.string()),
});

/**
 * Builds a fresh object on every call, so two drafts do not share their tags or platformConfig.
 * The dates are left out, which the schema permits.
 */
export const createCampaign = (businessId: string): Campaign => ({
  campaignId: NEW_ID,
  businessId,
  name: "",
  description: "",
  platform: CAMPAIGN_PLATFORM.OTHER,
  platformConfig: {
    googleEnabled: false,
    googlePartnerId: "",
    googleTestMode: false,
    metaEnabled: false,
    metaPixelId: "",
    metaAccessToken: "",
    metaTestEventCode: "",
    metaAttributionWindow: ATTRIBUTION_WINDOW,
  },
  isActive: true,
  totalClicks: 0,
  totalConversions: 0,
  totalRevenue: 0,
  tags: [],
  notes: "",
});
