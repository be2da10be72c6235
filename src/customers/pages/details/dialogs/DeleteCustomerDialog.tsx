/*
 * Asks for confirmation and then deletes the customer, on request together with the redeemables.
 * Visibility comes from the store, while the checkbox and the failure are local. A refusal keeps
 * the modal open for another try; success closes it and leaves for the list.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Customer } from "../../../../../contracts/records/Customer.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { withQuery } from "../../../../core/addresses/withQuery.ts";
import { logger } from "../../../../core/logging/logger.ts";
import { Checkbox } from "../../../../design-system/choices/Checkbox.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { TessaroConfirmProceedModal } from "../../../../design-system/overlays/TessaroConfirmProceedModal.tsx";
import { FailureBanner } from "../../../../design-system/toasts/FailureBanner.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { useCustomerDetails, useCustomerDetailsStore } from "../useCustomerDetails.ts";

/** Leads to the list, which confirms the deletion. When it is refused, the customer stays and the reason shows here. */
export function DeleteCustomerDialog({ customer }: { customer: Customer }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { deleteCustomer, store } = useCustomerDetails();
  const isOpen = useCustomerDetailsStore((state) => state.isConfirmDeletionModalShown);
  // The component stays mounted while the modal is hidden, so close has to reset this and the
  // failure by hand. Otherwise the next opening would start with the old choice.
  const [deleteRedeemables, setDeleteRedeemables] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  const { customerId, customerName } = customer;

  function close() {
    store.getState().onCustomerDeleteCancelled();
    setDeleteRedeemables(false);
    setFailure(undefined);
  }
  async function proceed() {
    // A second try should not show the reason of the first while it runs.
    setFailure(undefined);
    try {
      await deleteCustomer({ deleteRedeemables });
    } catch (reason) {
      logger.error("Failed to delete customer:", reason);
      setFailure(reason);
      // The flag in the store stays true here, so the modal remains open with the checkbox as it
      // was.
      return;
    }
    // Only after the deletion has succeeded, and before leaving, so that the store does not keep
    // an open modal.
    store.getState().onCustomerDeleteConfirmed();
    const list = withQuery(ROUTES.CUSTOMERS_LIST, { recentlyDeletedCustomerId: customerId });
    // Replaces the profile in the history, so that going back does not lead to a customer who is
    // gone.
    void navigate(list, { replace: true });
  }
  return (
    <TessaroConfirmProceedModal
      visible={isOpen}
      header={t("DeleteField", { field: t("Customer") })}
      onDismiss={close}
      onProceed={proceed}
    >
      <Stack>
        <Text>{t("ConfirmDeletingDesc", { field: customerName || t("customer") })}</Text>
        <Checkbox isSelected={deleteRedeemables} onChange={setDeleteRedeemables}>
          {t("AlsoDeleteRedeemables")}
        </Checkbox>
        <FailureBanner failure={failure} />
      </Stack>
    </TessaroConfirmProceedModal>
  );
}
