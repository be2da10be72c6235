import type { ListAnswer, ListRequest } from "../lists.ts";
import type { CustomerCredit, CustomerVoucher } from "../records/Redeemables.ts";

export interface RegisterRequest extends ListRequest {
  /** Without it, those of all customers. */
  customerId?: string;
}

/** The packages and vouchers that customers hold, on the promotions service. */
export interface MembershipCalls {
  "/b/{businessId}/redeemables/credit": {
    post: { body: RegisterRequest; answer: ListAnswer<CustomerCredit> };
  };
  "/b/{businessId}/redeemables/voucher": {
    post: { body: RegisterRequest; answer: ListAnswer<CustomerVoucher> };
  };
}
