export interface MigrationDataType {
  /** Sent as `dataType`. */
  id: string;
  nameKey: string;
  descriptionKey: string;
  icon: string;
  /** What is better imported before. */
  prerequisites: readonly string[];
}

/** The kinds of records that can be brought over. */
export const MIGRATION_DATA_TYPES = {
  customers: {
    id: "customers",
    nameKey: "Customers",
    descriptionKey: "CustomersImportDesc",
    icon: "👥",
    prerequisites: [],
  },
  services: {
    id: "services",
    nameKey: "Services",
    descriptionKey: "ServicesImportDesc",
    icon: "✂️",
    prerequisites: [],
  },
  products: {
    id: "products",
    nameKey: "Products",
    descriptionKey: "ProductsImportDesc",
    icon: "📦",
    prerequisites: [],
  },
  discounts: {
    id: "discounts",
    nameKey: "Discounts",
    descriptionKey: "DiscountsImportDesc",
    icon: "💰",
    prerequisites: [],
  },
  appointments: {
    id: "appointments",
    nameKey: "Appointments",
    descriptionKey: "AppointmentsImportDesc",
    icon: "📅",
    prerequisites: [],
  },
  packages: {
    id: "packages",
    nameKey: "Packages",
    descriptionKey: "PackagesImportDesc",
    icon: "🎁",
    prerequisites: ["customers", "services", "products"],
  },
  customerBalances: {
    id: "customerBalances",
    nameKey: "CustomerBalances",
    descriptionKey: "CustomerBalancesImportDesc",
    icon: "💳",
    prerequisites: ["customers"],
  },
  customerRedeemableCredits: {
    id: "customerRedeemableCredits",
    nameKey: "CustomerRedeemableCredits",
    descriptionKey: "CustomerRedeemableCreditsImportDesc",
    icon: "🎫",
    prerequisites: ["customers", "packages"],
  },
} as const satisfies Record<string, MigrationDataType>;
export type MigrationDataTypeId = keyof typeof MIGRATION_DATA_TYPES;
