import { PRICE_STRATEGY } from "../../contracts/catalogue.ts";
import type { Product } from "../../contracts/records/Product.ts";
import type { ProductStockRow, ProductStockSnapshotData } from "../../contracts/records/Snapshot.ts";
import { toCents } from "../money.ts";
import { listMovements } from "../payments/listMovements.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";

/** The catalogue does not keep what goods have cost. Shops buy them at about this share of the price. */
const COST_SHARE = 0.55;

/** What lies on the shelves, with what has gone over the counter up to then; `at` in Unix seconds. */
export function describeProductStock(
  store: RecordStore,
  businessId: string,
  at: number,
): ProductStockSnapshotData {
  const sold = countSold(store, businessId, at);
  const data = shelfOf(store, "products")
    .list(businessId)
    .map((product) => describeProduct(product, readStock(product, at), sold.get(product.productId) ?? 0));
  const sum = (read: (row: ProductStockRow) => number | undefined) =>
    toCents(data.reduce((total, row) => total + (read(row) ?? 0), 0));
  const priceBalance = sum((row) => row.priceBalance);
  return {
    data,
    summary: {
      totalProducts: data.length,
      totalStockCount: sum((row) => row.stockCount),
      totalStockValues: priceBalance,
      totalCostBalance: sum((row) => row.costBalance),
      totalPriceBalance: priceBalance,
      totalInStockQuantity: sum((row) => row.totalInStock),
      totalInStockCost: sum(({ totalInStock = 0, cost = 0 }) => totalInStock * cost),
      totalOutStockQuantity: sum((row) => row.totalOutStock),
      totalOutStockSales: sum(({ totalOutStock = 0, price = 0 }) => totalOutStock * price),
    },
  };
}

function describeProduct(product: Product, stockCount: number, totalOutStock: number): ProductStockRow {
  const price = findUnitPrice(product);
  const cost = toCents(price * COST_SHARE);
  return {
    productId: product.productId,
    productName: product.name,
    sku: product.reference,
    category: product.productCategory,
    brand: product.productBrand,
    stockCount,
    price,
    cost,
    priceBalance: toCents(stockCount * price),
    costBalance: toCents(stockCount * cost),
    totalInStock: stockCount + totalOutStock,
    totalOutStock,
  };
}

/** The stock does not tell the variants of a product apart, so all of it counts at the lowest of their prices. */
function findUnitPrice({ priceStrategy, price, variants = [] }: Product): number {
  const isVaried = priceStrategy === PRICE_STRATEGY.varied && variants.length > 0;
  return isVaried ? Math.min(...variants.map((variant) => variant.price?.amount ?? 0)) : (price?.amount ?? 0);
}

/** Before the first change that came later. The history begins with the latest one. */
function readStock({ productHistory = [], stk_totalAmount = 0 }: Product, at: number): number {
  const later = productHistory.findLast(({ createdAt }) => Number(createdAt.slice(0, -4)) > at);
  const change = later?.changes?.find(({ attr }) => attr === "stk_totalAmount");
  return Number(change?.old ?? stk_totalAmount);
}

/** Without what was taken back. */
function countSold(store: RecordStore, businessId: string, at: number): Map<string, number> {
  const sold = new Map<string, number>();
  const payments = shelfOf(store, "payments").list(businessId, { to: at });
  for (const { category, resourceId = "", amount } of payments.flatMap(listMovements)) {
    if (category === "productStockCount") sold.set(resourceId, (sold.get(resourceId) ?? 0) - amount);
  }
  return sold;
}
