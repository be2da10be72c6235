import { PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Payment, ResourceChange } from "../../contracts/records/Payment.ts";
import type { Product } from "../../contracts/records/Product.ts";

/** The product after a sale has taken from its stock, or a void has put back. */
export function changeStock(
  product: Product,
  amount: number,
  payment: Payment,
  userId: string | undefined,
  now: number,
) {
  const { branchId = "", status } = payment;
  const { branchInventory = [] } = product;
  // A branch where nobody has counted the product yet counts from its first sale on. What a void puts back was taken
  // from no branch there.
  const isNewThere = !branchInventory.some((inventory) => inventory.branchId === branchId);
  const begins = isNewThere && branchInventory.length > 0 && status === PAYMENT_STATUS.PAID;
  const counted = begins ? [...branchInventory, { branchId }] : branchInventory;
  const oldValue = product.stk_totalAmount ?? 0;
  const newValue = oldValue + amount;
  const changed: Product = {
    ...product,
    stk_totalAmount: newValue,
    branchInventory: counted.map((inventory) =>
      inventory.branchId === branchId
        ? { ...inventory, stockLevel: (inventory.stockLevel ?? 0) + amount, lastUpdated: now }
        : inventory,
    ),
    productHistory: [
      {
        action: amount < 0 ? "stock-used-checkout" : "stock-refund-checkout",
        createdAt: `${now}0000`,
        createdBy: userId,
        changes: [{ attr: "stk_totalAmount", old: String(oldValue), new: String(newValue) }],
        paymentId: payment.paymentId,
      },
      ...(product.productHistory ?? []),
    ],
  };
  const change: ResourceChange = {
    resourceCategory: "productStockCount",
    resourceId: product.productId,
    resourceName: product.name,
    oldValue,
    newValue,
  };
  return { product: changed, change };
}
