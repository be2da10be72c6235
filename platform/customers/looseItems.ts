import type { CustomerCredit, CustomerCreditItem } from "../../contracts/records/Redeemables.ts";

/** The credit with these items on top; what it holds already grows by their counts. */
export function addItems(credit: CustomerCredit, added: readonly CustomerCreditItem[]): CustomerCredit {
  const items = [...(credit.items ?? [])];
  for (const item of added) {
    const index = items.findIndex(({ id, variantId }) => id === item.id && variantId === item.variantId);
    const held = items[index];
    if (held === undefined) items.push(item);
    else {
      items[index] = { ...held, count: held.count + item.count, ori_count: held.ori_count + item.ori_count };
    }
  }
  return { ...credit, items, isFullyRedeemed: false, status: "active" };
}
