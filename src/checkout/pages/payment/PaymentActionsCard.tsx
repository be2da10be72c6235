import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { isKeptForCustomer } from "../../../../rules/saleItems.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { MenuButton } from "../../../design-system/popovers/MenuButton.tsx";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { findOtherGuest } from "../../records/cart/fillCartFromBooking.ts";
import { useTodaysVisits } from "../../records/customerActivity.ts";
import { PAYMENT_SUBMISSION_MODE, sellsServiceNow } from "../../records/payment/buildSalePayment.ts";
import { describePayButton } from "../../records/payment/describePayButton.ts";
import { findSaleObstacle, type SaleObstacle } from "../../records/payment/findSaleObstacle.ts";
import { findChargedHolding } from "../../records/payment/storedValueUse.ts";
import { usePosSettings } from "../../records/usePosSettings.ts";
import { LeaveSaleDialog } from "../LeaveSaleDialog.tsx";
import { holdsOpenSale, isCartLocked } from "../store/CheckoutData.ts";
import { describeSale } from "../store/paymentActions.ts";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import { isOfAnyCart } from "../store/visitNotices.ts";
import { useCartShelving } from "../useDrafts.ts";
import { PaymentNotice } from "./PaymentNotice.tsx";
import styles from "./payment.module.css";
import { useMoney } from "./useMoney.ts";
import { useSaleHelpers } from "./useSaleHelpers.ts";

export interface PaymentActionsCardProps {
  mobile?: boolean;
}

const { PAY_FULL, OWE_THE_REST } = PAYMENT_SUBMISSION_MODE;

/** The pay button, and the other ways to finish the sale. */
export function PaymentActionsCard({ mobile }: PaymentActionsCardProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const helpers = useSaleHelpers();
  const { shelfCart, isShelving } = useCartShelving();
  const state = useCheckoutStore((whole) => whole);
  const { currentCart: cart, activeSelectedPaymentMethod: method, isPaymentSubmitting } = state;
  const isLocked = isCartLocked(state);
  const button = describePayButton(describeSale(state, PAY_FULL), method);
  const isPaying = isPaymentSubmitting === PAY_FULL || cart.submittedPayment !== null;
  const [isLeaving, setLeaving] = useState(false);
  const guest = findOtherGuest(cart);
  const ofVisit = state.notifications.filter((toast) => !isOfAnyCart(toast));
  const isOtherRunning = isShelving || isPaymentSubmitting === OWE_THE_REST;
  const pressedText = useRef("");

  function pay() {
    // A deposit that another till has taken may change the amount while it is pressed.
    if (pressedText.current !== button.text) return;
    if (button.restLine) state.onPartialPaymentAdded(button.restLine);
    void state.onPaymentSubmitted({ submissionMode: PAY_FULL, ...helpers });
  }
  const dropCart = () => state.resetCart() && void navigate(ROUTES.CHECKOUT_CARTS);
  const payPart = { disabled: isLocked || !button.canPayPart, onClick: state.onPartialPaymentClicked };
  const items: MenuItem[] = [
    { id: "pay-part", i18nLabel: "PayPart", hidden: !mobile, ...payPart },
    {
      id: "owe-the-rest",
      i18nLabel: "OweTheRest",
      disabled:
        isLocked || !cart.customer || findSaleObstacle(describeSale(state, OWE_THE_REST)) !== undefined,
      onClick: () => void state.onPaymentSubmitted({ submissionMode: OWE_THE_REST, ...helpers }),
    },
    { id: "save-for-later", i18nLabel: "SaveForLater", disabled: isLocked, onClick: () => void shelfCart() },
    {
      id: "cancel",
      i18nLabel: "Cancel",
      disabled: isLocked,
      onClick: () => (holdsOpenSale(state) ? setLeaving(true) : dropCart()),
    },
  ];
  const menu = { items, minWidth: 150, $isLoading: isOtherRunning } as const;

  return (
    <div className={styles.actions}>
      <div className={styles.notices}>
        {ofVisit.map(({ toastId, title }) => (
          <PaymentNotice key={toastId} color="warning" text={title} />
        ))}
        {guest && (
          <PaymentNotice
            color="information"
            text={t("SalePaysForVisitOf", { customer: guest.name || t("Guest") })}
          />
        )}
        <OpenVisitNotices />
        {button.reason?.kind !== "held" && <HoldingNotice />}
      </div>
      <SaleNotice obstacle={button.reason} failure={state.unsettledPayment ? null : state.paymentFailure} />
      <div className={styles.buttons}>
        <SolidButton
          $color="brand"
          $size={mobile ? "medium" : "large"}
          $expand
          isDisabled={(isLocked || !button.canPay) && !isPaying}
          $isLoading={isPaying}
          onPressStart={() => {
            pressedText.current = button.text;
          }}
          onPress={pay}
        >
          {button.text}
        </SolidButton>
        {mobile && <MenuButton {...menu} iconName="moreHorizontal" buttonName={t("MoreOptions")} />}
      </div>
      {!mobile && (
        <>
          <div className={styles.or}>
            <Text $preset="subtitle">{t("or")}</Text>
          </div>
          <div className={styles.buttons}>
            <Button $color="brand" $expand isDisabled={payPart.disabled} onPress={payPart.onClick}>
              {t("PayPart")}
            </Button>
            <MenuButton {...menu}>{t("MoreOptions")}</MenuButton>
          </div>
        </>
      )}
      {isLeaving && <LeaveSaleDialog go={dropCart} stay={() => setLeaving(false)} />}
    </div>
  );
}

