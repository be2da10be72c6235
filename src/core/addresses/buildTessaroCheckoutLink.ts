import { ROUTES } from "./ROUTES.ts";

/** What the checkout starts with. A booking and a quotation come with their branch. */
type CheckoutStart = Partial<
  Record<
    "bookingId" | "quotationId" | "branchId" | "customerId" | "customerName" | "cloneFromPaymentId",
    string | null
  >
>;

export function buildTessaroCheckoutLink(params: CheckoutStart = {}): string {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(params)) {
    if (typeof value === "string") query.append(name, value);
  }
  return `${ROUTES.CHECKOUT_MENU}?${query}`;
}
