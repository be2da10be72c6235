/*
 * Types the calls that list a business's snapshots, read one with its data, or generate a
 * customer-financial one.
 */
import type { ListAnswer, ListRequest } from "../lists.ts";
import type { CustomerFinancialSnapshotData, Snapshot, SnapshotWithData } from "../records/Snapshot.ts";
import type { SNAPSHOT_PURPOSE } from "../snapshots.ts";

/**
 * Filters of the general list are optional here; the business stands in the path instead.
 */
export interface SnapshotListRequest extends Partial<Omit<ListRequest, "businessId" | "branchId">> {
  /**
   * Required, unlike the inherited fields.
   */
  purposeId: SNAPSHOT_PURPOSE;
}

export interface SnapshotCalls {
  "/business/{businessId}/snapshots": { post: { body: SnapshotListRequest; answer: ListAnswer<Snapshot> } };
  "/business/{businessId}/snapshots/{snapshotId}": { get: { answer: SnapshotWithData } };
  "/business/{businessId}/snapshots/generate/customer-financial": {
    post: { body: { note?: string }; answer: SnapshotWithData<CustomerFinancialSnapshotData> };
  };
}