/** A bill that was begun without the customer's visit neither pays for it nor knows what is paid ahead. */
function OpenVisitNotices() {
  const { t } = useTranslation();
  const money = useMoney();
  const { business, branch, currentCart } = useCheckoutStore((state) => state);
  const { customer, linkedBooking, items } = currentCart;
  const seesVisits = useCanUserAccessThisPage({ href: ROUTES.APPOINTMENTS }).canView;
  const { customerId = "", customerName } = customer ?? {};
  const at = { businessId: business.businessId, branchId: branch.branchId, customerId };
  const visits = useTodaysVisits(at, seesVisits && !linkedBooking && sellsServiceNow(currentCart));
  const soldIds = items.filter((item) => !isKeptForCustomer(item)).map(({ id }) => id);
  const name = { customer: customerName || t("Guest") };
  const deposits = visits.filter(({ deposit }) => deposit > 0);
  const isUnpaid = visits.some(
    ({ deposit, unsold }) => deposit === 0 && unsold.some((id) => soldIds.includes(id)),
  );
  return (
    <>
      {isUnpaid && <PaymentNotice color="information" text={t("VisitIsUnpaid", name)} />}
      {deposits.map(({ bookingId, deposit }) => (
        <PaymentNotice
          key={bookingId}
          color="information"
          text={t("VisitHasDeposit", { ...name, amount: money(deposit) })}
        />
      ))}
    </>
  );
}

/** Whoever is charged for what she has left in a package pays for it twice. It stops nothing: there may be a reason. */
function HoldingNotice() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { items, customer, submittedPayment } = useCheckoutStore((state) => state.currentCart);
  // Once the sale is recorded, she also holds what it has sold her.
  if (submittedPayment) return null;
  const soldNow = items.filter((item) => !isKeptForCustomer(item));
  const held = findChargedHolding({ items: soldNow, customer }, timeZone);
  if (!held) return null;
  return (
    <PaymentNotice color="information" text={t("RedemptionLeavesPackage", { name: held.name || "-" })} />
  );
}

function SaleNotice({ obstacle, failure }: { obstacle: SaleObstacle | undefined; failure: string | null }) {
  const { t } = useTranslation();
  const { error, refetch } = usePosSettings();
  const { customerReadFailure, getCustomerDetails } = useCheckoutStore((state) => state);
  if (failure) {
    // A deposit that has come off the bill since may leave it overpaid.
    const texts = new Set([failure, obstacle?.message ?? failure]);
    return <PaymentNotice color="danger" title={t("SaleNotRecorded")} text={[...texts].join("\n")} />;
  }
  if (!obstacle) return null;
  const readAgain =
    (obstacle.kind === "settings" && error && refetch) ||
    (obstacle.kind === "reading" && customerReadFailure && getCustomerDetails);
  const retry = readAgain && (
    <Button $size="small" onPress={() => void readAgain()}>
      {t("TryAgain")}
    </Button>
  );
  return <PaymentNotice color="warning" text={obstacle.message} actions={retry} />;
}
