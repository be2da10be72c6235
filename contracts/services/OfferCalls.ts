import type { ListAnswer, ListRequest } from "../lists.ts";
import type { Discount, Voucher } from "../records/Voucher.ts";

/** Discounts and vouchers as the business offers them, on the promotions service. A new one has the id "create". */
export interface OfferCalls {
  "/business/{businessId}/discounts": { post: { body: ListRequest; answer: ListAnswer<Discount> } };
  "/business/{businessId}/discounts/{discountId}": {
    put: { body: Discount; answer: Discount };
    delete: { answer: { success: true } };
  };
  "/business/{businessId}/vouchers": { post: { body: ListRequest; answer: ListAnswer<Voucher> } };
  "/business/{businessId}/vouchers/{voucherId}": {
    put: { body: Voucher; answer: Voucher };
    delete: { answer: { success: true } };
  };
}
