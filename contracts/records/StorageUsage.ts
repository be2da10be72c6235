interface StoredFiles {
  count: number;
  sizeBytes: number;
}

/** How much room the files of a business take up. */
export interface StorageUsage {
  /** `usagePercent` may lie above 100. */
  quota: { usagePercent: number; maxBytes: number };
  total: { sizeBytes: number };
  byCategory: Record<"images" | "documents" | "videos", StoredFiles>;
}
