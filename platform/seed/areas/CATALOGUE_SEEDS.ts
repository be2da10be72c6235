/*
 * Gives the demo business its catalogue examples and the busy business 200 bundles. The bundles
 * take their rows from services that are already on the shelf, so those have to be seeded first;
 * without them each bundle would be stored with no items.
 */
import type { CataloguePackage, PackageItem } from "../../../contracts/records/CataloguePackage.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { shelfOf } from "../../shelfOf.ts";
import { seedCatalogueExamples } from "../demo/seedCatalogueExamples.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const CATALOGUE_SEEDS: AreaSeeds = {
  demo: { catalogueExamples: seedCatalogueExamples },
  busy: { packages: seedBusyPackages },
};

const BUSY_PACKAGES = 200;
const MOST_ROWS = 20;

/** The first one has the most rows. */
function seedBusyPackages(store: RecordStore): void {
  const businessId = "busy";
  // Read once and shared by all bundles, which only take slices of it. A service without a price
  // becomes a row with an amount of 0.
  const rows = shelfOf(store, "services")
    .list(businessId, { limit: MOST_ROWS })
    .map(
      ({ serviceId, name, price }): PackageItem => ({
        type: "Service",
        id: serviceId,
        name,
        count: 2,
        unit_p_amount: price?.amount ?? 0,
      }),
    );
  // The price runs from 101 to 300 and does not follow from the rows.
  for (let at = 1; at <= BUSY_PACKAGES; at += 1) {
    // Package 1 takes up to 20 rows and the others one to three: package 2 gets 1 + 2 = 3, package
    // 3 gets 1 + 0 = 1 and package 4 gets 1 + 1 = 2.
    const bundle: CataloguePackage = {
      businessId,
      packageId: `package-${at}`,
      status: "active",
      type: "bundle",
      name: `Package ${at}`,
      reference: `K${at}`,
      validityDuration: "P1Y",
      priceStrategy: "fixed",
      price_amount: 100 + at,
      items: rows.slice(0, at === 1 ? MOST_ROWS : 1 + (at % 3)),
    };
    shelfOf(store, "packages").put(businessId, bundle.packageId, bundle, at);
  }
}
