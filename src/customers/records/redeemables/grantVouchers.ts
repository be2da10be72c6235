import type { CustomerVoucher } from "../../../../contracts/records/Redeemables.ts";
import type { Voucher } from "../../../../contracts/records/Voucher.ts";
import { REDEEMABLE_VOUCHER_ACTION } from "../../../../contracts/redeemables.ts";
import { mayHaveArrived, settleWrite } from "../../../core/services/lostAnswers.ts";
import { callGetCustomer } from "../customerCalls.ts";
import { GrantFailure } from "./GrantFailure.ts";
import { setCustomerRedeemableVoucher } from "./redeemableCalls.ts";

export interface VoucherLine {
  voucher: Voucher;
  quantity: number;
  /** Of a line that was tried before: the ids of the vouchers that the customer held until then. */
  heldBefore?: string[];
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
      const earlier = line.heldBefore && findArrived(vouchers, line, new Set(line.heldBefore));
      const voucher = earlier ?? (await grantVoucher(holder, line, known));
      if (voucher) granted.push(voucher);
      known.add(voucher?.customerVoucherId ?? "");
    } catch (cause) {
      const tried = mayHaveArrived(cause) ? { ...line, heldBefore: [...known] } : line;
      throw new GrantFailure<CustomerVoucher, VoucherLine>(granted, [tried, ...lines.slice(index + 1)], {
        cause,
      });
    }
  }
  if (granted.length === 0) throw new Error("Failed to create redeemable items");
  return granted;
}

async function grantVoucher(
  { customerName, customerPhoneNo, ...place }: VoucherHolder,
  line: VoucherLine,
  known: ReadonlySet<string>,
) {
  const { voucher, quantity } = line;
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
      const arrived = findArrived(vouchers, line, known);
      return arrived && { voucher: arrived };
    },
  );
  return answer.voucher;
}

const findArrived = (vouchers: CustomerVoucher[], { voucher }: VoucherLine, known: ReadonlySet<string>) =>
  vouchers.find((held) => !known.has(held.customerVoucherId) && held.voucher.voucherId === voucher.voucherId);
