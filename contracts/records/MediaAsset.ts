/** A stored file as the lists show it. */
export interface MediaAsset {
  assetId: string;
  /** The file's key in its store, or a whole address. */
  s3Key?: string;
  /** Of a smaller picture. */
  thumbnailS3Key?: string;
  bucket?: string;
  visibility?: "public" | "private";
  purpose?: string;
  sizeBytes?: number;
  mimeType?: string;
  uploadedAt?: number;
  customerId?: string;
}
