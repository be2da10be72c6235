/*
 * Describes each kind of record that can be imported: its texts, what should come before it, where
 * the result can be seen, and how the cached lists are refreshed afterwards. The table is plain
 * data apart from `refresh`, which is given the query client when it is called. Kinds that change
 * the same records share their keys, as customers, balances and credits do.
 */
import type { QueryClient, QueryKey } from "@tanstack/react-query";
import { refreshBookings } from "../../../appointments/records/bookingCache.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { dataSetOf } from "../../../core/cache/dataSetOf.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";

/**
 * The table below is checked against this shape by `satisfies`, while `as const` keeps its literal
 * values. `prerequisites` hold ids from the same table, but their type is plain text, so a
 * misspelt one is not noticed by the compiler.
 */
export interface MigrationDataType {
  /** Sent as `dataType`. */
  id: string;
  /**
   * A key for the translation, not the text itself. `ImportUploadPage` passes it to `t`.
   */
  nameKey: string;
  descriptionKey: string;
  icon: string;
  /** What is better imported before. */
  prerequisites: readonly string[];
  /** Where the imported records stand, and what that page is called. */
  page?: { href: ROUTES; i18nLabel: string };
  /** What is left to do there, for files cannot hold it. */
  i18nRemainder?: string;
  /** Has the lists that show them read again. */
  refresh(queryClient: QueryClient): void;
}

/**
 * Takes the keys now and returns the function that is run with a client later. A key also matches
 * the longer ones that begin with it, so one key can cover a list under all its filters.
 */
const refreshLists =
  (...lists: QueryKey[]) =>
  (queryClient: QueryClient): void => {
    // Lists on screen are read again at once, others when they are next used. `void` means that
    // nobody waits for it: `refresh` returns before the new records have arrived.
    for (const queryKey of lists) void queryClient.invalidateQueries({ queryKey });
  };

const { customers, services, products, discounts, packages, redeemables } = QUERY_KEYS;
/**
 * Customers are cached under three kinds of keys, and an import can make any of them out of date.
 * Each key goes through `dataSetOf` before it is used for refreshing.
 */
const CUSTOMERS: QueryKey[] = [customers.all, customers.byId("", ""), customers.details("", "")].map(
  dataSetOf,
);

/** The kinds of records that can be brought over. */
export const MIGRATION_DATA_TYPES = {
  customers: {
    id: "customers",
    nameKey: "Customers",
    descriptionKey: "CustomersImportDesc",
    icon: "👥",
    prerequisites: [],
    page: { href: ROUTES.CUSTOMERS_LIST, i18nLabel: "Customers" },
    refresh: refreshLists(...CUSTOMERS),
  },
  services: {
    id: "services",
    nameKey: "Services",
    descriptionKey: "ServicesImportDesc",
    icon: "✂️",
    prerequisites: [],
    page: { href: ROUTES.CATALOGUES_SERVICES, i18nLabel: "Services" },
    refresh: refreshLists(services.all),
  },
  products: {
    id: "products",
    nameKey: "Products",
    descriptionKey: "ProductsImportDesc",
    icon: "📦",
    prerequisites: [],
    page: { href: ROUTES.CATALOGUES_PRODUCTS, i18nLabel: "Products" },
    refresh: refreshLists(products.all),
  },
  discounts: {
    id: "discounts",
    nameKey: "Discounts",
    descriptionKey: "DiscountsImportDesc",
    icon: "💰",
    prerequisites: [],
    page: { href: ROUTES.CATALOGUES_DISCOUNTS, i18nLabel: "Discounts" },
    refresh: refreshLists(discounts.all),
  },
  appointments: {
    id: "appointments",
    nameKey: "Appointments",
    descriptionKey: "AppointmentsImportDesc",
    icon: "📅",
    prerequisites: [],
    // Bookings are refreshed by the helper of the appointments, not by keys listed here. This kind
    // also has no `page`, so whoever reads the table has to cope without one.
    refresh: (queryClient) => refreshBookings(queryClient),
  },
  packages: {
    id: "packages",
    nameKey: "Packages",
    descriptionKey: "PackagesImportDesc",
    icon: "🎁",
    prerequisites: ["customers", "services", "products"],
    page: { href: ROUTES.CATALOGUES_PACKAGES, i18nLabel: "Packages" },
    i18nRemainder: "ImportedPackagesLackContents",
    refresh: refreshLists(packages.all),
  },
  customerBalances: {
    id: "customerBalances",
    nameKey: "CustomerBalances",
    descriptionKey: "CustomerBalancesImportDesc",
    icon: "💳",
    prerequisites: ["customers"],
    page: { href: ROUTES.CUSTOMERS_LIST, i18nLabel: "Customers" },
    refresh: refreshLists(...CUSTOMERS),
  },
  customerRedeemableCredits: {
    id: "customerRedeemableCredits",
    nameKey: "CustomerRedeemableCredits",
    descriptionKey: "CustomerRedeemableCreditsImportDesc",
    icon: "🎫",
    prerequisites: ["customers", "packages"],
    page: { href: ROUTES.CUSTOMERS_REDEEMABLES_PACKAGES, i18nLabel: "Redeemables" },
    refresh: refreshLists(...CUSTOMERS, redeemables.credits.all),
  },
} as const satisfies Record<string, MigrationDataType>;
/**
 * Follows from the keys of the table, so a new entry joins it by itself. Each key is repeated as
 * the `id` of its entry, and the two have to be kept equal by hand.
 */
export type MigrationDataTypeId = keyof typeof MIGRATION_DATA_TYPES;
