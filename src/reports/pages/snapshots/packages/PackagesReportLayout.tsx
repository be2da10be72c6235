/*
 * Reads the snapshots of the customers' packages and shares the chosen one with whichever page
 * stands in the outlet. The chosen id goes round in a circle: the store gives it to useSnapshots,
 * the context carries it down with what was read, and a page's choice goes back into the store.
 */
import { useEffect, useState } from "react";
import { Outlet } from "react-router";
import { useStore } from "zustand";
import type { PackageSnapshotDocument } from "../../../../../contracts/records/Snapshot.ts";
import { SNAPSHOT_PURPOSE } from "../../../../../contracts/snapshots.ts";
import { sortByNewest } from "../../../records/snapshots/snapshotTime.ts";
import { useSnapshots } from "../../../records/snapshots/useSnapshots.ts";
import { describeReading } from "../SnapshotReading.ts";
import { createPackagesReportStore } from "./createPackagesReportStore.ts";
import type { PackagesReportContext } from "./packagesReportContext.ts";

/**
 * One array for every render: a new one each time would make the pages' memos over data run again
 * for nothing.
 */
const NO_DOCUMENTS: PackageSnapshotDocument[] = [];

/** Around the summary of all packages and the page of each: they show the same snapshot. */
export function PackagesReportLayout() {
  // React calls the function on the first render alone, so one store lasts as long as the layout.
  const [store] = useState(createPackagesReportStore);
  const { selectedSnapshotId, onSelectedSnapshotIdChange } = useStore(store);
  const { snapshots, selected, data, ...queries } = useSnapshots(
    SNAPSHOT_PURPOSE.CUSTOMER_PACKAGES,
    selectedSnapshotId,
  );
  const newest = sortByNewest(snapshots)[0]?.snapshotId;
  // Fills in only a missing choice. A remembered id stays, even if the list no longer has it, and
  // with an empty list nothing is chosen.
  useEffect(() => {
    if (selectedSnapshotId === null && newest) onSelectedSnapshotIdChange(newest);
  }, [selectedSnapshotId, newest, onSelectedSnapshotIdChange]);
  const context: PackagesReportContext = {
    metadataList: snapshots,
    selected,
    selectedSnapshotId,
    onSelectedSnapshotIdChange,
    reading: describeReading({ data, ...queries }),
    data: data ?? NO_DOCUMENTS,
  };
  return <Outlet context={context} />;
}
