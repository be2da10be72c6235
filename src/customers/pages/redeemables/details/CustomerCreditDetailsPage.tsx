/*
 * Puts together the page of one customer credit. The credit is looked up in the customer's own
 * list by the id in the route, and RedeemableDetailsPage runs the form, the saving and the
 * deletion with the functions handed to it here. The cards are rendered through the children
 * callback, which passes on the stored credit and the phone menu.
 */
import { useParams } from "react-router";
import type { CustomerCredit } from "../../../../../contracts/records/Redeemables.ts";
import { isCreditPackage } from "../../../../../rules/redeemables.ts";
import type { JoinRules } from "../../../../core/services/recordChanges.ts";
import { layOverItems, markItems } from "../../../records/redeemables/layOverItems.ts";
import { useCustomerRedeemablesCredits } from "../../../records/redeemables/useCustomerRedeemablesCredits.ts";
import { RedemptionsHistoryCard } from "../../../widgets/redeemables/RedemptionsHistoryCard.tsx";
import { useCustomerDetails } from "../../details/useCustomerDetails.ts";
import { useRedeemablesOwner } from "../useRedeemablesOwner.ts";
import { CreditBalanceCard } from "./CreditBalanceCard.tsx";
import { CustomerCreditDetailsCard } from "./CustomerCreditDetailsCard.tsx";
import { CustomerCreditItemsCard } from "./CustomerCreditItemsCard.tsx";
import { RedeemableDetailsPage } from "./RedeemableDetailsPage.tsx";

/**
 * The items have a join rule of their own, layOverItems; no other field has one here. As a module
 * constant it stays the same object across renders.
 */
const CREDIT_JOINS: JoinRules<CustomerCredit> = { items: layOverItems };

export function CustomerCreditDetailsPage() {
  const { creditId } = useParams();
  const { customer, store } = useCustomerDetails();
  const { updateRedeemable, deleteCredit, isDeletingCredit } = useCustomerRedeemablesCredits({
    ...useRedeemablesOwner(),
    // Reads the store when the deletion has succeeded, not at render, and clears the selected
    // credit there.
    onSuccessDelete: () => store.getState().onCreditSelected(null),
  });
  // With no customer yet, or no credit of that id, held is undefined, and the shared page tells
  // loading from missing.
  return (
    <RedeemableDetailsPage
      redeemablesType="credits"
      held={customer?.credits?.find(({ customerCreditId }) => customerCreditId === creditId)}
      toForm={(credit) => ({ ...credit, items: markItems(credit.items) })}
      joins={CREDIT_JOINS}
      update={updateRedeemable}
      remove={deleteCredit}
      isRemoving={isDeletingCredit}
    >
      {(credit, moreActions) => (
        <>
          <CustomerCreditDetailsCard customerCredit={credit} moreActions={moreActions} />
          {isCreditPackage(credit) && <CreditBalanceCard customerCredit={credit} />}
          <CustomerCreditItemsCard isCreditPackage={isCreditPackage(credit)} />
          <RedemptionsHistoryCard customerCredit={credit} />
        </>
      )}
    </RedeemableDetailsPage>
  );
}
