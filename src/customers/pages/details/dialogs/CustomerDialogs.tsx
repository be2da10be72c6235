/*
 * Draws the edit dialogs while the store names an active modal, and the delete dialog at all
 * times, as that one reads its own flag. The edit dialogs are loaded separately and prepared after
 * the first render. If they fail, the boundary reports it to tellFailure, which resets the store
 * and shows a toast.
 */
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../../contracts/records/Customer.ts";
import { createRandomId } from "../../../../core/values/createRandomId.ts";
import { loadDialog } from "../../../../design-system/overlays/loadDialog.tsx";
import { OverlayBoundary } from "../../../../shell/frame/overlays/OverlayBoundary.tsx";
import { useCustomerDetails, useCustomerDetailsStore } from "../useCustomerDetails.ts";
import { DeleteCustomerDialog } from "./DeleteCustomerDialog.tsx";

/** Forms are large, and a profile is mostly read. */
const EditDialogs = loadDialog(async () => (await import("./EditDialogs.tsx")).EditDialogs);

export function CustomerDialogs({ customer }: { customer: Customer }) {
  const { t } = useTranslation();
  const { store, onAddNotifications } = useCustomerDetails();
  const isEditing = useCustomerDetailsStore((state) => state.activeModal !== null);
  useEffect(() => EditDialogs.prepare(), []);
  const close = () => store.getState().onActiveModalUpdated(null);
  function tellFailure() {
    // Without closing first, activeModal would stay set and the failed boundary would stay
    // mounted; the next opening now gets a new one.
    close();
    onAddNotifications({ toastId: createRandomId(), color: "danger", title: t("SomethingWentWrong") });
  }
  return (
    <>
      {isEditing && (
        <OverlayBoundary name="customer dialogs" onFailure={tellFailure}>
          <EditDialogs customer={customer} onClose={close} />
        </OverlayBoundary>
      )}
      <DeleteCustomerDialog customer={customer} />
    </>
  );
}
