/*
 * Describes how the campaigns of a business are listed, put and removed, and offers the resulting
 * list to components through a hook. The description is handed to `useHeldList`, whose results are
 * passed on under campaign names. The one thing added here is a set of select options built from
 * the same campaigns.
 */
import { useMemo } from "react";
import type { Campaign } from "../../../contracts/records/Campaign.ts";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useHeldList } from "../../core/cache/useHeldList.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { sortByLabel } from "../../core/values/sortByLabel.ts";
import { callDeleteCampaign, callListCampaigns, callPutCampaign } from "./campaignCalls.ts";

export const CAMPAIGN_LIST: HeldList<Campaign> = {
  name: "campaign",
  idField: "campaignId",
  key: QUERY_KEYS.campaigns.list,
  isSecret: true,
  list: callListCampaigns,
  put: ({ businessId }, campaign) => callPutCampaign({ businessId, campaign }),
  remove: ({ businessId }, campaignId) => callDeleteCampaign({ businessId, campaignId }),
  putsLast: "saved",
  servicesFields: ["totalClicks", "totalConversions", "totalRevenue"],
};

/** Every campaign of the business. */
export function useCampaigns() {
  const language = useDateLanguage();
  const { items: campaigns, reading, ...list } = useHeldList(CAMPAIGN_LIST);
  return {
    /** Absent until they are loaded. */
    campaigns,
    allCount: campaigns?.length ?? 0,
    ...reading,
    getCampaignOptions: useMemo(() => {
      // A long list takes its time, and not every reader asks.
      let options: ReturnType<typeof toOption>[] | undefined;
      // The options are built at the first call and kept in this closure, so later calls return
      // the same array until `campaigns` or `language` changes and the memo starts anew.
      return () => {
        options ??= sortByLabel((campaigns ?? []).map(toOption), language);
        return options;
      };
    }, [campaigns, language]),
    getCampaignById: list.getById,
    getCampaignsByIds: list.getByIds,
    /** A new campaign carries the id "create". */
    updateSingleCampaign: list.save,
    deleteCampaigns: list.remove,
    setCampaigns: list.setCache,
  };
}

/**
 * An empty name or id becomes "-", and only an explicit `false` disables the option: a campaign
 * without `isActive` stays selectable.
 */
const toOption = (campaign: Campaign) => ({
  data: campaign,
  label: campaign.name || "-",
  value: campaign.campaignId || "-",
  description: campaign.description,
  isDisabled: campaign.isActive === false,
});
