import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { joinCount } from "../../../../core/services/joinCount.ts";
import { useCustomerRedeemablesVouchers } from "../../../records/redeemables/useCustomerRedeemablesVouchers.ts";
import { RedemptionsHistoryCard } from "../../../widgets/redeemables/RedemptionsHistoryCard.tsx";
import { useCustomerDetails } from "../../details/useCustomerDetails.ts";
import { useRedeemablesOwner } from "../useRedeemablesOwner.ts";
import { CustomerVoucherDetailsCard } from "./CustomerVoucherDetailsCard.tsx";
import { RedeemableDetailsPage } from "./RedeemableDetailsPage.tsx";

export function CustomerVoucherDetailsPage() {
  const { t } = useTranslation();
  const { voucherId } = useParams();
  const { customer, store } = useCustomerDetails();
  const { updateRedeemable, deleteVoucher, isDeletingVoucher } = useCustomerRedeemablesVouchers({
    ...useRedeemablesOwner(),
    onSuccessDelete: () => store.getState().onVoucherSelected(null),
  });
  const joinOwnCount = joinCount(t("Voucher"));
  const joins = { count: joinOwnCount, ori_count: joinOwnCount };
  return (
    <RedeemableDetailsPage
      redeemablesType="vouchers"
      held={customer?.vouchers?.find(({ customerVoucherId }) => customerVoucherId === voucherId)}
      joins={joins}
      update={updateRedeemable}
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
