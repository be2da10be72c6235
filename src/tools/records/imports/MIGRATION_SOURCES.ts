import type { MigrationDataTypeId } from "./MIGRATION_DATA_TYPES.ts";

export interface MigrationSource {
  /** Sent as `competitor`. */
  id: string;
  name: string;
  /** Stands in place of a picture: the logos belong to their makers. */
  logo: string;
  descriptionKey: string;
  /** Only enabled systems are offered. */
  enabled: boolean;
  /** In the order of their tiles. */
  supportedDataTypes: readonly MigrationDataTypeId[];
}

/** The systems that records can be brought over from. */
export const MIGRATION_SOURCES: readonly MigrationSource[] = [
  {
    id: "fresha",
    name: "Fresha",
    logo: "F",
    descriptionKey: "FreshaDesc",
    enabled: true,
    supportedDataTypes: ["customers", "services", "appointments"],
  },
  {
    id: "tunai",
    name: "Tunai",
    logo: "T",
    descriptionKey: "TunaiDesc",
    enabled: true,
    supportedDataTypes: [
      "customers",
      "services",
      "products",
      "discounts",
      "packages",
      "customerBalances",
      "customerRedeemableCredits",
    ],
  },
  {
    id: "ebteq",
    name: "Ebteq",
    logo: "E",
    descriptionKey: "EbteqDesc",
    enabled: true,
    supportedDataTypes: ["customers", "services", "customerBalances", "customerRedeemableCredits"],
  },
  {
    id: "aoikumo",
    name: "Aoikumo",
    logo: "A",
    descriptionKey: "AoikumoDesc",
    enabled: true,
    supportedDataTypes: ["customers"],
  },
  {
    id: "generic",
    name: "Generic",
    logo: "📄",
    descriptionKey: "GenericUploadDesc",
    enabled: true,
    supportedDataTypes: ["customers", "services", "products", "packages"],
  },
  {
    id: "other",
    name: "OtherSystem",
    logo: "?",
    descriptionKey: "OtherSystemDesc",
    enabled: false,
    supportedDataTypes: [],
  },
];
