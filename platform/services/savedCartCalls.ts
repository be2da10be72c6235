import type { Booking } from "../../contracts/records/Booking.ts";
import type { CheckoutCart } from "../../contracts/records/CheckoutCart.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { SavedCartCalls } from "../../contracts/services/SavedCartCalls.ts";
import type { Caller } from "../Caller.ts";
import type { ServiceHandlers } from "../defineService.ts";
import { maySell } from "../payments/paymentRights.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { requireMember } from "./rights.ts";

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
      requireMember(caller, params.businessId);
      // Its staff have lost their rights there as well, which would say less.
      if (!shelfOf(store, "branches").get(params.businessId, params.branchId)) {
        throw new Refusal(
          409,
          "This branch has been deleted, and no list would show the cart. Change the branch",
        );
      }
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
  if (maySell(store, requireMember(caller, businessId), branchId)) return `${businessId}|${branchId}`;
  throw new Refusal(403, "You do not have the right to do this");
}

/** A saved cart holds the whole visit for which it is, and its till has to follow the visit's deposits. */
export const seesInSavedCart = (
  store: RecordStore,
  member: Member,
  { businessId, branchId = "", bookingId }: Booking,
): boolean =>
  maySell(store, member, branchId) &&
  savedCartsOf(store)
    .list(`${businessId}|${branchId}`)
    .some(({ linkedBooking }) => linkedBooking?.bookingId === bookingId);
