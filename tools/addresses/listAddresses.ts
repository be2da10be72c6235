// Every address that opens something, with records of a business in its places.
import type { Customer } from "../../contracts/records/Customer.ts";
import { HELP_COLLECTIONS } from "../../platform/help/HELP_COLLECTIONS.ts";
import { HELP_LANGUAGES, HELP_SLUGS } from "../../platform/help/readArticles.ts";
import type { RecordStore } from "../../platform/RecordStore.ts";
import { shelfOf } from "../../platform/shelfOf.ts";
import { ROUTES } from "../../src/core/addresses/ROUTES.ts";
import { MIGRATION_SOURCES } from "../../src/tools/records/imports/MIGRATION_SOURCES.ts";

/**
 * A route without places gives one of these, with path and route alike. A route with places gives
 * up to two: one filled from records that exist, and one whose last id leads nowhere.
 */
export interface Address {
  /** As the router knows it: "/team/details/:id". */
  route: string;
  /** "/team/details/hafiz" */
  path: string;
  /** Leads to a record that does not exist. */
  isUnknown: boolean;
}

/** Menus and rights know these, but they open no page. */
const WITHOUT_PAGE: readonly string[] = [
  ROUTES.MARKETING_OVERVIEW,
  ROUTES.ATTENDANCE,
  ROUTES.REPORTS_APPOINTMENTS_PAGE_VIEWS,
  ROUTES.REPORTS_CUSTOMERS,
  ROUTES.CHECKOUT_EDIT_MENU,
  ROUTES.CHECKOUT_PREVIEW,
  ROUTES.CHECKOUT_SETTINGS,
  ROUTES.CHECKOUT_RECEIPT,
  ROUTES.SETTINGS_BUSINESS_EINVOICE,
];
/**
 * Tested against the keys of ROUTES, while WITHOUT_PAGE is compared with the addresses themselves.
 */
const MENU_ONLY = /^(ORG|BRANCH)_SETTINGS/;

/** Reached by links from outside, so no menu or right knows them. */
const FROM_OUTSIDE = [
  "/",
  "/helps/result",
  "/helps/:type",
  "/helps/:type/:id",
  "/integrations/google/opt-out",
  "/account/delete-request",
];

/**
 * The order counts: listAddresses keeps it, and its test compares the opened routes with this list
 * one by one.
 */
export const ROUTED: readonly string[] = [
  ...Object.entries(ROUTES).flatMap(([name, route]) =>
    MENU_ONLY.test(name) || WITHOUT_PAGE.includes(route) ? [] : [route],
  ),
  ...FROM_OUTSIDE,
];

const UNKNOWN = "unknown-record";

/** Leaves out the addresses of records that the business has none of. */
export function listAddresses(store: RecordStore, businessId: string): Address[] {
  return ROUTED.flatMap((route) => {
    // A place is known by everything before it too, since ":id" means something else in each area.
    // "/helps/articles/:slug/:locale" gives "/helps/articles/:slug" and
    // "/helps/articles/:slug/:locale", and both need an entry in EXAMPLES.
    const places = [...route.matchAll(/:\w+/g)].map(({ index, 0: place }) =>
      route.slice(0, index + place.length),
    );
    if (places.length === 0) return [{ route, path: route, isUnknown: false }];
    // In the order of the places in the route. An undefined one means that the business has no
    // such record.
    const ids = places.map((place) => findExample(place, store, businessId));
    const fill = (values: readonly (string | undefined)[]) => {
      // A copy, because shift() empties it while the places are filled from left to right, and ids
      // is needed again for the unknown address.
      const left = [...values];
      // An id may hold characters with a meaning in an address, so it is encoded: "|" becomes
      // "%7C". A value that is undefined turns into the unknown record.
      return route.replaceAll(/:\w+/g, () => encodeURIComponent(left.shift() ?? UNKNOWN));
    };
    // One missing id is enough to leave out the known address, as it would otherwise lead to an
    // unknown record while claiming not to.
    const known = ids.includes(undefined) ? [] : [{ route, path: fill(ids), isUnknown: false }];
    // Some ids begin with that of the business: "seri-melati|261227304".
    const unknown = ids.at(-1)?.replace(/[^|]*$/, UNKNOWN);
    // Just the last id is swapped, so the records before it still exist where the business has
    // them: a real customer with a credit that is not there. What stands before the last "|"
    // stays, which makes "seri-melati|261227304" into "seri-melati|unknown-record"; an id without
    // a bar is replaced whole. This address is listed even if the business has no record for the
    // place.
    return [...known, { route, path: fill([...ids.slice(0, -1), unknown]), isUnknown: true }];
  });
}

/**
 * Tells two gaps apart. A place without an entry in EXAMPLES throws, so a new route with a place
 * cannot be added without saying where its example comes from. An entry that finds nothing returns
 * undefined, and the route keeps its unknown address alone.
 */
