// Sales that this tab has sent and whose outcome is not known yet. A reload forgets the cart, but it may have been paid.
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { readTabItem, removeTabItem, saveTabItem } from "../../../core/storage/tabItems.ts";

const KEY = "sent-sales";

interface SentSale {
  cart: CheckoutCart;
  record: Payment;
}

/** By `cartId`. Whoever leaves the till during the call is told the outcome, so that nobody has to be asked. */
const underWay = new Set<string>();

/** Remembers the sale until `forgetSentSale`, also if the page is reloaded before `send` has ended. */
export async function keepWhileSent<Answer>(sale: SentSale, send: () => Promise<Answer>): Promise<Answer> {
  const { cartId } = sale.cart;
  saveTabItem(KEY, JSON.stringify([...listOthers(cartId), sale]));
  underWay.add(cartId);
  try {
    return await send();
  } finally {
    underWay.delete(cartId);
  }
}

export function forgetSentSale(cartId: string): void {
  const others = listOthers(cartId);
  if (others.length > 0) saveTabItem(KEY, JSON.stringify(others));
  else removeTabItem(KEY);
}

/** The one that the branch's till has to ask about. */
export const findSentSale = (businessId: string, branchId: string): SentSale | undefined =>
  listSales().find(
    ({ cart, record }) =>
      record.businessId === businessId && record.branchId === branchId && !underWay.has(cart.cartId),
  );

const listOthers = (cartId: string) => listSales().filter(({ cart }) => cart.cartId !== cartId);

const listSales = (): SentSale[] => JSON.parse(readTabItem(KEY) ?? "[]");
