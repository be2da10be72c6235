/*
 * Grants a customer vouchers through the same GrantPage that serves credits. New lines start with
 * quantity 1, and the lines go straight to createRedeemables; unlike for credits, no check against
 * the catalogue comes before that call here.
 */
import { useVouchers } from "../../../../catalogue/records/useVouchers.ts";
import type { VoucherLine } from "../../../records/redeemables/grantVouchers.ts";
import { useCustomerRedeemablesVouchers } from "../../../records/redeemables/useCustomerRedeemablesVouchers.ts";
import { useRedeemablesOwner } from "../useRedeemablesOwner.ts";
import { GrantPage } from "./GrantPage.tsx";
import { VoucherLineInput } from "./VoucherLineInput.tsx";

export function CreateCustomerVouchersPage() {
  const { createRedeemables } = useCustomerRedeemablesVouchers(useRedeemablesOwner());
  return (
    <GrantPage<VoucherLine>
      redeemablesType="vouchers"
      newLine={{ quantity: 1 }}
      sources={[useVouchers()]}
      grant={(items) => createRedeemables({ form: { items } })}
      renderLine={(index) => <VoucherLineInput index={index} />}
    />
  );
}
