// What customers still have of the packages that they bought.
import type {
  PackageHolding,
  PackageQuickStats,
  PackageReportEntry,
  PackageSnapshotDocument,
} from "../../../../contracts/records/Snapshot.ts";
import { numberOr, roundTo2, sumOf } from "../../../core/values/numbers.ts";

/**
 * A snapshot may come as several documents, so the functions below take the list of them.
 */
type Documents = readonly PackageSnapshotDocument[];

/**
 * Documents without packages add nothing. Entries of one package in several documents stay apart
 * here.
 */
export const listPackages = (documents: Documents): PackageReportEntry[] =>
  documents.flatMap(({ packages }) => packages ?? []);

/** Every purchase of the package, in the order of the snapshot. */
export const listHoldings = (documents: Documents, packageId: string | undefined): PackageHolding[] =>
  entriesOf(documents, packageId).flatMap(({ items }) => items ?? []);

/**
 * Passes over entries with a missing or empty name, so that a later entry can still supply it.
 */
export const findPackageName = (documents: Documents, packageId: string | undefined): string =>
  entriesOf(documents, packageId).find(({ packageName }) => packageName)?.packageName ?? "";

/**
 * An undefined packageId does not mean all packages: it matches just the entries that have no
 * packageId themselves.
 */
const entriesOf = (documents: Documents, packageId: string | undefined) =>
  listPackages(documents).filter((entry) => entry.packageId === packageId);

export const sumHoldingItemCounts = ({ items }: PackageHolding): number =>
  sumOf(items, ({ count }) => numberOr(count));

/**
 * Rounds once, after adding: 2 at 12.50 and 1 at 5 give 30.
 */
export const sumHoldingItemValue = ({ items }: PackageHolding): number =>
  roundTo2(sumOf(items, ({ count, unit_p_amount }) => numberOr(count) * numberOr(unit_p_amount)));

export function addUpHoldings(holdings: readonly PackageHolding[]): Required<PackageQuickStats> {
  // Sums of rounded amounts can gain binary fractions again, as 0.1 + 0.2 does, hence the second
  // rounding.
  const value = roundTo2(sumOf(holdings, sumHoldingItemValue));
  return {
    totalPackageCount: holdings.length,
    totalCreditsCount: sumOf(holdings, sumHoldingItemCounts),
    totalValue: value,
    totalUnredeemedValue: value,
  };
}
