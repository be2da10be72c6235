/*
 * Offers creating, saving and deleting a customer's vouchers as three mutations, each returned as
 * an async function with a pending flag. All go through useRedeemableWrite, which refuses a
 * missing business or customer, runs the write and applies the `change` given here to the cached
 * customer before that customer is read again. Creating takes the lines of a form and results in a
 * list, while saving and deleting take one voucher that exists already.
 */
import type { CustomerVoucher } from "../../../../contracts/records/Redeemables.ts";
import { grantVouchers, type VoucherLine } from "./grantVouchers.ts";
import { putRedeemables } from "./redeemableFacts.ts";
import { type RedeemablesOwner, useRedeemableWrite } from "./useRedeemableWrite.ts";
import { deleteRedeemable, saveRedeemable } from "./writeRedeemable.ts";

interface VouchersOwner extends RedeemablesOwner {
  onSuccessUpdate?: (saved: CustomerVoucher) => void;
  onSuccessDelete?: () => void;
}

/** Writes a customer's vouchers. Every operation rejects with the reason. */
export function useCustomerRedeemablesVouchers({
  onSuccessUpdate,
  onSuccessDelete,
  ...owner
}: VouchersOwner) {
  const { customerName, customerPhoneNo } = owner;

  const creation = useRedeemableWrite<{ form: { items: VoucherLine[] } }, CustomerVoucher[]>(
    // The form that asked hears of a failure by itself.
    { ...owner, onError: undefined },
    {
      doing: "creating redeemable items",
      // `place` brings the two ids, already checked to be present. The name and phone number come
      // from the owner, with a phone number of null turned into undefined.
      write: (place, { form }) =>
        grantVouchers({ ...place, customerName, customerPhoneNo: customerPhoneNo ?? undefined }, form.items),
      // Shows the new vouchers at once, ahead of the new read that follows each creation.
      change: (customer, created) => ({ ...customer, vouchers: putRedeemables(customer.vouchers, created) }),
      toast: { idPrefix: "voucher-updated-", i18nTitle: "FieldUpdated", i18nField: "Voucher" },
    },
  );
  // Unlike creating, this and the deletion keep the owner's onError, which then hears of a failure
  // in addition to the caller whose promise rejects.
  const update = useRedeemableWrite<CustomerVoucher, CustomerVoucher>(owner, {
    doing: "updating voucher",
    write: saveRedeemable,
    // Only replaces: a saved voucher whose id is not in the cached list is not added to it, and a
    // customer without a list stays without one.
    change: (customer, saved) => ({
      ...customer,
      vouchers: customer.vouchers?.map((voucher) =>
        voucher.customerVoucherId === saved.customerVoucherId ? saved : voucher,
      ),
    }),
    toast: {
      idPrefix: "voucher-item-updated-",
      i18nTitle: "FieldUpdated",
      i18nField: "Voucher",
      i18nText: "FieldWithIdUpdatedd",
      getId: (saved) => saved.customerVoucherId,
    },
    onSuccess: onSuccessUpdate,
  });
  const deletion = useRedeemableWrite<CustomerVoucher, void>(owner, {
    doing: "deleting voucher",
    write: deleteRedeemable,
    // The result is empty, so the id is taken from the voucher that was passed in. With 1, 2 and 3
    // held and 2 deleted, 1 and 3 remain.
    change: (customer, _nothing, { customerVoucherId }) => ({
      ...customer,
      vouchers: customer.vouchers?.filter((voucher) => voucher.customerVoucherId !== customerVoucherId),
    }),
    toast: {
      idPrefix: "voucher-deleted-",
      i18nTitle: "FieldDeleted",
      i18nField: "Voucher",
      i18nText: "FieldWithIdDeletedd",
      getId: (_nothing, { customerVoucherId }) => customerVoucherId,
    },
    onSuccess: onSuccessDelete,
  });

  return {
    /** Rejects with a GrantFailure when it stops halfway; its `rest` is what the form still has to grant. */
    createRedeemables: creation.mutateAsync,
    isCreatingRedeemables: creation.isPending,
    updateRedeemable: update.mutateAsync,
    isUpdatingRedeemable: update.isPending,
    deleteVoucher: deletion.mutateAsync,
    isDeletingVoucher: deletion.isPending,
  };
}
