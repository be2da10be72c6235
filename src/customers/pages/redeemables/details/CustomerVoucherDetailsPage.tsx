import { useParams } from "react-router";
import { useCustomerRedeemablesVouchers } from "../../../records/redeemables/useCustomerRedeemablesVouchers.ts";
import { RedemptionsHistoryCard } from "../../../widgets/redeemables/RedemptionsHistoryCard.tsx";
import { useCustomerDetails } from "../../details/useCustomerDetails.ts";
import { useRedeemablesOwner } from "../useRedeemablesOwner.ts";
import { CustomerVoucherDetailsCard } from "./CustomerVoucherDetailsCard.tsx";
import { RedeemableDetailsPage } from "./RedeemableDetailsPage.tsx";

export function CustomerVoucherDetailsPage() {
  const { voucherId } = useParams();
  const { customer, store } = useCustomerDetails();
  const { updateRedeemable, deleteVoucher, isDeletingVoucher } = useCustomerRedeemablesVouchers({
    ...useRedeemablesOwner(),
    onSuccessDelete: () => store.getState().onVoucherSelected(null),
  });
  return (
    <RedeemableDetailsPage
      redeemablesType="vouchers"
      held={customer?.vouchers?.find(({ customerVoucherId }) => customerVoucherId === voucherId)}
      update={(stored, { changes }) => updateRedeemable({ ...stored, ...changes(stored) })}
      remove={deleteVoucher}
      isRemoving={isDeletingVoucher}
    >
      {(voucher, moreActions) => (
        <>
          <CustomerVoucherDetailsCard customerVoucher={voucher} moreActions={moreActions} />
          <RedemptionsHistoryCard customerVoucher={voucher} />
        </>
      )}
    </RedeemableDetailsPage>
  );
}
