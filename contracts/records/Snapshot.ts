// Figures that the reports service worked out at one moment and keeps. Amounts are in the main unit of the business's
// currency.
import type { SNAPSHOT_PURPOSE } from "../snapshots.ts";

export interface Snapshot {
  businessId: string;
  snapshotId: string;
  snapshotPurposeId: SNAPSHOT_PURPOSE;
  businessPurposeId?: string;
  requestType?: string;
  /** Where the service keeps the figures. */
  s3Url?: string;
  /** Unix seconds, or milliseconds on some records. */
  createdAt?: number;
  createdBy?: string;
  note?: string;
}

export interface SnapshotWithData<Data = SnapshotDataset> extends Snapshot {
  s3Data?: Data;
}

export type SnapshotDataset =
  | CustomerFinancialSnapshotData
  | ProductStockSnapshotData
  | PackageSnapshotDocument
  | PackageSnapshotDocument[];

export interface CustomerFinancialSnapshotData {
  data?: CustomerFinancialRow[];
  summary?: CustomerFinancialSummary;
}

export interface CustomerFinancialRow {
  customerId?: string;
  customerName?: string;
  customerPhoneNo?: string;
  customerEmail?: string;
  totalSpentYearToDate?: number;
  totalUnredeemedPackageItem?: number;
  totalUnredeemedPackageAmount?: number;
  totalCredits?: number;
  totalBalance?: number;
  totalPoints?: number;
}

interface CustomerFinancialSummary {
  totalCustomers?: number;
  totalCustomersWithCredits?: number;
  totalCustomersWithBalance?: number;
  totalUnredeemedCreditsAmount?: number;
  totalUnpaidBalance?: number;
}

export interface ProductStockSnapshotData {
  data?: ProductStockRow[];
  summary?: ProductStockSummary;
}

export interface ProductStockRow {
  productId?: string;
  productName?: string;
  sku?: string;
  category?: string;
  brand?: string;
  stockCount?: number;
  /** Of one unit, as is `cost`. */
  price?: number;
  cost?: number;
  /** Of all units in stock. */
  priceBalance?: number;
  costBalance?: number;
  /** Units that have come in and gone out. */
  totalInStock?: number;
  totalOutStock?: number;
}

export interface ProductStockSummary {
  totalProducts?: number;
  totalStockCount?: number;
  totalStockValues?: number;
  totalCostBalance?: number;
  totalPriceBalance?: number;
  totalInStockQuantity?: number;
  totalInStockCost?: number;
  totalOutStockQuantity?: number;
  totalOutStockSales?: number;
}

export interface PackageSnapshotDocument {
  totalStats?: PackageQuickStats;
  packages?: PackageReportEntry[];
}

export interface PackageQuickStats {
  totalPackageCount?: number;
  /** Items that can still be redeemed. */
  totalCreditsCount?: number;
  totalValue?: number;
  totalUnredeemedValue?: number;
}

/** A package of the catalogue with everybody who still has something left of it. */
export interface PackageReportEntry {
  packageId?: string;
  packageName?: string;
  stats?: Omit<PackageQuickStats, "totalPackageCount">;
  items?: PackageHolding[];
}

/** Of one purchase; times in Unix seconds. */
export interface PackageHolding {
  customerId?: string;
  customerName?: string;
  customerPhoneNo?: string;
  customerEmail?: string;
  purchasedAt?: number;
  expiredAt?: number;
  items?: PackageHoldingItem[];
}

export interface PackageHoldingItem {
  /** What is left. */
  count?: number;
  unit_p_amount?: number;
}
