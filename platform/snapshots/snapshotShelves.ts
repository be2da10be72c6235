import { randomUUID } from "node:crypto";
import type { Snapshot, SnapshotDataset, SnapshotWithData } from "../../contracts/records/Snapshot.ts";
import type { RecordStore } from "../RecordStore.ts";

export const snapshotsOf = (store: RecordStore) => store.shelf<Snapshot>("snapshots");

/** Apart from their records: one may hold 20,000 rows, and lists need none of them. */
export const datasetsOf = (store: RecordStore) => store.shelf<{ s3Data: SnapshotDataset }>("snapshotData");

type NewSnapshot<Data> = Required<Pick<Snapshot, "businessId" | "snapshotPurposeId" | "requestType">> &
  Pick<Snapshot, "createdAt" | "createdBy" | "note"> & { snapshotId?: string; s3Data: Data };

/** `at` is its place in the list, in Unix seconds. */
export function keepSnapshot<Data extends SnapshotDataset>(
  store: RecordStore,
  { s3Data, ...known }: NewSnapshot<Data>,
  at: number,
): SnapshotWithData<Data> {
  const { businessId, snapshotPurposeId, snapshotId = randomUUID() } = known;
  const snapshot: Snapshot = {
    ...known,
    snapshotId,
    businessPurposeId: `${businessId}|${snapshotPurposeId}`,
    s3Url: `s3://snapshots/${businessId}/${snapshotId}.json`,
  };
  snapshotsOf(store).put(businessId, snapshotId, snapshot, at);
  datasetsOf(store).put(businessId, snapshotId, { s3Data }, at);
  return { ...snapshot, s3Data };
}
