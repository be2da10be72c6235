// Money that a customer pays in, as a line of the cart.
import { type SubmitEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { formatAmount, formatMoney } from "../../../core/money/formatMoney.ts";
import { roundedNumberOr } from "../../../core/values/numbers.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { BigNumberField } from "../../../design-system/numbers/BigNumberField.tsx";
import { LARGEST_AMOUNT } from "../../../design-system/numbers/numberTexts.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { useCheckoutActions } from "../store/useCheckoutStore.ts";
import type { CustomerViewProps } from "./CustomerViewProps.ts";
import styles from "./customer.module.css";

/**
 * Differs from the credit form in its classification and in the figure shown as held. The
 * classification tells the cart which of the two the money is for.
 */
export const BalanceTopUpForm = ({ customer }: CustomerViewProps) => (
  <TopUpForm
    classification={CATALOGUE_TYPE.TOPUP}
    i18nLead="BalanceRepaymentDesc"
    i18nHeld="CurrentBalance"
    held={customer.balance}
  />
);

export const CreditTopUpForm = ({ customer }: CustomerViewProps) => (
  <TopUpForm
    classification={CATALOGUE_TYPE.TOPUP_CREDIT}
    i18nLead="TopUpCreditDesc"
    i18nHeld="CurrentCredit"
    held={customer.credit}
  />
);

interface TopUpFormProps {
  classification: CATALOGUE_TYPE;
  i18nLead: string;
  i18nHeld: string;
  /**
   * Shown for orientation only; it doesn't limit the amount that can be entered.
   */
  held: number | undefined;
}

function TopUpForm({ classification, i18nLead, i18nHeld, held }: TopUpFormProps) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const actions = useCheckoutActions();
  // Undefined stands for an empty field, which lets the placeholder show instead of a zero.
  const [typed, setTyped] = useState<number>();
  const [wasSubmitted, setSubmitted] = useState(false);
  // The checks and the cart both use the rounded figure, so an entry that rounds to zero is
  // refused as zero.
  const topUpValue = roundedNumberOr(typed);
  // The limit applies to the size without the sign. Negative amounts are therefore accepted down
  // to the same limit.
  const isTooLarge = Math.abs(topUpValue) > LARGEST_AMOUNT;
  // Worked out on each render but shown only after a first attempt to submit, so the form doesn't
  // open with an error. It is false when the amount is fine.
  const error = topUpValue === 0 ? t("non-zero amount is required.") : isTooLarge && t("AmountTooLarge");

  function submit(event: SubmitEvent) {
    // Without this the browser would submit the form itself and reload the page, losing the state
    // held in memory.
    event.preventDefault();
    setSubmitted(true);
    if (error) return;
    actions.onMenuItemClicked({ classification, topUpValue });
    // Returns the customer's dialog to its main view, and only after the line was handed over; a
    // refused amount leaves the form open.
    actions.onCustomerDetailsModalViewUpdated("main");
  }

  return (
    <form noValidate className={styles.topUp} onSubmit={submit}>
      <Text $colorTheme="subtle">{t(i18nLead)}</Text>
      <Text $preset="h5">{`${t(i18nHeld)}: ${formatMoney(held, currency)}`}</Text>
      <BigNumberField
        autoFocus
        isRequired
        aria-label={t("TopUpAmount")}
        placeholder={formatAmount(0, currency)}
        currency={currency}
        value={typed}
        errorMessage={(wasSubmitted && error) || undefined}
        onChange={setTyped}
      />
      <SolidButton type="submit" $size="large" $color="brand" iconName="deposit">
        {t("TopUp")}
      </SolidButton>
    </form>
  );
}
