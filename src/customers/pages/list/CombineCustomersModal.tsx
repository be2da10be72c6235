/*
 * Shows the dialog that merges the selected customers, for as long as combine says that it is
 * open. The choice of the main record and its corrections live in OpenModal, which is unmounted on
 * closing. The request and the job belong to combine, which decides what is drawn: the form with
 * its buttons before a job runs, and the progress without a footer while one does.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { findChanges } from "../../../core/services/recordChanges.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Loader } from "../../../design-system/loader/Loader.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Dialog } from "../../../design-system/overlays/Dialog.tsx";
import { FooterButtonsGroup } from "../../../design-system/overlays/FooterButtonsGroup.tsx";
import { isUnreadablePhoneNo } from "../../../design-system/phone/phoneRule.ts";
import type { MainRecord } from "./CombineCustomersForm.tsx";
import { CombineProgress } from "./CombineProgress.tsx";
import type { useCombineCustomers } from "./useCombineCustomers.ts";

/**
 * Imported dynamically, so the form's code is not needed until the dialog is. The import of
 * MainRecord above is for its type alone and does not undo this.
 */
const CombineCustomersForm = loadOnDemand(
  async () => (await import("./CombineCustomersForm.tsx")).CombineCustomersForm,
  { fallback: <Loader />, Failure: PartNotLoaded },
);

export interface CombineCustomersModalProps {
  selectedCustomers: readonly Customer[];
  combine: ReturnType<typeof useCombineCustomers>;
}

/** Makes one customer out of the selected ones. It begins anew each time that it opens. */
export const CombineCustomersModal = (props: CombineCustomersModalProps) =>
  props.combine.isCombineModalOpen && <OpenModal {...props} />;

function OpenModal({ selectedCustomers, combine }: CombineCustomersModalProps) {
  const { t } = useTranslation();
  const [main, setMain] = useState<MainRecord>();
  const { isSubmitting, isCombineInProgress, isStatusUnreadable } = combine;
  // Another till may have deleted the one that was chosen.
  const chosen = selectedCustomers.find(({ customerId }) => customerId === main?.customerId);
  // Tests the corrected number if there is one, and else the stored one. Without a chosen customer
  // this is undefined, which keeps the button disabled.
  const isReady = chosen && !isUnreadablePhoneNo({ ...chosen, ...main }.customerPhoneNo);
  // This setter also resets the submission, so an old refusal does not show when the dialog opens
  // again.
  const close = () => combine.setIsCombineModalOpen(false);

  function submit() {
    if (!chosen || !main) return;
    // Comparing by reference works because chosen was found in this same array.
    const others = selectedCustomers.filter((customer) => customer !== chosen);
    // With A, B and C selected and B chosen, B goes as the main customer and A and C as the
    // secondary ones.
    combine.submitCombine({
      mainCustomerId: chosen.customerId,
      secondaryCustomerIds: others.map(({ customerId }) => customerId),
      mainCustomerOverrides: findChanges<Customer>(chosen, main),
    });
  }

  // While the request is being sent, the dialog can be neither dismissed nor cancelled. Once a job
  // runs, the footer is gone, and dismissal comes back only if the status cannot be read.
  return (
    <Dialog
      isOpen
      setOpen={close}
      // Who sees neither progress nor outcome is not kept waiting.
      isDismissable={!isSubmitting && (!isCombineInProgress || isStatusUnreadable)}
      header={t("CombineCustomersTitle")}
      footer={
        !isCombineInProgress && (
          <FooterButtonsGroup>
            <Button isDisabled={isSubmitting} onPress={close}>
              {t("Cancel")}
            </Button>
            <SolidButton $color="brand" isDisabled={!isReady} $isLoading={isSubmitting} onPress={submit}>
              {t("CombineRecords")}
            </SolidButton>
          </FooterButtonsGroup>
        )
      }
    >
      {isCombineInProgress ? (
        <CombineProgress {...combine} onClose={close} />
      ) : (
        <CombineCustomersForm
          customers={selectedCustomers}
          main={main}
          onChange={setMain}
          failure={combine.submitError}
        />
      )}
    </Dialog>
  );
}
