import type { CustomerVoucher } from "../../../../contracts/records/Redeemables.ts";
import type { Voucher } from "../../../../contracts/records/Voucher.ts";
import { REDEEMABLE_VOUCHER_ACTION } from "../../../../contracts/redeemables.ts";
import { settleWrite } from "../../../core/services/lostAnswers.ts";
import { callGetCustomer } from "../customerCalls.ts";
import { GrantFailure } from "./GrantFailure.ts";
import { setCustomerRedeemableVoucher } from "./redeemableCalls.ts";

export interface VoucherLine {
  voucher: Voucher;
  quantity: number;
}

interface VoucherHolder {
  businessId: string;
  customerId: string;
  customerName?: string;
  customerPhoneNo?: string;
}

/** Writes one after another and stops at the first failure. */
export async function grantVouchers(
  holder: VoucherHolder,
  lines: readonly VoucherLine[],
): Promise<CustomerVoucher[]> {
  const granted: CustomerVoucher[] = [];
  // The services make the ids, so a voucher whose answer was lost is known by not having been there before.
  const { vouchers = [] } = await callGetCustomer(holder);
  const known = new Set(vouchers.map(({ customerVoucherId }) => customerVoucherId));
  for (const [index, line] of lines.entries()) {
    try {
      const voucher = await grantVoucher(holder, line, known);
      if (voucher) granted.push(voucher);
      known.add(voucher?.customerVoucherId ?? "");
    } catch (cause) {
      throw new GrantFailure<CustomerVoucher, VoucherLine>(granted, lines.slice(index), { cause });
    }
  }
  if (granted.length === 0) throw new Error("Failed to create redeemable items");
  return granted;
}

async function grantVoucher(
  { customerName, customerPhoneNo, ...place }: VoucherHolder,
  { voucher, quantity }: VoucherLine,
  known: ReadonlySet<string>,
) {
  const granted = { voucher, customerName, customerPhoneNo, count: quantity, ori_count: quantity };
  const answer = await settleWrite(
    () =>
      setCustomerRedeemableVoucher({
        ...place,
        action: REDEEMABLE_VOUCHER_ACTION.ADD_VOUCHER,
        voucher: granted,
      }),
    async () => {
      const { vouchers = [] } = await callGetCustomer(place);
      const arrived = vouchers.find(
        (held) => !known.has(held.customerVoucherId) && held.voucher.voucherId === voucher.voucherId,
      );
      return arrived && { voucher: arrived };
    },
  );
  return answer.voucher;
}
