/*
 * Turns the packages that customers hold into a report by package. Customers are flattened into
 * one entry per held bundle, the entries are grouped by package id, and the totals are added up
 * from the groups.
 */
import type {
  PackageHolding,
  PackageReportEntry,
  PackageSnapshotDocument,
} from "../../contracts/records/Snapshot.ts";
import { toCents } from "../money.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { listHeldPackages } from "./listHeldPackages.ts";
import { sumItems } from "./sumItems.ts";

/** Who still has how much of which package; `at` in Unix seconds. */
export function describeHeldPackages(
  store: RecordStore,
  businessId: string,
  at: number,
): PackageSnapshotDocument {
  const clock = { now: at, timeZone: timeZoneOf(store, businessId) };
  const held = shelfOf(store, "customers")
    .list(businessId, { byName: true })
    .flatMap((customer) =>
      listHeldPackages(customer, clock).bundles.map(({ packageId, packageName, ...bundle }) => {
        const { customerId, customerName, customerEmail, customerPhoneNo } = customer;
        // A holding takes only the count and unit amount of its items. An expiry of 0 is left out,
        // so it does not read as a date.
        const holding: PackageHolding = {
          customerId,
          customerName,
          customerEmail,
          customerPhoneNo: customerPhoneNo ?? undefined,
          purchasedAt: bundle.purchasedAt,
          expiredAt: bundle.expiredAt || undefined,
          items: bundle.items.map(({ count, unit_p_amount }) => ({ count, unit_p_amount })),
        };
        return { packageId, packageName, holding };
      }),
    )
    // Loose items belong to no package.
    .filter(({ packageId }) => packageId);
  // Groups keep the order in which their ids first appear, so the packages follow the customers'
  // names.
  const packages = [...Map.groupBy(held, ({ packageId }) => packageId)].map(
    ([packageId, holdings]): PackageReportEntry => {
      const items = holdings.map(({ holding }) => holding);
      const { count, value } = sumItems(items.flatMap((holding) => holding.items ?? []));
      // Only items still left reach this point, so the whole value and the unredeemed value are
      // the same number.
      const stats = { totalCreditsCount: count, totalValue: value, totalUnredeemedValue: value };
      return { packageId, packageName: holdings[0]?.packageName, stats, items };
    },
  );
  const sum = (name: "totalCreditsCount" | "totalValue") =>
    toCents(packages.reduce((total, { stats }) => total + (stats?.[name] ?? 0), 0));
  // Counts holdings, not kinds: two customers with one package and a third with another make 3,
  // though two packages are listed.
  return {
    totalStats: {
      totalPackageCount: held.length,
      totalCreditsCount: sum("totalCreditsCount"),
      totalValue: sum("totalValue"),
      totalUnredeemedValue: sum("totalValue"),
    },
    packages,
  };
}
