/*
 * Lists what can be done after a sale. Some rows navigate away, others ask the parent to open a
 * view through onOpen, and the last one voids the payment after a confirmation. The customer's id
 * on the payment decides where the customer row leads and whether a note can be added.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { withQuery } from "../../../core/addresses/withQuery.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { ActionItem } from "../../../design-system/display/actions/ActionItem.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { TessaroConfirmProceedModal } from "../../../design-system/overlays/TessaroConfirmProceedModal.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { PaymentNotice } from "../payment/PaymentNotice.tsx";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import { COMPLETED_ACTION } from "./COMPLETED_ACTION.ts";
import styles from "./completed.module.css";
import { useVoidAndReopen } from "./useSaleChanges.ts";

export interface CompletedActionListProps {
  payment: Payment;
  /**
   * Gets the action whose view should replace this list; the list itself keeps no record of it.
   */
  onOpen: (view: COMPLETED_ACTION) => void;
}

export function CompletedActionList({ payment, onOpen }: CompletedActionListProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { customerId, paymentId } = payment;
  // This and the link below test the same customerId and have to agree, or the row would promise
  // one page and open another.
  const customerRow = customerId
    ? ({ iconName: "profile", title: t("GoToPagee", { page: t("CustomerProfile") }) } as const)
    : ({ iconName: "add", title: t("Createe", { item: t("NewCustomer") }) } as const);
  // With no customer on the sale, the creation page gets the payment's id as recentPaymentId in
  // its query.
  const customerHref = customerId
    ? buildCustomerDetailsLink(customerId)
    : withQuery(ROUTES.CUSTOMER_CREATE, { recentPaymentId: paymentId });

  return (
    <div className={styles.rows}>
      {/* The layout starts the next cart. */}
      <ActionItem
        iconName="tick"
        color="brand"
        title={t("Completed")}
        onClick={() => void navigate(ROUTES.CHECKOUT_MENU)}
      />
      <ActionItem
        iconName="share"
        title={t("Sharee", { item: t("Receipt") })}
        onClick={() => onOpen(COMPLETED_ACTION.shareReceipt)}
      />
      <ActionItem
        iconName="note"
        title={t("Addd", { item: t("CustomerNote") })}
        isDisabled={!customerId}
        onClick={() => onOpen(COMPLETED_ACTION.addCustomerNote)}
      />
      <ActionItem
        iconName="edit"
        title={t("Addd", { item: t("CustomerSignature") })}
        badgePreset="new"
        badgeLabel={t("NEW")}
        onClick={() => onOpen(COMPLETED_ACTION.addCustomerSignature)}
      />
      <ActionItem {...customerRow} onClick={() => void navigate(customerHref)} />
      <ActionItem
        iconName="whatsapp"
        title={t("WhatsappCustomer")}
        onClick={() => onOpen(COMPLETED_ACTION.whatsappCustomer)}
      />
      <VoidAndReopen payment={payment} />
    </div>
  );
}

/**
 * Asks before it voids the payment. The row appears only if the hook allows voiding and the
 * current cart still has items.
 */
function VoidAndReopen({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const { canVoid, voidAndReopen } = useVoidAndReopen(payment);
  // Undefined means closed, "asking" is an open dialog that can be dismissed, and "voiding" is one
  // whose work has begun and which can't.
  const [step, setStep] = useState<"asking" | "voiding">();
  // Reduced to a boolean inside the selector, so the row redraws when the cart becomes empty or
  // filled, not with each change of its items.
  const canReopen = useCheckoutStore((state) => state.currentCart.items.length > 0);
  // Has to stay below the hooks, which React must meet in the same order on each render. It
  // removes the dialog along with the row.
  if (!canVoid || !canReopen) return null;

  async function proceed() {
    // Set before the call, so that the row is disabled and the dialog refuses to be dismissed
    // while the payment is being voided.
    setStep("voiding");
    await voidAndReopen();
    // Closes the dialog after the call has finished, not when it starts.
    setStep(undefined);
  }
  // The dialog is visible in both steps. A dismissal counts only while asking, so pressing outside
  // during the work leaves it open.
  return (
    <>
      <ActionItem
        iconName="reload"
        title={t("VoidAndReopen")}
        isDisabled={step === "voiding"}
        onClick={() => setStep("asking")}
      />
      <TessaroConfirmProceedModal
        visible={step !== undefined}
        header={t("VoidAndReopen")}
        onProceed={proceed}
        onDismiss={() => step === "asking" && setStep(undefined)}
        confirmActionButton={
          <SolidButton $color="danger" iconName="void">
            {t("VoidAndReopen")}
          </SolidButton>
        }
      >
        <Stack>
          <Text>
            {t("ConfirmVoidingWithIdsDesc", { field: t("payment"), ids: formatPaymentId(payment.paymentId) })}
          </Text>
          <PaymentNotice color="danger" text={t("ConfirmVoidWarning")} />
          <Text>{t("VoidAndReopenHint")}</Text>
        </Stack>
      </TessaroConfirmProceedModal>
    </>
  );
}
