/*
 * Builds the menu of actions for one payment. Actions that are not possible are disabled rather
 * than left out, by the payment's purpose and status and by the rights in the details context.
 * Editing, voiding and deleting only set shared state for others to act on; the remaining two
 * navigate.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { buildTessaroCheckoutLink } from "../../../core/addresses/buildTessaroCheckoutLink.ts";
import { fillAddress } from "../../../core/addresses/fillAddress.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { MoreMenu } from "../../../design-system/popovers/MoreMenu.tsx";
import { usePaymentDetails } from "./usePaymentDetails.ts";

export function PaymentActionsMenu({ payment: { paymentId, purpose, status } }: { payment: Payment }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { store, canEdit, canDelete, isEditing, setIsEditing } = usePaymentDetails();
  // Read once without subscribing, so a change of the modal does not redraw the menu through this
  // line.
  const { setDeletionModal } = store.getState();
  // Void asks for a PAID payment and the right to edit, delete for a CANCELLED one and the right
  // to delete.
  const items: MenuItem[] = [
    {
      id: "edit",
      label: t("Edit"),
      iconName: "edit",
      disabled: isEditing || !canEdit,
      onClick: () => setIsEditing(true),
    },
    {
      id: "viewReceipt",
      label: t("ViewReceipt"),
      iconName: "eye",
      onClick: () => void navigate(fillAddress(ROUTES.PAYMENTS_DETAILS_VIEW_RECEIPT, { id: paymentId })),
    },
    {
      id: "copy-to-new",
      label: t("CopyToNew"),
      iconName: "copy",
      // It belongs to a visit, and is no sale.
      disabled: purpose === PAYMENT_PURPOSE.DEPOSIT,
      onClick: () => void navigate(buildTessaroCheckoutLink({ cloneFromPaymentId: paymentId })),
    },
    {
      id: "void",
      label: t("Void"),
      iconName: "void",
      color: "danger",
      disabled: status !== PAYMENT_STATUS.PAID || !canEdit,
      // Nothing is voided yet. While a modal is set, LeaveEditQuestion lets navigation pass
      // without asking.
      onClick: () => setDeletionModal("void"),
    },
    {
      id: "delete",
      label: t("Delete"),
      iconName: "delete",
      color: "danger",
      disabled: status !== PAYMENT_STATUS.CANCELLED || !canDelete,
      onClick: () => setDeletionModal("delete"),
    },
  ];
  return <MoreMenu items={items} />;
}
