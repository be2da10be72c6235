import clsx from "clsx";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import { getCurrencyDecimals } from "../../../../rules/currencies.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { ToggleRow } from "../../../design-system/choices/ToggleRow.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { NumberField } from "../../../design-system/numbers/NumberField.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { toMoney } from "../../records/cart/money.ts";
import { type CreditSource, listCreditSources } from "../../records/payment/creditSources.ts";
import { getAmountDue } from "../../records/payment/paymentLines.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { CalculatorDialog } from "./CalculatorDialog.tsx";
import { PaymentNotice } from "./PaymentNotice.tsx";
import styles from "./payment.module.css";
import { SummaryRow } from "./SummaryRow.tsx";
import { type CreditSourceSelection, useCreditSourceSelection } from "./useCreditSourceSelection.ts";
import { useMoney } from "./useMoney.ts";

/** The only way to pay with a customer's credit. */
export function CreditSourcePicker() {
  const { t } = useTranslation();
  const money = useMoney();
  const actions = useCheckoutActions();
  const cart = useCheckoutStore((state) => state.currentCart);
  const isLoading = useCheckoutStore((state) => state.isCustomerDetailsLoading);
  const [showsExpired, setShowsExpired] = useState(false);
  const due = getAmountDue(cart, PAYMENT_METHOD.PROFILE_CREDIT);
  const sources = listCreditSources(cart.customer, useTimeZone().timeZone);
  const selection = useCreditSourceSelection(sources, due);
  const { total, coversBill } = selection;
  const expiredCount = sources.filter(({ isExpired }) => isExpired).length;
  // The main balance is spent last, and listed first.
  const rows = [...sources.slice(-1), ...sources.slice(0, -1)].filter(
    ({ isActive }) => isActive || showsExpired,
  );

  function confirm() {
    actions.onCreditSourcesPicked(selection.selections);
    actions.onActiveModalUpdated(null);
  }
  return (
    <CalculatorDialog
      title={t("SelectCreditSource")}
      doneAction={{
        label: t(coversBill ? "Continue" : "AddPartialPayment"),
        isDisabled: isLoading || !selection.isValid,
        onPress: confirm,
      }}
    >
      {!coversBill && total > 0 && <PaymentNotice color="warning" text={t("CreditNotEnoughForFullBill")} />}
      <div>
        <SummaryRow label={t("PayableBalance")} value={money(due)} />
        <SummaryRow label={t("TotalSelected")} value={money(total)} />
        <SummaryRow
          label={t("Remaining")}
          value={money(toMoney(due - total))}
          emphasis="bold"
          color={total < due ? "danger" : "success"}
        />
      </div>
      {expiredCount > 0 && (
        <ToggleRow
          isAtEnd
          $preset="p"
          label={`${t("ShowExpiredCredits")} (${expiredCount})`}
          isSelected={showsExpired}
          onChange={setShowsExpired}
        />
      )}
      <div className={styles.notes}>
        {isLoading
          ? [1, 2].map((row) => <Skeleton key={row} skeletonMinHeight={60} />)
          : rows.map((source) => (
              <CreditSourceRow key={source.creditId} source={source} selection={selection} />
            ))}
      </div>
    </CalculatorDialog>
  );
}

function CreditSourceRow({ source, selection }: { source: CreditSource; selection: CreditSourceSelection }) {
  const { t } = useTranslation();
  const money = useMoney();
  const currency = useBusinessCurrency();
  const { formatTime } = useTimeZone();
  // A field that is emptied on the way to another amount must not lock itself.
  const [isTyping, setTyping] = useState(false);
  const { credit, available, isExpired } = source;
  const selected = selection.selectedOf(source);
  const maximum = selection.maximumOf(source);
  const canSwitch = selected === 0 && available > 0 && maximum <= 0;
  const isDisabled = maximum <= 0 && !canSwitch;
  const name = credit ? credit.packageName || t("CreditPackage") : t("MainBalance");
  const expiry =
    credit?.hasExpiryDate && credit.expiredAt
      ? t("ExpiresOn", { date: formatTime({ timestamp: credit.expiredAt, format: DATE_FORMAT.LEGACY_DATE }) })
      : t("NeverExpires");

  return (
    <div className={clsx(styles.source, selected > 0 && styles.chosen)}>
      <Checkbox
        isSelected={selected > 0}
        isDisabled={isDisabled}
        onChange={(isOn) =>
          canSwitch ? selection.switchTo(source) : selection.setAmount(source, isOn ? maximum : 0)
        }
        description={`${expiry} · ${money(isExpired ? credit?.creditBalance : available)}`}
      >
        <span className={styles.sourceName}>
          {name}
          {!credit && <Badge size="small" label={t("Default")} />}
          {isExpired && <Badge size="small" preset="danger" label={t("Expired")} />}
        </span>
      </Checkbox>
      <NumberField
        aria-label={t("AmountFrom", { name })}
        $size="small"
        rightAlligned
        currency={currency}
        minValue={0}
        maxValue={maximum}
        step={10 ** -getCurrencyDecimals(currency)}
        isDisabled={selected === 0 && !isTyping}
        value={selected}
        onChange={(amount) => {
          setTyping(true);
          selection.setAmount(source, amount);
        }}
        onBlur={() => setTyping(false)}
      />
    </div>
  );
}
