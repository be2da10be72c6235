import type { ListAnswer, ListRequest } from "../lists.ts";
import type { Campaign } from "../records/Campaign.ts";

/** Marketing campaigns, on the promotions service. A new one has the id "create". */
export interface CampaignCalls {
  "/business/{businessId}/campaign": { post: { body: ListRequest; answer: ListAnswer<Campaign> } };
  "/business/{businessId}/campaign/{campaignId}": {
    put: { body: { campaign: Campaign; operation: "create" | "update" }; answer: Campaign };
    delete: { answer: { success: true } };
  };
}
