import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import type { Snapshot } from "../../../../contracts/records/Snapshot.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { callGenerateCustomerFinancialSnapshot } from "./snapshotCalls.ts";

const { financialSnapshots, financialSnapshotSingle } = QUERY_KEYS.customers;

/** Has a snapshot of the customers' money taken now. It stands in the cache like any other then, with its figures. */
export function useSnapshotGeneration() {
  const queryClient = useQueryClient();
  const businessId = useAppContext().business?.businessId ?? "";
  const [running, setRunning] = useState(0);

  /** Rejects when there is none. */
  async function generateSnapshot(): Promise<Snapshot> {
    setRunning((count) => count + 1);
    try {
      const { s3Data, ...snapshot } = await callGenerateCustomerFinancialSnapshot({ businessId });
      const { snapshotId } = snapshot;
      queryClient.setQueryData(financialSnapshotSingle(businessId, snapshotId), s3Data ?? null);
      // A reading that is under way may not know the new one.
      await queryClient.cancelQueries({ queryKey: financialSnapshots(businessId) });
      queryClient.setQueryData<Snapshot[]>(financialSnapshots(businessId), (snapshots = []) => [
        snapshot,
        ...snapshots.filter((listed) => listed.snapshotId !== snapshotId),
      ]);
      return snapshot;
    } finally {
      setRunning((count) => count - 1);
    }
  }

  return { generateSnapshot, isGeneratingSnapshot: running > 0 };
}
