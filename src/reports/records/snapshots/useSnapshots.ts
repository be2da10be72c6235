/*
 * Reads the snapshots of one purpose and the figures of the chosen one, as two queries. SOURCES
 * gives the cache keys and the calls for each purpose, so the hook itself does not branch on it.
 * The list needs a business and the right to see branch figures; the figures need a chosen
 * snapshotId as well. The two run independently, so figures can arrive before the list does.
 */
import { useQuery } from "@tanstack/react-query";
import type {
  CustomerFinancialSnapshotData,
  PackageSnapshotDocument,
  ProductStockSnapshotData,
  Snapshot,
} from "../../../../contracts/records/Snapshot.ts";
import { SNAPSHOT_PURPOSE } from "../../../../contracts/snapshots.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { seesBranchFigures } from "../../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { callGetSnapshot, callListSnapshots, callListSnapshotsByPurpose } from "./snapshotCalls.ts";

/**
 * One shared array, so that the result keeps its identity between renders while there is no list.
 */
const NO_SNAPSHOTS: Snapshot[] = [];

/** What each purpose is kept under, and how it is read. */
const SOURCES = {
  [SNAPSHOT_PURPOSE.CUSTOMERS]: {
    listKey: QUERY_KEYS.customers.financialSnapshots,
    dataKey: QUERY_KEYS.customers.financialSnapshotSingle,
    list: listUntilNow,
    read: callGetSnapshot<CustomerFinancialSnapshotData>,
  },
  [SNAPSHOT_PURPOSE.PRODUCT_STOCK]: {
    listKey: QUERY_KEYS.products.stockSnapshots,
    dataKey: QUERY_KEYS.products.stockSnapshotSingle,
    list: listUntilNow,
    read: callGetSnapshot<ProductStockSnapshotData>,
  },
  [SNAPSHOT_PURPOSE.CUSTOMER_PACKAGES]: {
    listKey: QUERY_KEYS.reports.packageSnapshotsMetadata,
    dataKey: QUERY_KEYS.reports.packageSnapshotData,
    list: callListSnapshotsByPurpose,
    // The figures come as one document or as several. Wrapping and flattening makes a list of
    // both: a becomes [a], and [a, b] stays [a, b]. An undefined answer passes through.
    async read(snapshot: { businessId: string; snapshotId: string }) {
      const documents = await callGetSnapshot<PackageSnapshotDocument | PackageSnapshotDocument[]>(snapshot);
      return documents && [documents].flat();
    },
  },
} as const;

/**
 * The end is taken at the time of the call, so a later refetch also covers snapshots made in
 * between.
 */
function listUntilNow(request: { businessId: string; purposeId: SNAPSHOT_PURPOSE }) {
  return callListSnapshots({ ...request, fromDateTime: 0, toDateTime: nowInSeconds() });
}

/**
 * Derived from what read resolves to, so a purpose added to SOURCES gets its type from there.
 */
type Dataset<Purpose extends SNAPSHOT_PURPOSE> = NonNullable<
  Awaited<ReturnType<(typeof SOURCES)[Purpose]["read"]>>
>;

/** A snapshot may hold 20,000 rows: too many to compare with an earlier answer, and for the device's storage. */
const LARGE = { structuralSharing: false, meta: { cache: false } };

/** The snapshots of a purpose and the figures of the chosen one; null while there are none. */
export function useSnapshots<Purpose extends SNAPSHOT_PURPOSE>(
  purposeId: Purpose,
  snapshotId: string | null,
) {
  const businessId = useAppContext().business?.businessId ?? "";
  const canView = useAppStore(seesBranchFigures);
  const { listKey, dataKey, list, read } = SOURCES[purposeId];
  const listing = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    ...LARGE,
    queryKey: listKey(businessId),
    queryFn: () => list({ businessId, purposeId }),
    enabled: businessId !== "" && canView,
  });
  // Has its own key for each snapshotId, so going back to an earlier choice can be served from the
  // cache.
  const reading = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    ...LARGE,
    queryKey: dataKey(businessId, snapshotId),
    // A query function may not resolve to undefined, hence the null. The empty id only satisfies
    // the type: enabled keeps the query from starting by itself without a choice.
    queryFn: async () =>
      ((await read({ businessId, snapshotId: snapshotId ?? "" })) ?? null) as Dataset<Purpose> | null,
    enabled: businessId !== "" && canView && snapshotId !== null,
    // It never changes.
    staleTime: Number.POSITIVE_INFINITY,
  });
  // selected is undefined while the list loads, and also when the list lacks the chosen id.
  return {
    snapshots: listing.data ?? NO_SNAPSHOTS,
    selected: listing.data?.find((snapshot) => snapshot.snapshotId === snapshotId),
    listing,
    data: reading.data ?? null,
    reading,
  };
}
