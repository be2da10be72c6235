/*
 * Puts together the page of one customer voucher, the counterpart of the credit page. The id in
 * the route picks the voucher from the loaded customer, RedeemableDetailsPage takes care of form,
 * saving and deletion, and the children callback supplies the details and the history of
 * redemptions.
 */
import i18next from "i18next";
import { useParams } from "react-router";
import { joinCount } from "../../../../core/services/joinCount.ts";
import { useCustomerRedeemablesVouchers } from "../../../records/redeemables/useCustomerRedeemablesVouchers.ts";
import { RedemptionsHistoryCard } from "../../../widgets/redeemables/RedemptionsHistoryCard.tsx";
import { useCustomerDetails } from "../../details/useCustomerDetails.ts";
import { useRedeemablesOwner } from "../useRedeemablesOwner.ts";
import { CustomerVoucherDetailsCard } from "./CustomerVoucherDetailsCard.tsx";
import { RedeemableDetailsPage } from "./RedeemableDetailsPage.tsx";

/** Named in the language of that moment. */
const joinOwnCount: ReturnType<typeof joinCount> = (...counts) => joinCount(i18next.t("Voucher"))(...counts);

/**
 * Both counts go through the same rule when an edit is joined with the stored record. The constant
 * need not be rebuilt when the language changes, since joinOwnCount looks up the word at each
 * call.
 */
const VOUCHER_JOINS = { count: joinOwnCount, ori_count: joinOwnCount };

export function CustomerVoucherDetailsPage() {
  const { voucherId } = useParams();
  const { customer, store } = useCustomerDetails();
  const { updateRedeemable, deleteVoucher, isDeletingVoucher } = useCustomerRedeemablesVouchers({
    ...useRedeemablesOwner(),
    // Runs once the deletion has succeeded and clears the selected voucher in the store.
    onSuccessDelete: () => store.getState().onVoucherSelected(null),
  });
  return (
    <RedeemableDetailsPage
      redeemablesType="vouchers"
      held={customer?.vouchers?.find(({ customerVoucherId }) => customerVoucherId === voucherId)}
      joins={VOUCHER_JOINS}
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
