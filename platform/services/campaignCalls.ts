/*
 * Lists, saves and deletes the campaigns of a business for any of its members. Saving keeps what
 * people write apart from what is counted: text comes from the request, while the three counters
 * come from the stored record, so a save cannot set them.
 */
import { randomUUID } from "node:crypto";
import type { Campaign } from "../../contracts/records/Campaign.ts";
import type { CampaignCalls } from "../../contracts/services/CampaignCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { answerList } from "./answerList.ts";
import { putInPlace } from "./catalogueShelves.ts";
import { requireMember } from "./rights.ts";

export const campaignsOf = (store: RecordStore) => store.shelf<Campaign>("campaigns");

/** Every member may read and write campaigns. */
export const campaignCalls: ServiceHandlers<CampaignCalls> = {
  "/business/{businessId}/campaign": {
    post({ params: { businessId }, body, caller, store }) {
      requireMember(caller, businessId);
      return answerList(campaignsOf(store), businessId, body, { searchIn: ["name", "description"] });
    },
  },
  "/business/{businessId}/campaign/{campaignId}": {
    put({ params: { businessId, campaignId }, body: { campaign, operation }, caller, store }) {
      requireMember(caller, businessId);
      const campaigns = campaignsOf(store);
      const isNew = operation === "create";
      const stored = isNew ? undefined : campaigns.get(businessId, campaignId);
      // Otherwise an update of a deleted campaign would bring it back with its counters at 0.
      if (!isNew && !stored) throw new Refusal(404, "Not found");
      const id = isNew ? randomUUID() : campaignId;
      // A new campaign has nothing stored and starts at 0, as does a counter missing from an older
      // record.
      const { totalClicks = 0, totalConversions = 0, totalRevenue = 0 } = stored ?? {};
      const counters = { totalClicks, totalConversions, totalRevenue };
      // The order decides: counters and ids come after the campaign and win over it. With 12
      // clicks stored and 0 sent, 12 is saved.
      return putInPlace(campaigns, businessId, id, { ...campaign, ...counters, businessId, campaignId: id });
    },
    delete({ params: { businessId, campaignId }, caller, store }) {
      requireMember(caller, businessId);
      // The result is not looked at, so the answer does not tell whether there was such a
      // campaign.
      campaignsOf(store).remove(businessId, campaignId);
      return { success: true };
    },
  },
};
