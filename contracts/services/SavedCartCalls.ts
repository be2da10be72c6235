import type { CheckoutCart } from "../records/CheckoutCart.ts";

/** Carts that were put aside, on the catalogue service. Each comes back exactly as it was sent. */
export interface SavedCartCalls {
  "/b/{businessId}/branches/{branchId}/carts": {
    post: { answer: { result?: CheckoutCart[] } };
    /** Takes the place of the cart with the same id. */
    put: { body: CheckoutCart; answer: CheckoutCart };
    delete: { body: { cartId: string } };
  };
}