function findExample(place: string, store: RecordStore, businessId: string): string | undefined {
  const find = EXAMPLES[place];
  if (find === undefined) throw new Error(`tools/addresses/listAddresses.ts has no example for ${place}`);
  return find(store, businessId);
}

type FindExample = (store: RecordStore, businessId: string) => string | undefined;

/**
 * Undefined for a business without branches. The branch settings use it directly, newest() narrows
 * its search with it, and the message templates build their key from it.
 */
const firstBranch: FindExample = (store, businessId) =>
  shelfOf(store, "branches").list(businessId, { limit: 1 })[0]?.branchId;

/** Of the branch that is open first, where the records belong to branches. */
const newest =
  (kind: string, id: string): FindExample =>
  (store, businessId) => {
    const shelf = store.shelf<Record<string, unknown>>(kind);
    const branchId = firstBranch(store, businessId);
    // Asks twice, and the first record found wins: the newest of the first branch, or else the
    // newest of the whole business. Without the second question, a kind of record that the first
    // branch has none of would have no example.
    const [record] = [{ branchId }, {}].flatMap((place) =>
      shelf.list(businessId, { ...place, newestFirst: true, limit: 1 }),
    );
    return record && String(record[id]);
  };

/**
 * The customer, credit and voucher addresses look up their ids separately, yet those ids have to
 * belong together in one path. They do because each search goes through the same list and stops at
 * the same customer: the first with both credits and vouchers. If nobody has both, these addresses
 * have no known example, and neither does the package report.
 */
const ofHolder =
  (read: (customer: Customer) => string | undefined): FindExample =>
  (store, businessId) => {
    const customers = shelfOf(store, "customers").list(businessId);
    const holder = customers.find(
      ({ credits = [], vouchers = [] }) => credits.length > 0 && vouchers.length > 0,
    );
    return holder && read(holder);
  };

/** By the address up to the end of the place. */
const EXAMPLES: Record<string, FindExample> = {
  "/marketing/campaign/details/:id": newest("campaigns", "campaignId"),
  "/reports/packages/details/:packageId": ofHolder(({ credits }) => credits?.[0]?.packageId),
  "/customers/details/:id": ofHolder(({ customerId }) => customerId),
  "/customers/details/:id/redeemable/credits/details/:creditId": ofHolder(
    ({ credits }) => credits?.[0]?.customerCreditId,
  ),
  "/customers/details/:id/redeemable/vouchers/details/:voucherId": ofHolder(
    ({ vouchers }) => vouchers?.[0]?.customerVoucherId,
  ),
  "/appointments/:id": newest("bookings", "bookingId"),
  "/settings/branch/details/:branchId": firstBranch,
  "/settings/bookings/:branchId": firstBranch,
  "/settings/communications/whatsapp/:branchId": firstBranch,
  "/settings/communications/messageTemplate/:branchId": firstBranch,
  "/settings/communications/messageTemplate/details/:templateId": (store, businessId) =>
    shelfOf(store, "manualTemplates").list(`${businessId}|${firstBranch(store, businessId)}`)[0]?.templateId,
  "/settings/quotations/:branchId": firstBranch,
  "/catalogues/products/details/:id": newest("products", "productId"),
  "/catalogues/services/details/:id": newest("services", "serviceId"),
  "/catalogues/packages/details/:id": newest("packages", "packageId"),
  "/catalogues/discounts/details/:id": newest("discounts", "discountId"),
  "/catalogues/commissionPattern/details/:id": newest("commissionPatterns", "patternId"),
  "/catalogues/rewardProgram/details/:id": newest("rewardPrograms", "programId"),
  "/catalogues/vouchers/details/:id": newest("vouchers", "voucherId"),
  "/team/details/:id": newest("members", "userId"),
  "/invoice/details/:id": (store, businessId) =>
    store.shelf<{ document: { documentUid: string } }>("einvoices").list(businessId, { limit: 1 })[0]
      ?.document.documentUid,
  "/helps/:type": () => "faq",
  "/helps/:type/:id": () => HELP_SLUGS[0],
  "/helps/collections/:collectionId": () => HELP_COLLECTIONS[0]?.collectionId,
  "/helps/articles/:slug": () => HELP_SLUGS[0],
  "/helps/articles/:slug/:locale": () => HELP_LANGUAGES[0],
  "/expenses/details/:id": newest("expenses", "expenseId"),
  "/expenses/category/:categoryId": newest("expenses", "categoryId"),
  "/expenses/templates/:templateId": newest("expenseTemplates", "templateId"),
  "/tools/upload/:competitor": () => MIGRATION_SOURCES[0]?.id,
  "/tools/upload/:competitor/:dataType": () => MIGRATION_SOURCES[0]?.supportedDataTypes[0],
  "/transactions/payments/details/:id": newest("payments", "paymentId"),
  "/transactions/quotations/details/:id": newest("quotations", "quotationId"),
};
