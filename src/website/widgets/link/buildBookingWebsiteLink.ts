import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { Campaign } from "../../../../contracts/records/Campaign.ts";
import { SETTINGS } from "../../../core/configuration/settings.ts";

export interface BookingWebsiteLink {
  shortcode: string | undefined;
  branches?: readonly Branch[] | null | undefined;
  branch?: Branch | null | undefined;
  campaign?: Campaign | null | undefined;
  /** Where the link is published. */
  platform?: string | undefined;
}

/** The address of the business's booking website, tagged with what is given; empty without a shortcode. */
export function buildBookingWebsiteLink(link: BookingWebsiteLink): string {
  const { shortcode, branches, branch, campaign, platform } = link;
  if (!shortcode) return "";
  const query = new URLSearchParams();
  if ((branches?.length ?? 0) > 1 && branch?.branchId) query.set("branch", branch.branchId);
  if (campaign?.campaignId) query.set("campaign", campaign.campaignId);
  if (platform) query.set("utm_source", platform);
  const address = `https://${shortcode}.${SETTINGS.miniSiteDomain}`;
  return query.size > 0 ? `${address}?${query}` : address;
}
