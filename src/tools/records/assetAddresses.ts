// Where a stored file can be seen: that depends on its bucket, on who may see it, and on the device.
import type { MediaAsset } from "../../../contracts/records/MediaAsset.ts";
import type { SignedAddresses } from "../../../contracts/services/AssetCalls.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";

const DEFAULT_BUCKET = "business-asset";

interface Viewer {
  /** Only the phone shell has them: its requests carry no cookie. */
  signedUrls?: SignedAddresses | undefined;
  isNative: boolean;
}

/** The smaller picture's, where there is one. */
export function resolveAssetUrl(asset: MediaAsset, { signedUrls, isNative }: Viewer): string | undefined {
  const key = asset.thumbnailS3Key || asset.s3Key;
  if (!key || /^https?:\/\//i.test(key)) return key || undefined;
  if (!asset.bucket || asset.bucket === DEFAULT_BUCKET) return `${SETTINGS.assetStorage}/${key}`;
  if (asset.visibility !== "private") return `${SETTINGS.assetDelivery}/${key}`;
  return isNative ? signedUrls?.[asset.assetId]?.url : `${SETTINGS.privateAssets}/${key}`;
}

/** By the id of the file. Files without an address are left out. */
export const buildAssetUrlMap = (
  assets: readonly MediaAsset[],
  viewer: Viewer,
): Partial<Record<string, string>> =>
  Object.fromEntries(
    assets.flatMap((asset) => {
      const address = resolveAssetUrl(asset, viewer);
      return asset.assetId && address ? [[asset.assetId, address]] : [];
    }),
  );
