import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { MenuButton } from "../../../design-system/popovers/MenuButton.tsx";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PAYMENT_SUBMISSION_MODE } from "../../records/payment/buildSalePayment.ts";
import { findSaleObstacle, type SaleObstacle } from "../../records/payment/findSaleObstacle.ts";
import { buildRemainingLine, getPayButtonState } from "../../records/payment/payButton.ts";
import { getAmountDue, getUnpaidAmount } from "../../records/payment/paymentLines.ts";
import { usePosSettings } from "../../records/usePosSettings.ts";
import { isCartLocked } from "../store/CheckoutData.ts";
import { describeSale } from "../store/paymentActions.ts";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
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
  const money = useMoney();
  const navigate = useNavigate();
  const helpers = useSaleHelpers();
  const { shelfCart, isShelving } = useCartShelving();
  const state = useCheckoutStore((whole) => whole);
  const { currentCart: cart, activeSelectedPaymentMethod: method, isPaymentSubmitting } = state;
  const isLocked = isCartLocked(state);
  const unpaid = getUnpaidAmount(cart);
  const buttonState = getPayButtonState(cart, method);
  const obstacle = findSaleObstacle(describeSale(state, PAY_FULL));
  const isPaying = isPaymentSubmitting === PAY_FULL || cart.submittedPayment !== null;
  const canPay =
    buttonState !== "disabled" && !isLocked && (obstacle === undefined || obstacle.kind === "unpaid");
  const canPayPart =
    buttonState !== "continue" &&
    cart.items.length > 0 &&
    method &&
    getAmountDue(cart, method.referenceId) > 0;
  const isOtherRunning = isShelving || isPaymentSubmitting === OWE_THE_REST;

  function pay() {
    const line = method && buildRemainingLine(cart, method);
    if (line) state.onPartialPaymentAdded(line);
    void state.onPaymentSubmitted({ submissionMode: PAY_FULL, ...helpers });
  }
  function describePayButton(): string {
    if (buttonState === "continue") return t("Continue");
    if (buttonState === "pay-remaining") return t("PayRemainingBalance", { amount: money(unpaid) });
    // The deposit was larger than the bill.
    return unpaid < 0
      ? t("ReturnAmount", { amount: money(-unpaid) })
      : t("PayFull", { amount: money(unpaid) });
  }
  const payPart = { disabled: isLocked || !canPayPart, onClick: state.onPartialPaymentClicked };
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
      onClick: () => state.resetCart() && void navigate(ROUTES.CHECKOUT_CARTS),
    },
  ];
  const menu = { items, minWidth: 150, $isLoading: isOtherRunning } as const;

  return (
    <div className={styles.actions}>
      <SaleNotice obstacle={obstacle} failure={state.unsettledPayment ? null : state.paymentFailure} />
      <div className={styles.buttons}>
        <SolidButton
          $color="brand"
          $size={mobile ? "medium" : "large"}
          $expand
          isDisabled={!canPay && !isPaying}
          $isLoading={isPaying}
          onPress={pay}
        >
          {describePayButton()}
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
    </div>
  );
}

/** These are plain from the page itself. */
const UNSPOKEN: readonly SaleObstacle["kind"][] = ["recorded", "empty", "unpaid"];

function SaleNotice({ obstacle, failure }: { obstacle: SaleObstacle | undefined; failure: string | null }) {
  const { t } = useTranslation();
  const { error, refetch } = usePosSettings();
  if (failure) return <PaymentNotice color="danger" title={t("SaleNotRecorded")} text={failure} />;
  if (!obstacle || UNSPOKEN.includes(obstacle.kind)) return null;
  const retry = obstacle.kind === "settings" && error && (
    <Button $size="small" onPress={() => void refetch()}>
      {t("TryAgain")}
    </Button>
  );
  return <PaymentNotice color="warning" text={obstacle.message} actions={retry} />;
}
