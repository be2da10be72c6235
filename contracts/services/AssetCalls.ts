import type { ListKey } from "../lists.ts";
import type { MediaAsset } from "../records/MediaAsset.ts";
import type { StorageUsage } from "../records/StorageUsage.ts";

export type AssetPurpose =
  | "BranchImage"
  | "BusinessLogo"
  | "ProfilePic"
  | "ServiceImage"
  | "ProductImage"
  | "PackageImage"
  | "DiscountImage"
  | "VoucherImage"
  | "NoteImage"
  | "ExpenseReceipt"
  | "SmartFormTemplate"
  | "Miniprogram"
  | "OnlinePaymentInstructionImage";

export interface AssetUpload {
  userId?: string;
  customerId?: string;
  /** The file's media type. */
  fileType: string;
  filePurpose: AssetPurpose;
  fileExtension: string;
}

export interface AssetPlace {
  /** Takes the file in one PUT, without a bearer header. */
  presignedUrl?: string;
  assetId?: string;
  publicUrl?: string;
  visibility?: "public" | "private";
  thumbnailUrl?: string;
}

export interface AssetConfirmation {
  sizeBytes: number;
  linkedEntityId?: string;
  linkedEntityType?: string;
}

export interface AssetListRequest {
  pagination?: { pageSize?: number; lastEvaluatedKey?: ListKey };
  purpose?: string;
  customerId?: string;
}

export interface AssetListAnswer {
  assets: MediaAsset[];
  /** Where the next page begins, as a JSON text; null on the last page. */
  lastKey: string | null;
}

/** By the id of the file. */
export type SignedAddresses = Record<string, { url: string }>;

/** Calls of the business service around the files that a business keeps. */
export interface AssetCalls {
  "/business/{businessId}/assets": { post: { body: AssetUpload; answer: AssetPlace } };
  "/business/{businessId}/assets/{assetId}/confirm": { post: { body: AssetConfirmation } };
  "/business/{businessId}/storage": { get: { answer: StorageUsage } };
  "/business/{businessId}/assets/list": { post: { body: AssetListRequest; answer: AssetListAnswer } };
  "/business/{businessId}/assets/{assetId}": { delete: object };
  /** For devices that cannot load private files with a cookie. */
  "/business/{businessId}/assets/batch-signed-urls": {
    post: { body: { assetIds: string[] }; answer: { urls: SignedAddresses } };
  };
  /** Lets the browser load private files; expires in Unix seconds. */
  "/business/{businessId}/assets/session-cookie": {
    post: { answer: { enabled?: boolean; expiresAt?: number } };
  };
}
