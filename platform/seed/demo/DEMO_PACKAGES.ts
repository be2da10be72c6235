/*
 * Turns short rows into the package records of the demo business: bundles of counted services, and
 * credits worth more than they cost. Both builders spread the common fields from one helper and
 * then add what sets their kind apart. Bundles take names and unit prices from the service list by
 * id, so that list has to be complete before this module runs, which the import sees to.
 */
import { CATALOGUE_TYPE, PRICE_STRATEGY } from "../../../contracts/catalogue.ts";
import type { CataloguePackage, PackageItem } from "../../../contracts/records/CataloguePackage.ts";
import { CURRENCY, DEMO_BUSINESS_ID } from "./DEMO_BUSINESS.ts";
import { DEMO_SERVICES } from "./DEMO_SERVICES.ts";

/**
 * Prices are for the whole package: ten hair spas at 118 come to 1180, and 944 is eight of them.
 * The builders may stand below because function declarations are hoisted; as const arrows they
 * would throw here.
 */
export const DEMO_PACKAGES: CataloguePackage[] = [
  bundle("hair-spa-10", "10 hair spas for the price of 8", 944, "P1Y", { "hair-8": 10 }),
  bundle("facial-5", "5 hydrating facials", 799, "P6M", { "face-3": 5 }),
  bundle("frequent-flyer", "Frequent flyer", 590, "P1Y", { "body-3": 5, "body-10": 5 }),
  bundle("bride", "Bride's month", 1288, "P3M", { "face-4": 3, "nails-2": 1, "hair-7": 2 }),
  bundle("hands-feet", "Hands & feet", 99, "P1M", { "nails-1": 1, "nails-3": 1 }),
  credit("credit-500", "RM 500 credit, pay RM 450", 450, 500),
  credit("credit-1000", "RM 1,000 credit, pay RM 850", 850, 1000),
];

function bundle(
  packageId: string,
  name: string,
  price: number,
  validityDuration: string,
  counts: Record<string, number>,
): CataloguePackage {
  // A mistyped id stops the module from loading instead of leaving a nameless item. Services
  // priced by variant or by words have no single price, so unit_p_amount is undefined for them.
  const items = Object.entries(counts).map(([id, count]): PackageItem => {
    const service = DEMO_SERVICES.find(({ serviceId }) => serviceId === id);
    if (service === undefined) throw new Error(`No service ${id}`);
    return {
      type: CATALOGUE_TYPE.SERVICE,
      id,
      name: service.name,
      count,
      unit_p_amount: service.price?.amount,
      unit_p_curr: CURRENCY,
    };
  });
  return { ...describePackage(packageId, name, price), type: "bundle", validityDuration, items };
}

/**
 * The price is what the customer pays and the value is what the top-up item holds: 450 buys 500.
 */
function credit(packageId: string, name: string, price: number, value: number): CataloguePackage {
  const topUp: PackageItem = {
    type: CATALOGUE_TYPE.TOPUP,
    id: "",
    count: 1,
    unit_p_amount: value,
    unit_p_curr: CURRENCY,
  };
  return {
    ...describePackage(packageId, name, price),
    type: "credit",
    validityDuration: "P1Y",
    trackCreditExpiry: true,
    items: [topUp],
  };
}

function describePackage(packageId: string, name: string, price: number): CataloguePackage {
  return {
    packageId,
    businessId: DEMO_BUSINESS_ID,
    status: "active",
    name,
    reference: packageId.toUpperCase(),
    description: name,
    tags: [],
    tagsFull: [],
    hasExpiryDate: true,
    colorCode: "#C3CDE6",
    priceStrategy: PRICE_STRATEGY.fixed,
    price_amount: price,
    price_currency: CURRENCY,
  };
}
