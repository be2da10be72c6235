/*
 * Lists the payments of a sale as rows that can be removed, followed by the cash figures and the
 * unpaid balance. Lines made in this sale come first, then deposits taken over from a linked
 * booking. All figures are read from the cart in the store, so removing a line through its action
 * redraws the card with the new balance.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import type { SubPayment } from "../../../../contracts/records/Payment.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { getUnpaidAmount } from "../../records/payment/paymentLines.ts";
import { SummaryRow } from "../payment/SummaryRow.tsx";
import { useMethodName } from "../payment/useMethodName.ts";
import { useMoney } from "../payment/useMoney.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import styles from "./review.module.css";

/** What has been paid, the change to give, and what is left. */
export function PaymentsSummaryCard() {
  const { t } = useTranslation();
  const money = useMoney();
  const cart = useCheckoutStore((state) => state.currentCart);
  // A cash line has the method constant as its id, which is how it is found. The search covers
  // this sale's payments, not those of the linked booking.
  const cash = cart.payments.find(({ id }) => id === PAYMENT_METHOD.CASH);
  // The Boolean test below hides a rounding of zero; a bare 0 before && would be printed by React.
  // The change is guarded in the same way, so exact cash shows neither tendered nor change.
  const { rounding } = cart.evaluatedCart;
  return (
    <div className={clsx(styles.card, styles.balance)}>
      {Boolean(rounding) && <SummaryRow label={t("Rounding")} value={money(rounding)} />}
      {[...cart.payments, ...(cart.paymentsFromLinkedBooking ?? [])].map((line) => (
        <PaymentLineRow key={line.id} line={line} />
      ))}
      {Boolean(cash?.cashChange) && (
        <>
          <SummaryRow label={t("CashTendered")} value={money(cash?.cashTendered)} />
          <SummaryRow label={t("Changes")} value={money(cash?.cashChange)} color="success" emphasis="bold" />
        </>
      )}
      <SummaryRow label={t("Balance")} value={money(getUnpaidAmount(cart))} emphasis="heading" />
    </div>
  );
}

/**
 * One row for either kind of line. A deposit also links to its payment record, which opens
 * separately from the sale, and both kinds are removed through the same action.
 */
function PaymentLineRow({ line }: { line: SubPayment }) {
  const { t } = useTranslation();
  const money = useMoney();
  const { onPartialPaymentRemoved } = useCheckoutActions();
  const isDeposit = line.type === "PREVIOUS";
  // A deposit's own name tells its number.
  const method = useMethodName()(isDeposit ? { paymentMethod: line.paymentMethod } : line);
  // Parts that are missing are dropped together with their separator: a card deposit without a
  // customer name reads "Deposit · Card". The remove button's label uses the same name, so a
  // screen reader can tell the rows apart.
  const name = isDeposit ? [t("Deposit"), method, line.customerName].filter(Boolean).join(" · ") : method;
  return (
    <SummaryRow
      label={
        isDeposit ? (
          <>
            {name}{" "}
            <Link external href={buildPaymentDetailsLink({ id: line.id })}>
              {formatPaymentId(line.id)}
            </Link>
          </>
        ) : (
          name
        )
      }
      value={money(line.price_amount)}
      action={
        <IconButton
          data-gives-way
          iconName="delete"
          $size="small"
          $color="subtle"
          buttonName={t("RemovePaymentLine", { name })}
          onPress={() => onPartialPaymentRemoved(line)}
        />
      }
    />
  );
}
