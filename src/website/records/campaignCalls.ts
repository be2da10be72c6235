/*
 * Lists, saves and deletes the campaigns of a business through the promotions service. Listing
 * gathers page after page into one array, while a save sends creates and updates down the same PUT
 * route, told apart by the campaign's id.
 */
import type { ListKey } from "../../../contracts/lists.ts";
import type { Campaign } from "../../../contracts/records/Campaign.ts";
import { NEW_ID } from "../../core/cache/HeldList.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { promotionsApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

const CAMPAIGN = "/business/{businessId}/campaign/{campaignId}";

/**
 * The headers are awaited inside the page callback, so every page asks for them anew and a long
 * listing does not lean on those of its first page.
 */
export const callListCampaigns = ({ businessId }: { businessId: string }): Promise<Campaign[]> =>
  readAllPages<Campaign, ListKey>(async (lastEvaluatedKey) =>
    takeBody(
      promotionsApi.POST("/business/{businessId}/campaign", {
        params: { path: { businessId } },
        body: { businessId, pagination: { lastEvaluatedKey } },
        headers: await getAuthHeaders(),
      }),
    ),
  );

/** A new campaign carries the id "create". */
export async function callPutCampaign({
  businessId,
  campaign,
}: {
  businessId: string;
  campaign: Campaign;
}): Promise<Campaign> {
  // The id goes into the path and also picks the operation: "create" gives PUT .../campaign/create
  // with "create", "c1" gives .../campaign/c1 with "update".
  const { campaignId } = campaign;
  return takeBody(
    promotionsApi.PUT(CAMPAIGN, {
      params: { path: { businessId, campaignId } },
      body: { campaign, operation: campaignId === NEW_ID ? "create" : "update" },
      headers: await getAuthHeaders(),
    }),
  );
}

export const callDeleteCampaign = async (path: { businessId: string; campaignId: string }) =>
  takeAnswer(promotionsApi.DELETE(CAMPAIGN, { params: { path }, headers: await getAuthHeaders() }));
