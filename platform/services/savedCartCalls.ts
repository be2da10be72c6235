import type { CheckoutCart } from "../../contracts/records/CheckoutCart.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { SavedCartCalls } from "../../contracts/services/SavedCartCalls.ts";
import type { Caller } from "../Caller.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { worksIn } from "./branchRights.ts";
import { isAdmin, requireMember } from "./rights.ts";

/** Scoped by the business, "|" and the branch. */
export const savedCartsOf = (store: RecordStore) => store.shelf<CheckoutCart>("savedCarts");

/** By the business and `cartId`: what was sent for a cart that has been paid, and the payment that it became. */
export const recordedCartsOf = (store: RecordStore) =>
  store.shelf<{ sent: Payment; paymentId: string }>("recordedCarts");

export function dropSavedCart(
  store: RecordStore,
  businessId: string,
  branchId: string,
  cartId: string,
): void {
  savedCartsOf(store).remove(`${businessId}|${branchId}`, cartId);
}

export const savedCartCalls: ServiceHandlers<SavedCartCalls> = {
  "/b/{businessId}/branches/{branchId}/carts": {
    post: ({ params, caller, store }) => ({
      result: savedCartsOf(store).list(enterTill(caller, store, params), { newestFirst: true }),
    }),
    put({ params, body, caller, store, now }) {
      const scope = enterTill(caller, store, params);
      if (!body.cartId) throw new Refusal(400, "A cart needs an id");
      // Another till may have paid it meanwhile.
      const paid = recordedCartsOf(store).get(params.businessId, body.cartId);
      if (paid) {
        throw new Refusal(409, `This cart has been paid already, as payment ${paid.paymentId.split("|")[1]}`);
      }
      return savedCartsOf(store).put(scope, body.cartId, body, now());
    },
    delete({ params, body, caller, store }) {
      savedCartsOf(store).remove(enterTill(caller, store, params), body.cartId);
    },
  },
};

/** Refuses whoever does not work at the branch's till, and answers the scope of the branch's carts. */
function enterTill(
  caller: Caller,
  store: RecordStore,
  { businessId, branchId }: { businessId: string; branchId: string },
): string {
  const member = requireMember(caller, businessId);
  const hasTill = member.permissions?.pos && worksIn(store, member, branchId);
  if (hasTill || isAdmin(member, branchId)) return `${businessId}|${branchId}`;
  throw new Refusal(403, "You do not have the right to do this");
}
