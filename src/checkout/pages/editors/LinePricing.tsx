/*
 * Edits the unit price of a line and the discount given on the line itself, and lists the discount
 * programs attached to it. Each change goes straight to the store as a partial update of the
 * active cart item, and the fields show what comes back through the line prop. The line's own
 * discount and attached programs exclude each other here: once a program is attached, both
 * discount fields are disabled.
 */
import { useTranslation } from "react-i18next";
import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import type { CartItem, CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import { DEFAULT_CURRENCY } from "../../../../rules/currencies.ts";
import { formatAmount } from "../../../core/money/formatMoney.ts";
import { NumberField } from "../../../design-system/numbers/NumberField.tsx";
import { LARGEST_AMOUNT } from "../../../design-system/numbers/numberTexts.ts";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { isPriceOpen } from "../../records/cart/buildCartItem.ts";
import { toMoney } from "../../records/cart/money.ts";
import { findOwnDiscount, listAttachedPrograms, setOwnDiscount } from "../../records/lineEditing.ts";
import { DiscountProgramRow } from "../cart/DiscountProgramRow.tsx";
import { useCheckoutActions } from "../store/useCheckoutStore.ts";
import styles from "./editors.module.css";
import { BANNER, bound, FIGURE } from "./lineFields.ts";

export interface LinePricingProps {
  line: CartItem;
  cart: CheckoutCart;
}

/** What a unit costs, and what is taken off the line. */
export function LinePricing({ line, cart }: LinePricingProps) {
  const { t } = useTranslation();
  const { onActiveCartItemUpdated } = useCheckoutActions();
  const currency = useBusinessCurrency() || DEFAULT_CURRENCY;
  // The placeholder comes after the spread so that a zero formatted for the currency replaces the
  // plain "0" of FIGURE.
  const money = { ...FIGURE, currency, placeholder: formatAmount(0, currency) };
  const isFromPackage = line.purposeId === ITEM_PURPOSE.PACKAGE;
  // For an open price, emptying the field stores undefined, which differs from a price of 0. For
  // other prices no onEmptied handler is given.
  const isOpen = isPriceOpen(line.service ?? line.product, Boolean(line.variantId));
  const programs = listAttachedPrograms(line, cart.discountPrograms);
  const own = findOwnDiscount(line);
  // Shared by the amount and the rate field. It is spread after money or FIGURE, so its maxValue
  // replaces the general limit: 100 for the rate, the size of the subtotal for the amount. A
  // subtotal of -30 gives a limit of 30, and one of 0 falls back to LARGEST_AMOUNT, as a limit of
  // 0 would let nothing be typed.
  const discountField = (type: VALUE_TYPE, maxValue: number) => ({
    isDisabled: isFromPackage || programs.length > 0,
    maxValue,
    // The lower limit is applied here through bound, because the fields get no minValue. The
    // update carries the complete result of setOwnDiscount, not just the typed figure.
    onChange: (value: number) =>
      onActiveCartItemUpdated({ discounts: setOwnDiscount(line, type, bound(value)) }),
  });
  return (
    <>
      {isFromPackage && (
        <Toast {...BANNER} color="brand" iconName="info" title={t("RedeemingThisPackageItem")} />
      )}
      <NumberField
        {...money}
        label={t("UnitPrice")}
        value={line.unitPrice}
        onChange={(unitPrice) => onActiveCartItemUpdated({ unitPrice: bound(unitPrice) })}
        // An open price that was typed and taken back is no 0: the service would be sold for nothing.
        onEmptied={isOpen ? () => onActiveCartItemUpdated({ unitPrice: undefined }) : undefined}
      />
      <div className={styles.pair}>
        <NumberField
          {...money}
          {...discountField(VALUE_TYPE.Amount, Math.abs(toMoney(line.subtotal)) || LARGEST_AMOUNT)}
          label={t("discountAmount")}
          value={own?.discountAmount ?? 0}
        />
        <NumberField
          {...FIGURE}
          {...discountField(VALUE_TYPE.Percentage, 100)}
          label={t("DiscountRate")}
          shadowTextBack="%"
          value={own?.discountRate ?? 0}
        />
      </div>
      {programs.map((entry) => (
        <DiscountProgramRow key={entry.cartItemId} entry={entry} />
      ))}
    </>
  );
}
