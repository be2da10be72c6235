import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../../contracts/records/Customer.ts";
import { createRandomId } from "../../../../core/values/createRandomId.ts";
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import { OverlayBoundary } from "../../../../shell/frame/overlays/OverlayBoundary.tsx";
import { useCustomerDetails, useCustomerDetailsStore } from "../useCustomerDetails.ts";
import { DeleteCustomerDialog } from "./DeleteCustomerDialog.tsx";

/** Forms are large, and a profile is mostly read. */
const EditDialogs = loadOnDemand(async () => (await import("./EditDialogs.tsx")).EditDialogs, {
  fallback: null,
});

export function CustomerDialogs({ customer }: { customer: Customer }) {
  const { t } = useTranslation();
  const { store, onAddNotifications } = useCustomerDetails();
  const isEditing = useCustomerDetailsStore((state) => state.activeModal !== null);
  useEffect(() => EditDialogs.prepare(), []);
  function tellFailure(isCodeMissing: boolean) {
    store.getState().onActiveModalUpdated(null);
    const title = t(isCodeMissing ? "ServicesNotReached" : "SomethingWentWrong");
    onAddNotifications({ toastId: createRandomId(), color: "danger", title });
  }
  return (
    <>
      {isEditing && (
        <OverlayBoundary name="customer dialogs" onFailure={tellFailure}>
          <EditDialogs customer={customer} />
        </OverlayBoundary>
      )}
      <DeleteCustomerDialog customer={customer} />
    </>
  );
}
