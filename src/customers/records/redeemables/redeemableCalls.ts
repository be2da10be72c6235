import type { CustomerVoucher } from "../../../../contracts/records/Redeemables.ts";
import type {
  REDEEMABLE_CREDIT_ACTION,
  REDEEMABLE_VOUCHER_ACTION,
} from "../../../../contracts/redeemables.ts";
import type { RegisterRequest } from "../../../../contracts/services/MembershipCalls.ts";
import type {
  CreditWrite,
  WrittenCredit,
  WrittenVoucher,
} from "../../../../contracts/services/PromotionsService.ts";
import { getAuthHeaders } from "../../../core/identity/getAuthHeaders.ts";
import { completePage } from "../../../core/services/readAllPages.ts";
import { promotionsApi } from "../../../core/services/serviceClients.ts";
import { takeBody } from "../../../core/services/takeAnswer.ts";
import { normalizeCustomerRedeemables, withExpiry } from "./normalizeCustomerRedeemables.ts";

export interface RedeemablePlace {
  businessId: string;
  customerId: string;
}

interface CreditAction extends RedeemablePlace, Pick<CreditWrite, "credit" | "customer"> {
  action: REDEEMABLE_CREDIT_ACTION;
}

export async function setCustomerRedeemableCredit({
  businessId,
  customerId,
  action,
  ...body
}: CreditAction): Promise<WrittenCredit> {
  return normalize(
    await takeBody(
      promotionsApi.POST("/b/{businessId}/c/{customerId}/redeemables/credit", {
        params: { path: { businessId, customerId } },
        body: { options: { action }, ...body },
        headers: await getAuthHeaders(),
      }),
    ),
  );
}

interface VoucherAction extends RedeemablePlace {
  action: REDEEMABLE_VOUCHER_ACTION;
  voucher: Partial<CustomerVoucher>;
}

export async function setCustomerRedeemableVoucher({
  businessId,
  customerId,
  action,
  voucher,
}: VoucherAction): Promise<WrittenVoucher> {
  return normalize(
    await takeBody(
      promotionsApi.POST("/b/{businessId}/c/{customerId}/redeemables/voucher", {
        params: { path: { businessId, customerId } },
        body: { options: { action }, voucher },
        headers: await getAuthHeaders(),
      }),
    ),
  );
}

export async function callListRedeemableCredits(body: RegisterRequest) {
  const answer = await takeBody(
    promotionsApi.POST("/b/{businessId}/redeemables/credit", await askRegister(body)),
  );
  return completePage(answer, withExpiry);
}

export async function callListRedeemableVouchers(body: RegisterRequest) {
  const answer = await takeBody(
    promotionsApi.POST("/b/{businessId}/redeemables/voucher", await askRegister(body)),
  );
  return completePage(answer, withExpiry);
}

const askRegister = async (body: RegisterRequest) => ({
  params: { path: { businessId: body.businessId } },
  body,
  headers: await getAuthHeaders(),
});

const normalize = <Written extends WrittenCredit & WrittenVoucher>(answer: Written): Written => ({
  ...answer,
  ...(answer.credit && { credit: withExpiry(answer.credit) }),
  ...(answer.voucher && { voucher: withExpiry(answer.voucher) }),
  ...(answer.customer && { customer: normalizeCustomerRedeemables(answer.customer) }),
});
