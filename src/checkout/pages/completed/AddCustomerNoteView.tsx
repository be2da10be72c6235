/*
 * Lets the cashier write a note for the customer of the completed sale and confirms each save with
 * a notification. The composer stays open afterwards, as onDone is not used; a random id keeps the
 * notifications of repeated saves apart.
 */
import { useTranslation } from "react-i18next";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { NoteComposer } from "../../../customers/widgets/notes/NoteComposer.tsx";
import { useCheckoutActions } from "../store/useCheckoutStore.ts";
import type { FollowUpProps } from "./FollowUpProps.ts";

export function AddCustomerNoteView({ payment }: FollowUpProps) {
  const { t } = useTranslation();
  const { onAddNotifications } = useCheckoutActions();
  const title = t("FieldSavedd", { field: t("Note") });
  return (
    <NoteComposer
      businessId={payment.businessId}
      customerId={payment.customerId}
      onSaved={() =>
        onAddNotifications({ toastId: createRandomId(), color: "success", iconName: "tick", title })
      }
    />
  );
}
