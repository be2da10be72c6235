// The files that a business keeps, as lists show them.
import type { AssetListAnswer, AssetListRequest } from "../../../contracts/services/AssetCalls.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { businessApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

interface AssetPage extends Omit<AssetListRequest, "pagination"> {
  businessId: string;
  pageSize?: number;
  /** Of the page before. */
  lastKey?: string | null;
}

export const callGetStorageUsage = async (businessId: string) =>
  takeBody(
    businessApi.GET("/business/{businessId}/storage", {
      params: { path: { businessId } },
      headers: await getAuthHeaders(),
    }),
  );

export async function callListAssets({
  businessId,
  pageSize = 30,
  lastKey,
  ...filters
}: AssetPage): Promise<AssetListAnswer> {
  const page: Partial<AssetListAnswer> = await takeBody(
    businessApi.POST("/business/{businessId}/assets/list", {
      params: { path: { businessId } },
      body: {
        ...filters,
        pagination: { pageSize, ...(lastKey && { lastEvaluatedKey: JSON.parse(lastKey) }) },
      },
      headers: await getAuthHeaders(),
    }),
  );
  return { assets: page.assets ?? [], lastKey: page.lastKey ?? null };
}

export async function callDeleteAsset(businessId: string, assetId: string): Promise<void> {
  const call = businessApi.DELETE("/business/{businessId}/assets/{assetId}", {
    params: { path: { businessId, assetId } },
    headers: await getAuthHeaders(),
  });
  // An earlier try whose answer was lost may have done it.
  if ((await call).response.status !== 404) await takeAnswer(call);
}

/** Addresses that open private files without a cookie for an hour or so. */
export const callGetBatchSignedUrls = async (businessId: string, assetIds: string[]) =>
  takeBody(
    businessApi.POST("/business/{businessId}/assets/batch-signed-urls", {
      params: { path: { businessId } },
      body: { assetIds },
      headers: await getAuthHeaders(),
    }),
  );
