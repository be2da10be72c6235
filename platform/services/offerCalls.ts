/*
 * Serves the lists, writes and deletions of discounts and vouchers by handing each call to shared
 * catalogue helpers, along with the shelf it concerns. The two kinds differ in how they are
 * deleted.
 */
import type { Discount, Voucher } from "../../contracts/records/Voucher.ts";
import type { OfferCalls } from "../../contracts/services/OfferCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { listItems, putItem, removeItem } from "./catalogueShelves.ts";
import { deleteOffer } from "./deletedOffers.ts";

const PAGE_SIZE = 50;

export const discountsOf = (store: RecordStore) => store.shelf<Discount>("discounts");
export const vouchersOf = (store: RecordStore) => store.shelf<Voucher>("vouchers");

export const offerCalls: ServiceHandlers<OfferCalls> = {
  "/business/{businessId}/discounts": { post: (call) => listItems(call, discountsOf(call.store), PAGE_SIZE) },
  "/business/{businessId}/discounts/{discountId}": {
    // The path's id is spread over the body's, so the record is always saved under the id that was
    // addressed.
    put: (call) =>
      putItem(call, discountsOf(call.store), "discountId", {
        ...call.body,
        discountId: call.params.discountId,
      }),
    delete(call) {
      removeItem(call, discountsOf(call.store), call.params.discountId);
      // The result of the removal is not looked at: unless it throws, the answer is the same for
      // an id that was not there.
      return { success: true };
    },
  },
  "/business/{businessId}/vouchers": { post: (call) => listItems(call, vouchersOf(call.store), PAGE_SIZE) },
  "/business/{businessId}/vouchers/{voucherId}": {
    put: (call) =>
      putItem(call, vouchersOf(call.store), "voucherId", { ...call.body, voucherId: call.params.voucherId }),
    delete(call) {
      // Unlike a discount, a voucher goes through deleteOffer, which is told the kind by its
      // shelf's name.
      deleteOffer(call, "vouchers", call.params.voucherId);
      return { success: true };
    },
  },
};
