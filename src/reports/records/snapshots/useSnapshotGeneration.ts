/*
 * Has a customer snapshot made and puts it into the query cache, so that lists and figures show it
 * without another request. The list known beforehand serves to recognise the new snapshot if it
 * has to be looked up instead of taken from the answer. The figures are stored under their own key
 * first, then the snapshot without them goes to the head of the list.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import type { CustomerFinancialSnapshotData, Snapshot } from "../../../../contracts/records/Snapshot.ts";
import { MANUAL_SNAPSHOT, SNAPSHOT_PURPOSE } from "../../../../contracts/snapshots.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { settleWrite } from "../../../core/services/lostAnswers.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import {
  callGenerateCustomerFinancialSnapshot,
  callGetSnapshot,
  callListSnapshots,
} from "./snapshotCalls.ts";

const { financialSnapshots, financialSnapshotSingle } = QUERY_KEYS.customers;

/** Has a snapshot of the customers' money taken now. It stands in the cache like any other then, with its figures. */
export function useSnapshotGeneration() {
  const queryClient = useQueryClient();
  const businessId = useAppContext().business?.businessId ?? "";
  // A count, not a flag: when one of two overlapping runs ends, 2 becomes 1 and the other still
  // shows as running.
  const [running, setRunning] = useState(0);

  /** Rejects when there is none. */
  async function generateSnapshot(): Promise<Snapshot> {
    setRunning((count) => count + 1);
    try {
      // Must be read before the write. A list read later could already hold the new snapshot,
      // which would then pass for a known one.
      const listed = queryClient.getQueryData<Snapshot[]>(financialSnapshots(businessId));
      const { s3Data, ...snapshot } = await settleWrite(
        () => callGenerateCustomerFinancialSnapshot({ businessId }),
        () => findNewSnapshot(businessId, listed),
      );
      const { snapshotId } = snapshot;
      // null stands for a snapshot without figures, because setQueryData ignores undefined.
      queryClient.setQueryData(financialSnapshotSingle(businessId, snapshotId), s3Data ?? null);
      const queryKey = financialSnapshots(businessId);
      // A reading that is under way may not know the new one.
      await queryClient.cancelQueries({ queryKey });
      const others = queryClient.getQueryData<Snapshot[]>(queryKey);
      // The filter keeps the snapshot from standing twice if a reading had already brought it in.
      queryClient.setQueryData<Snapshot[]>(queryKey, [
        snapshot,
        ...(others ?? []).filter((listed) => listed.snapshotId !== snapshotId),
      ]);
      // With no list cached before, the entry now holds this one snapshot alone, so it is marked
      // stale to be read in full.
      if (!others) void queryClient.invalidateQueries({ queryKey });
      return snapshot;
    } finally {
      setRunning((count) => count - 1);
    }
  }

  return { generateSnapshot, isGeneratingSnapshot: running > 0 };
}

/** The one on request that was not listed before. */
async function findNewSnapshot(businessId: string, listed: readonly Snapshot[] | undefined) {
  // Without an earlier list, an old snapshot made on request could not be told from the new one.
  if (!listed) return undefined;
  const known = new Set(listed.map(({ snapshotId }) => snapshotId));
  const snapshots = await callListSnapshots({ businessId, purposeId: SNAPSHOT_PURPOSE.CUSTOMERS });
  const found = snapshots.find(
    ({ snapshotId, requestType }) => requestType === MANUAL_SNAPSHOT && !known.has(snapshotId),
  );
  if (!found) return undefined;
  const { snapshotId } = found;
  return {
    ...found,
    s3Data: await callGetSnapshot<CustomerFinancialSnapshotData>({ businessId, snapshotId }),
  };
}
