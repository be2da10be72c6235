/*
 * Edits one charge of the bill in a dialog, as a percentage or as an amount. The figures live in a
 * local form that is filled from the cart, and each entry recalculates its counterpart from the
 * cart's totals. Only saving hands the form to the store.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { amountToPercentage, percentageToAmount } from "../../records/payment/amountSuggestions.ts";
import type { BillChargeForm } from "../store/billActions.ts";
import type { ActiveBillCharge } from "../store/CheckoutData.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { AmountField } from "./AmountField.tsx";
import { CalculatorDialog } from "./CalculatorDialog.tsx";

/**
 * Switching tabs changes only the value type; both figures stay in the form, so nothing is lost by
 * looking at the other one.
 */
const TABS = [
  { id: VALUE_TYPE.Percentage, i18nLabel: "Percentage" },
  { id: VALUE_TYPE.Amount, i18nLabel: "Amount" },
];

/** The bill's discount, its tax or one of its charges. Typing one figure works out the other. */
export function BillChargesEditor() {
  const { t } = useTranslation();
  const actions = useCheckoutActions();
  const cart = useCheckoutStore((state) => state.currentCart);
  const charge = useCheckoutStore((state) => state.activeBillCharges);
  // Filled once, when the editor is mounted. A different charge chosen later would not refill it,
  // so the editor has to be mounted anew for each.
  const [form, setForm] = useState(() => charge && readForm(cart, charge));
  if (!charge || !form) return null;
  // The base for both conversions. A percentage worked out from a typed amount is capped at 100,
  // while the amount itself stays as typed.
  const totals = cart.evaluatedCart;

  // The edit goes to the store before the dialog closes; closing it any other way does not apply
  // the form.
  const save = () => {
    actions.onBillChargesItemEdit(form);
    actions.onActiveModalUpdated(null);
  };
  return (
    <CalculatorDialog
      title={t("EditCharges", { chargeName: charge.name })}
      doneAction={{ label: t("Save"), onPress: save }}
    >
      <Tabs
        variant="pill"
        fullWidth
        items={TABS}
        selectedItem={form.valueType}
        onItemSelected={(valueType) => setForm({ ...form, valueType })}
      />
      {form.valueType === VALUE_TYPE.Percentage ? (
        <AmountField
          key="percentage"
          aria-label={charge.name}
          unit="%"
          maxValue={100}
          formatOptions={{ maximumFractionDigits: 2 }}
          value={form.percentage ?? 0}
          onChange={(percentage) =>
            setForm({ ...form, percentage, amount: percentageToAmount(totals, charge.type, percentage) })
          }
        />
      ) : (
        <AmountField
          key="amount"
          aria-label={charge.name}
          value={form.amount ?? 0}
          onChange={(amount) =>
            setForm({
              ...form,
              amount,
              percentage: Math.min(amountToPercentage(totals, charge.type, amount), 100),
            })
          }
        />
      )}
    </CalculatorDialog>
  );
}

/**
 * Brings two storage shapes into one form: discount and tax lie directly on the cart, other
 * charges under their id with field names of their own.
 */
function readForm(cart: CheckoutCart, { type, id }: ActiveBillCharge): BillChargeForm {
  if (type !== "otherCharges") {
    return {
      type,
      id,
      valueType: cart[type].type,
      amount: cart[type].value,
      percentage: cart[type].percentage,
    };
  }
  // A charge with no entry yet opens as a percentage with both figures undefined, which the fields
  // show as 0.
  const { chargeType = VALUE_TYPE.Percentage, chargeAmount, chargeRate } = cart.otherCharges?.[id] ?? {};
  return { type, id, valueType: chargeType, amount: chargeAmount, percentage: chargeRate };
}
