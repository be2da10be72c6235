// Every picture and document that the dashboard stores goes this way: ask for a place, send the file, confirm.
import type { AssetConfirmation, AssetPlace, AssetPurpose } from "../../../contracts/services/AssetCalls.ts";
import { getAuthHeaders } from "../identity/getAuthHeaders.ts";
import { logger } from "../logging/logger.ts";
import { businessApi } from "../services/serviceClients.ts";
import { takeAnswer, takeBody } from "../services/takeAnswer.ts";
import { getFileExtension } from "./getFileExtension.ts";

export interface NewAsset {
  businessId: string;
  userId?: string;
  customerId?: string;
  purpose: AssetPurpose;
  file: File;
}

export interface AssetUploadResult extends Pick<AssetPlace, "thumbnailUrl"> {
  publicUrl: string;
  assetId: string;
  visibility: NonNullable<AssetPlace["visibility"]>;
}

/** The stored file's public address. Null when it could not be stored, so that callers keep the one they have. */
export const uploadAssetForUrl = async (asset: NewAsset): Promise<string | null> =>
  (await callAddAsset(asset))?.publicUrl ?? null;

/** Never fails: what went wrong is reported, and the answer is null. */
export async function callAddAsset(asset: NewAsset): Promise<AssetUploadResult | null> {
  const { businessId, file } = asset;
  try {
    const {
      presignedUrl,
      assetId = "",
      publicUrl,
      visibility = "public",
      thumbnailUrl,
    } = await askForPlace(asset);
    if (presignedUrl) {
      await uploadToPresignedUrl(presignedUrl, file);
      logger.info("Asset uploaded successfully");
      if (assetId) await confirmQuietly({ businessId, assetId, sizeBytes: file.size });
    }
    return publicUrl ? { publicUrl, assetId, visibility, thumbnailUrl } : null;
  } catch (failure) {
    logger.error("Error in callAddAsset", failure);
    return null;
  }
}

async function askForPlace({ businessId, userId, customerId, purpose, file }: NewAsset): Promise<AssetPlace> {
  const fileExtension = getFileExtension(file);
  logger.info(`file extension: ${fileExtension}`);
  return takeBody(
    businessApi.POST("/business/{businessId}/assets", {
      params: { path: { businessId } },
      body: { userId, customerId, fileType: file.type, filePurpose: purpose, fileExtension },
      headers: await getAuthHeaders(),
    }),
  );
}

async function uploadToPresignedUrl(address: string, file: File): Promise<void> {
  const { ok, status, statusText } = await fetch(address, { method: "PUT", body: file });
  if (!ok) throw new Error(`Upload failed: ${status} ${statusText}`);
}

/** The file is stored by then, so a failure here costs nothing that the person would miss. */
async function confirmQuietly(upload: Parameters<typeof confirmAssetUpload>[0]): Promise<void> {
  try {
    await confirmAssetUpload(upload);
  } catch (failure) {
    logger.error("Error confirming asset upload", failure);
  }
}

export async function confirmAssetUpload({
  businessId,
  assetId,
  ...confirmation
}: AssetConfirmation & { businessId: string; assetId: string }): Promise<void> {
  await takeAnswer(
    businessApi.POST("/business/{businessId}/assets/{assetId}/confirm", {
      params: { path: { businessId, assetId } },
      body: confirmation,
      headers: await getAuthHeaders(),
    }),
  );
}
