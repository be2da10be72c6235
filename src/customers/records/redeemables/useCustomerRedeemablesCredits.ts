/*
 * Joins six mutations on one customer into a single object of async functions and pending flags.
 * Three of them create, save and delete credits through useRedeemableWrite, which runs the write,
 * folds its result into the cached and listed customer by the `change` given here, hands out the
 * toast and has the customer read again. The other three set single numbers through
 * useStoredValueWrite and call none of the success callbacks taken here. All share the same owner
 * but keep their own pending state, so nothing here makes one wait for another.
 */
import type { CataloguePackage } from "../../../../contracts/records/CataloguePackage.ts";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { DEFAULT_TIME_ZONE } from "../../../core/time/DEFAULT_TIME_ZONE.ts";
import { grantCredits } from "./grantCredits.ts";
import { type CreditLine, listCreditGrants } from "./listCreditGrants.ts";
import { putRedeemables } from "./redeemableFacts.ts";
import { type RedeemablesOwner, useRedeemableWrite } from "./useRedeemableWrite.ts";
import { useStoredValueWrite } from "./useStoredValueWrite.ts";
import { deleteRedeemable, saveRedeemable } from "./writeRedeemable.ts";

interface CreditsOwner extends RedeemablesOwner {
  /**
   * Gets the created credits after the cached customer has taken them in and the toast is out. A
   * grant that stops halfway rejects, so this is not called for the part that was made.
   */
  onSuccessCreate?: (created: CustomerCredit[]) => void;
  onSuccessUpdate?: (saved: CustomerCredit) => void;
  onSuccessDelete?: () => void;
}

interface CreditsForm {
  form: { items: CreditLine[] };
  getPackageById: (packageId: string) => CataloguePackage | null | undefined;
}

/** Writes a customer's credits and the three numbers of stored value. Every operation rejects with the reason. */
export function useCustomerRedeemablesCredits({
  onSuccessCreate,
  onSuccessUpdate,
  onSuccessDelete,
  ...owner
}: CreditsOwner) {
  // Falls back while the session has no business, or has one without a time zone.
  const timeZone = useAppContext().business?.timeZone ?? DEFAULT_TIME_ZONE;
  const { businessId, customerId, customerName, customerPhoneNo } = owner;

  const creation = useRedeemableWrite<CreditsForm, CustomerCredit[]>(owner, {
    doing: "creating redeemable items",
    // The form's lines first become a list of grants, which grantCredits then carries out. The
    // package lookup comes with the input of each call and not with the hook, so it is the one the
    // caller has when it creates.
    write: (place, { form, getPackageById }) => {
      // The ids may be undefined by their type, but useRedeemableWrite throws before it calls this
      // if either is missing. A phone number of null becomes undefined here.
      const holder = { businessId, customerId, customerName, customerPhoneNo: customerPhoneNo ?? undefined };
      return grantCredits(place, listCreditGrants(form.items, { owner: holder, getPackageById, timeZone }));
    },
    // May run on the cached customer and on listed copies alike, so it has to return a new object
    // and leave its argument untouched.
    change: (customer, created) => ({ ...customer, credits: putRedeemables(customer.credits, created) }),
    toast: { idPrefix: "credits-created-", i18nTitle: "FieldUpdated", i18nField: "Credits" },
    onSuccess: onSuccessCreate,
  });
  const update = useRedeemableWrite<CustomerCredit, CustomerCredit>(owner, {
    doing: "updating credit",
    write: saveRedeemable,
    // Puts the answered credit in the place of the one with the same id and keeps the order. With
    // A, B and C held and B saved, the list becomes A, the saved B, C. An id that is not in the
    // list adds nothing.
    change: (customer, saved) => ({
      ...customer,
      credits: customer.credits?.map((credit) =>
        credit.customerCreditId === saved.customerCreditId ? saved : credit,
      ),
    }),
    toast: {
      idPrefix: "credit-item-updated-",
      i18nTitle: "FieldUpdated",
      i18nField: "Credit",
      i18nText: "FieldWithIdUpdatedd",
      getId: (saved) => saved.customerCreditId,
    },
    onSuccess: onSuccessUpdate,
  });
  const deletion = useRedeemableWrite<CustomerCredit, void>(owner, {
    doing: "deleting credit",
    write: deleteRedeemable,
    // A deletion has no result, so the id comes from the third argument, the credit that was
    // passed to deleteCredit.
    change: (customer, _nothing, { customerCreditId }) => ({
      ...customer,
      credits: customer.credits?.filter((credit) => credit.customerCreditId !== customerCreditId),
    }),
    toast: {
      idPrefix: "credit-item-deleted-",
      i18nTitle: "FieldDeleted",
      i18nField: "Credit",
      i18nText: "FieldWithIdDeletedd",
      getId: (_nothing, { customerCreditId }) => customerCreditId,
    },
    onSuccess: onSuccessDelete,
  });
  // These three take a function of the current number, not the new number itself:
  // `updateBalance((current) => current + 5)` sends 25 if 20 is stored.
  const balance = useStoredValueWrite(owner, "balance");
  const credit = useStoredValueWrite(owner, "credit");
  const rewardPts = useStoredValueWrite(owner, "rewardPts");

  return {
    /** Rejects with a GrantFailure when it stops halfway; its `rest` is what the form still has to grant. */
    createRedeemables: creation.mutateAsync,
    isCreatingRedeemables: creation.isPending,
    updateRedeemable: update.mutateAsync,
    isUpdatingRedeemable: update.isPending,
    deleteCredit: deletion.mutateAsync,
    isDeletingCredit: deletion.isPending,
    updateBalance: balance.mutateAsync,
    isUpdatingBalance: balance.isPending,
    updateCustomerCredit: credit.mutateAsync,
    isUpdatingCustomerCredit: credit.isPending,
    updateRewardPoints: rewardPts.mutateAsync,
    isUpdatingRewardPoints: rewardPts.isPending,
  };
}
