import { useState } from "react";
import { useTranslation } from "react-i18next";
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { toMoney } from "../../records/cart/money.ts";
import { countPointsFor, suggestRedemptionPoints } from "../../records/payment/amountSuggestions.ts";
import { createPartialLine, getAmountDue } from "../../records/payment/paymentLines.ts";
import { getAvailablePoints } from "../../records/payment/storedValueUse.ts";
import { CHECKOUT_MODAL } from "../store/CHECKOUT_MODAL.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { AmountField } from "./AmountField.tsx";
import { CalculatorDialog } from "./CalculatorDialog.tsx";
import { PaymentNotice } from "./PaymentNotice.tsx";
import styles from "./payment.module.css";
import { SummaryRow } from "./SummaryRow.tsx";
import { useMoney } from "./useMoney.ts";
import { useSaleHelpers } from "./useSaleHelpers.ts";

const { REWARD_PTS } = PAYMENT_METHOD;

export function RewardPointsCashRedemptionCalculator() {
  const { t } = useTranslation();
  const program = useCheckoutStore((state) => state.currentCart.rewardProgram);
  const rate = program?.redeemableAsCashDiscount ? (program.pointToCashRate ?? 0) : 0;
  if (rate > 0) return <PointsForm rate={rate} />;
  return (
    <CalculatorDialog title={t("RewardPointsRedemption")} drawerHeight={0.4}>
      <Text $colorTheme="warning">{t("RewardPointsCashRedemptionNotAvailable")}</Text>
    </CalculatorDialog>
  );
}

/** `rate` points are worth one unit of the currency. */
function PointsForm({ rate }: { rate: number }) {
  const { t } = useTranslation();
  const money = useMoney();
  const currency = useBusinessCurrency();
  const actions = useCheckoutActions();
  const helpers = useSaleHelpers();
  const cart = useCheckoutStore((state) => state.currentCart);
  const isPayPart = useCheckoutStore((state) => state.activeModal === CHECKOUT_MODAL.PAY_PART_REWARD_PTS);
  const [typed, setTyped] = useState<number>();

  const due = getAmountDue(cart, REWARD_PTS);
  const available = Math.max(Math.floor(getAvailablePoints(cart, { exceptPaymentId: REWARD_PTS })), 0);
  const pointsForBill = countPointsFor(due, 1 / rate);
  const points = Math.floor(typed ?? (isPayPart ? 0 : Math.max(Math.min(available, pointsForBill), 0)));
  const cashValue = toMoney(points / rate);
  const isShortOfBill = !isPayPart && available < pointsForBill;
  const fault = findFault(points, available, pointsForBill);
  const writePoints = (count: number) => `${count.toLocaleString()} ${t("pts")}`;

  function redeem() {
    const method = { referenceId: REWARD_PTS, name: REWARD_PTS };
    actions.onPartialPaymentAdded(createPartialLine(method, cashValue, { rewardPtsRedempted: points }));
    if (isPayPart) actions.onActiveModalUpdated(null);
    else void actions.onCashPaymentContinue(helpers);
  }
  return (
    <CalculatorDialog
      title={t("RewardPointsRedemption")}
      doneAction={{
        label: t(isPayPart ? "PayPart" : "RedeemPoints"),
        isDisabled: fault !== undefined || isShortOfBill,
        onPress: redeem,
      }}
    >
      <AmountField
        label={t("PointsToRedeem")}
        unit={`${t("pts")} ( ${money(cashValue)} )`}
        inputMode="numeric"
        formatOptions={{ maximumFractionDigits: 0 }}
        value={points}
        onChange={setTyped}
        errorMessage={fault && typed !== undefined ? t(fault) : undefined}
      />
      <div>
        <SummaryRow label={t("AvailablePoints")} value={writePoints(available)} />
        <SummaryRow label={t("ConversionRate")} value={`${rate} ${t("pts")} = 1 ${currency.toUpperCase()}`} />
        <SummaryRow label={t("TotalDue")} value={money(due)} />
        <SummaryRow
          label={t("RemainingBalance")}
          value={money(Math.max(toMoney(due - cashValue), 0))}
          emphasis="bold"
        />
      </div>
      <div className={styles.tiles}>
        {suggestRedemptionPoints(due, 1 / rate, available, isPayPart).map((count) => (
          <button
            key={count}
            type="button"
            className={styles.tile}
            aria-pressed={count === points}
            onClick={() => setTyped(count)}
          >
            <strong>{writePoints(count)}</strong>
            <small>{money(toMoney(count / rate))}</small>
          </button>
        ))}
      </div>
      {isShortOfBill && (
        <PaymentNotice
          color="warning"
          title={t("InsufficientPoints")}
          text={t("InsufficientPointsDescription")}
        />
      )}
    </CalculatorDialog>
  );
}

function findFault(points: number, available: number, pointsForBill: number) {
  if (points < 1) return "AmountMustBePositive";
  if (points > available) return "InsufficientPoints";
  return points > pointsForBill ? "ExceedsTotalBill" : undefined;
}
