/*
 * Shows how the bill is made up, reading amounts that were already evaluated on the cart; nothing
 * is summed here. Offers that failed come first with their message, then the subtotal, discounts,
 * charges and tax. A press passes the row's identity to a store action that handles the editing,
 * and the new totals return through the store.
 */
import { useTranslation } from "react-i18next";
import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import { CUSTOM_DISCOUNT_NAME, CUSTOM_TAX_NAME } from "../../../../contracts/records/CheckoutCart.ts";
import { formatAmount } from "../../../core/money/formatMoney.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { getEntryOffer } from "../../records/cart/discountPrograms.ts";
import { toMoney } from "../../records/cart/money.ts";
import { SummaryRow } from "../payment/SummaryRow.tsx";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import styles from "./review.module.css";

/** From the subtotal to the tax. A press on a figure edits it. */
export function ReviewCartSummary() {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const { onDiscountItemClicked, onBillChargesItemClicked } = useCheckoutActions();
  const entries = useCheckoutStore((state) => state.currentCart.discountPrograms);
  const totals = useCheckoutStore((state) => state.currentCart.evaluatedCart);
  // Offers and the manual discount share one list and differ by the program id. They are split
  // because an offer is edited through its cart entry, the manual discount as a charge on the
  // bill.
  const offered = totals.billWideDiscounts.filter((row) => row.discountProgramId !== CUSTOM_DISCOUNT_NAME);
  // Undefined when no manual discount is set. Its row is drawn all the same, with a zero amount,
  // since pressing it is how one gets entered; the tax row works likewise.
  const manual = totals.billWideDiscounts.find((row) => row.discountProgramId === CUSTOM_DISCOUNT_NAME);
  // Other taxes in the list get no row here.
  const tax = totals.billWideTaxes?.find(({ taxName }) => taxName === CUSTOM_TAX_NAME);
  // Discounts are held as positive amounts and negated by the callers, so a discount of 5 is
  // written as -5.
  const write = (amount: number | undefined) => formatAmount(toMoney(amount), currency);
  // An offer has a row for each unit that it frees.
  const keyed = offered.map((row, place) => ({ ...row, key: `${row.cartItemId} ${place}` }));

  return (
    <div className={styles.card}>
      {entries?.map((entry) => {
        // Messages are looked up by the entry's own id. An entry without one draws nothing here,
        // and its discount, if it has any, appears among the offers further down.
        const message = totals.cartErrorMessages?.[entry.cartItemId];
        return (
          message && (
            <SummaryRow
              key={entry.cartItemId}
              label={getEntryOffer(entry)?.name || "-"}
              value={message}
              color="danger"
              onPress={() => onDiscountItemClicked(entry.cartItemId)}
            />
          )
        );
      })}
      <SummaryRow label={t("Subtotal")} value={write(totals.totalNetAmount)} emphasis="bold" />
      {keyed.map(({ key, cartItemId, discountName, discountType, discountRate, discountAmount }) => (
        <SummaryRow
          key={key}
          label={nameRow(discountName, discountType, discountRate)}
          value={write(-(discountAmount ?? 0))}
          color="success"
          onPress={cartItemId ? () => onDiscountItemClicked(cartItemId) : undefined}
        />
      ))}
      <SummaryRow
        label={nameRow(t("Discount"), manual?.discountType, manual?.discountRate)}
        value={write(-(manual?.discountAmount ?? 0))}
        onPress={() => onBillChargesItemClicked({ id: "discount", name: t("Discount"), type: "discount" })}
      />
      {totals.billWideCharges?.map(({ chargeProgramId: id = "-", chargeName: name = "-", ...charge }) => (
        <SummaryRow
          key={id}
          label={nameRow(name, charge.chargeType, charge.chargeRate)}
          value={write(charge.chargeAmount)}
          onPress={() => onBillChargesItemClicked({ id, name, type: "otherCharges" })}
        />
      ))}
      <SummaryRow
        label={nameRow(t("Tax"), tax?.taxType, tax?.taxRate)}
        value={write(tax?.taxAmount)}
        onPress={() => onBillChargesItemClicked({ id: "tax", name: t("Tax").toLowerCase(), type: "tax" })}
      />
    </div>
  );
}

/**
 * Adds the rate to percentage rows: "Tax" with a rate of 6 becomes "Tax @ 6%". Any other type
 * shows the name alone, as the amount already stands beside it. A percentage without a rate reads
 * "@ 0%", and a missing name becomes a dash.
 */
const nameRow = (name: string | undefined, type: VALUE_TYPE | undefined, rate = 0): string =>
  `${name || "-"}${type === VALUE_TYPE.Percentage ? ` @ ${rate}%` : ""}`;
