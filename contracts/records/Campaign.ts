import type { CAMPAIGN_PLATFORM } from "../campaigns.ts";

/** Its id tags links to the booking website, so that bookings can be traced back to it. */
export interface Campaign {
  campaignId: string;
  businessId: string;
  name: string;
  description?: string;
  platform: CAMPAIGN_PLATFORM;
  platformConfig?: CampaignPlatformConfig;
  isActive: boolean;
  /** Unix seconds. */
  startDate?: number;
  endDate?: number;
  /** The services count these three. */
  totalClicks: number;
  totalConversions: number;
  /** In the currency's main unit. */
  totalRevenue: number;
  tags?: string[];
  notes?: string;
}

interface CampaignPlatformConfig {
  googleEnabled?: boolean;
  googlePartnerId?: string;
  googleTestMode?: boolean;
  metaEnabled?: boolean;
  metaPixelId?: string;
  /** A secret: it must not reach the device's storage. */
  metaAccessToken?: string;
  metaTestEventCode?: string;
  /** Days. */
  metaAttributionWindow: number;
}
