/*
 * Brings a recorded sale back onto the completed page from the payment id kept in the router's
 * location state. The id leads to a payment query, and a paid payment is handed to the checkout
 * store in an effect while a loader shows. A payment that could not be read, has another status or
 * meets a sale already open leads to a message with buttons instead. Without an id in the state,
 * no query is made at all.
 */
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import { PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { findPaymentRights } from "../../../payments/records/paymentRights.ts";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { usePaymentQuery } from "../../../payments/records/usePaymentQuery.ts";
import { usePaymentViewer } from "../../../payments/records/usePaymentViewer.ts";
import { PageLoader } from "../../../shell/pages/PageLoader.tsx";
import { holdsOpenSale } from "../store/CheckoutData.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { NoSubmittedPaymentCard } from "./NoSubmittedPaymentCard.tsx";

/** A reload forgets the cart, but the page's entry in the history still names the payment. */
export function RecordedSale() {
  // Object() turns a null state into an empty object, so the destructuring gives undefined instead
  // of throwing.
  const { paymentId }: { paymentId?: unknown } = Object(useLocation().state);
  // The key remounts the inner component for another id, so each payment starts with fresh state.
  return typeof paymentId === "string" ? (
    <RecalledSale key={paymentId} paymentId={paymentId} />
  ) : (
    <NoSubmittedPaymentCard />
  );
}

/** Gives the till its sale back. Where that cannot be, it still says that the money has been taken. */
function RecalledSale({ paymentId }: { paymentId: string }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { data: payment, isLoading } = usePaymentQuery(paymentId);
  const { canView } = findPaymentRights(usePaymentViewer(), payment);
  const { onSaleRecalled } = useCheckoutActions();
  const hasNextSale = useCheckoutStore(holdsOpenSale);
  // Stays undefined until the payment is read, for a status other than PAID, and while the store
  // holds an open sale, so that a sale begun since is not disturbed.
  const recalled = payment?.status === PAYMENT_STATUS.PAID && !hasNextSale ? payment : undefined;
  useEffect(() => {
    if (recalled) onSaleRecalled(recalled);
  }, [recalled, onSaleRecalled]);

  // The effect runs after this render is committed, so the loader must also cover a found payment,
  // or the message below would flash first.
  if (isLoading || recalled) return <PageLoader />;
  const id = formatPaymentId(paymentId);
  // A failed read leaves payment undefined, which counts as not voided, so the text then says that
  // the payment is recorded.
  const isVoided = payment?.status === PAYMENT_STATUS.CANCELLED;
  return (
    <EmptyState
      title={isVoided ? t("PaymentVoided") : t("PaymentRecorded", { paymentId: id })}
      style={{ margin: "auto" }}
      actions={
        <>
          {payment && canView && (
            <Button onPress={() => void navigate(buildPaymentDetailsLink({ id: paymentId }))}>
              {t("GoToPayment")}
            </Button>
          )}
          <SolidButton $color="brand" onPress={() => void navigate(ROUTES.CHECKOUT_MENU)}>
            {t(hasNextSale ? "BackToCart" : "NewOrder")}
          </SolidButton>
        </>
      }
    >
      {isVoided ? t("PaymentVoidedSuccessfully", { paymentId: id }) : t("PaymentRecordedDesc")}
    </EmptyState>
  );
}
