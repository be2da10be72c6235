import { useState } from "react";
import { useTranslation } from "react-i18next";
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { LiveRegion } from "../../../design-system/board/announcing/LiveRegion.tsx";
import { useVirtualKeyboardVisible } from "../../../design-system/frames/useVirtualKeyboardVisible.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { toMoney } from "../../records/cart/money.ts";
import { suggestCashAmounts } from "../../records/payment/amountSuggestions.ts";
import { describeNextPart, getCashChange } from "../../records/payment/paymentLines.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { AmountField } from "./AmountField.tsx";
import { CalculatorDialog } from "./CalculatorDialog.tsx";
import styles from "./payment.module.css";
import { SummaryRow } from "./SummaryRow.tsx";
import { useMoney } from "./useMoney.ts";

export function CashChangeCalculator() {
  const { t } = useTranslation();
  const money = useMoney();
  const actions = useCheckoutActions();
  const { isVirtualKeyboardVisible } = useVirtualKeyboardVisible();
  const due = useCheckoutStore((state) => describeNextPart(state.currentCart, PAYMENT_METHOD.CASH).due);
  const [typed, setTyped] = useState<number>();
  const received = typed ?? due;
  const change = getCashChange(due, toMoney(received), useBusinessCurrency());

  function add() {
    if (received < 0) return;
    actions.onCashPaymentAdded(received);
    actions.onActiveModalUpdated(null);
  }
  return (
    <CalculatorDialog
      title={t("ChangesCalculator")}
      description={t("ChangesCalculatorDesc")}
      doneAction={{ label: t(change < 0 ? "AddPartialPayment" : "AddCashPayment"), onPress: add }}
    >
      <AmountField
        label={t("CashReceived")}
        minValue={undefined}
        value={received}
        onChange={setTyped}
        errorMessage={received < 0 ? t("AmountMustBePositive") : undefined}
      />
      <div>
        <SummaryRow label={t("PayableBalance")} value={money(due)} />
        <SummaryRow
          label={t("Changes")}
          value={money(change)}
          emphasis="heading"
          color={change < 0 ? "danger" : "success"}
        />
        <LiveRegion delay={500}>{`${t("Changes")}: ${money(change)}`}</LiveRegion>
      </div>
      {!isVirtualKeyboardVisible && (
        <div className={styles.notes}>
          <div className={styles.notesHead}>
            <Text $preset="subtitle">{t("CashReceived")}</Text>
            <Text $preset="subtitle">{t("Changes")}</Text>
          </div>
          {suggestCashAmounts(due).map((amount) => (
            <button
              key={amount}
              type="button"
              className={styles.note}
              aria-pressed={amount === received}
              onClick={() => setTyped(amount)}
            >
              <strong>{money(amount)}</strong>
              {amount === due && <Badge size="small" preset="success" label={t("Exact")} />}
              <span className={styles.noteChange}>{money(toMoney(amount - due))}</span>
            </button>
          ))}
        </div>
      )}
    </CalculatorDialog>
  );
}
