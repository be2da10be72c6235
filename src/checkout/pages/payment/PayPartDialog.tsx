import { useState } from "react";
import { useTranslation } from "react-i18next";
import { formatAmount, readTypedAmount } from "../../../core/money/formatMoney.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { toMoney } from "../../records/cart/money.ts";
import { createPartialLine, describeNextPart } from "../../records/payment/paymentLines.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { AmountField } from "./AmountField.tsx";
import { CalculatorDialog } from "./CalculatorDialog.tsx";
import { useMethodName } from "./useMethodName.ts";
import { useMoney } from "./useMoney.ts";

export function PayPartDialog() {
  const { t } = useTranslation();
  const money = useMoney();
  const nameMethod = useMethodName();
  const actions = useCheckoutActions();
  const method = useCheckoutStore((state) => state.activeSelectedPaymentMethod);
  const cart = useCheckoutStore((state) => state.currentCart);
  const { due, paidBefore } = describeNextPart(cart, method?.referenceId);
  const currency = useBusinessCurrency();
  const [typed, setTyped] = useState(due);
  const amount = readTypedAmount(typed, due, currency);
  const isTooMuch = toMoney(amount) > due;

  function add() {
    if (method) actions.onPartialPaymentAdded(createPartialLine(method, paidBefore + amount));
    actions.onActiveModalUpdated(null);
  }
  return (
    <CalculatorDialog
      title={t("PayPart")}
      description={
        method
          ? t("SelectedPaymentMethodd", { method: nameMethod({ paymentMethod: method.referenceId }) })
          : undefined
      }
      doneAction={{ label: t("Save"), isDisabled: isTooMuch || toMoney(amount) <= 0, onPress: add }}
    >
      <AmountField
        aria-label={t("Amount")}
        placeholder={formatAmount(due, currency)}
        value={typed}
        onChange={setTyped}
        errorMessage={isTooMuch ? t("AmountExceedsDue", { amount: money(due) }) : undefined}
      />
    </CalculatorDialog>
  );
}
