/*
 * Describes what the layout puts into its outlet and gives the pages a typed way to take it out.
 */
import { useOutletContext } from "react-router";
import type { PackageSnapshotDocument, Snapshot } from "../../../../../contracts/records/Snapshot.ts";
import type { SnapshotReading } from "../SnapshotReading.ts";

/** What the pages of the packages share. */
export interface PackagesReportContext {
  metadataList: readonly Snapshot[];
  selected: Snapshot | undefined;
  /**
   * Null until a snapshot is chosen.
   */
  selectedSnapshotId: string | null;
  onSelectedSnapshotIdChange: (snapshotId: string) => void;
  reading: SnapshotReading;
  data: readonly PackageSnapshotDocument[];
}

/**
 * The type is only asserted, not checked, so a page that calls this must be a route beneath
 * PackagesReportLayout.
 */
export const usePackagesReportContext = () => useOutletContext<PackagesReportContext>();
