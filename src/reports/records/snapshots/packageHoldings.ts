// What customers still have of the packages that they bought.
import type {
  PackageHolding,
  PackageQuickStats,
  PackageReportEntry,
  PackageSnapshotDocument,
} from "../../../../contracts/records/Snapshot.ts";
import { numberOr } from "../../../core/values/numbers.ts";

type Documents = readonly PackageSnapshotDocument[];

export const listPackages = (documents: Documents): PackageReportEntry[] =>
  documents.flatMap(({ packages }) => packages ?? []);

/** Every purchase of the package, in the order of the snapshot. */
export const listHoldings = (documents: Documents, packageId: string | undefined): PackageHolding[] =>
  entriesOf(documents, packageId).flatMap(({ items }) => items ?? []);

export const findPackageName = (documents: Documents, packageId: string | undefined): string =>
  entriesOf(documents, packageId).find(({ packageName }) => packageName)?.packageName ?? "";

const entriesOf = (documents: Documents, packageId: string | undefined) =>
  listPackages(documents).filter((entry) => entry.packageId === packageId);

export const sumHoldingItemCounts = ({ items = [] }: PackageHolding): number =>
  items.reduce((sum, { count }) => sum + numberOr(count), 0);

export const sumHoldingItemValue = ({ items = [] }: PackageHolding): number =>
  items.reduce((sum, { count, unit_p_amount }) => sum + numberOr(count) * numberOr(unit_p_amount), 0);

export function addUpHoldings(holdings: readonly PackageHolding[]): Required<PackageQuickStats> {
  const sum = (read: (holding: PackageHolding) => number) =>
    holdings.reduce((total, holding) => total + read(holding), 0);
  const value = sum(sumHoldingItemValue);
  return {
    totalPackageCount: holdings.length,
    totalCreditsCount: sum(sumHoldingItemCounts),
    totalValue: value,
    totalUnredeemedValue: value,
  };
}
