/*
 * Draws one line of the cart: name, quantity and price, notes, the members on it, its total and a
 * delete button. The same content goes into a pressable area for an ordinary line and into a plain
 * element for a free one. Presses go to the checkout store with the line's index, and the store's
 * change comes back through the item prop. The row is memoized, so it redraws when a prop or
 * something its own hooks read has changed.
 */
import clsx from "clsx";
import { memo, type ReactNode, useId } from "react";
import { useTranslation } from "react-i18next";
import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import { type CartItem, CUSTOM_DISCOUNT_NAME } from "../../../../contracts/records/CheckoutCart.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import { formatAmount, formatMoney } from "../../../core/money/formatMoney.ts";
import { roundedNumberOr } from "../../../core/values/numbers.ts";
import { PressArea } from "../../../design-system/behaviour/PressArea.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { TextColorTheme } from "../../../design-system/typography/TextColorTheme.ts";
import { translateItemName } from "../../../payments/records/paymentTexts.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { listLineMemberIds } from "../../records/cartListing.ts";
import { describeCartLinePrice } from "../../records/offerTexts.ts";
import { useCheckoutActions } from "../store/useCheckoutStore.ts";
import styles from "./cart.module.css";
import { MemberAvatars } from "./MemberAvatars.tsx";

export interface CartItemRowProps {
  item: CartItem;
  /** Its place among the cart's items. */
  index: number;
  /**
   * The memo compares props by identity, so a new function here redraws the row even if the item
   * is the same.
   */
  getMembersByIds: (memberIds: readonly string[]) => Member[];
}

/** A free line can be neither opened nor removed: it comes and goes with its offer. */
export const CartItemRow = memo(function CartItemRow({ item, index, getMembersByIds }: CartItemRowProps) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  // Ties the pressable area to the name text, so that its accessible name is the item's name alone
  // and not the prices and notes inside it.
  const nameId = useId();
  // Both actions take the index and not the cartItemId, so the index has to be the place in the
  // store's items, not the place among the drawn lines.
  const { onCartItemClicked, onCartItemRemoved } = useCheckoutActions();
  const isFree = item.isAutoAddedComplimentaryItem;
  const name = translateItemName(item.name);
  // Shared by both kinds of wrapper below. A voucher line describes its price in words and has no
  // total; another line with quantity 2 shows "2 x" and the unit price, with a missing quantity
  // shown as 0.
  const row = {
    className: clsx(styles.line, isFree && styles.free),
    children: (
      <>
        <div className={styles.words}>
          <Text id={nameId} className={styles.name}>
            {name}
          </Text>
          <Text $preset="subtitle">
            {item.voucher
              ? describeCartLinePrice(item, currency)
              : `${item.quantity ?? 0} x ${formatMoney(item.unitPrice, currency)}`}
          </Text>
          <Notes item={item} currency={currency} />
          <MemberAvatars members={getMembersByIds(listLineMemberIds(item))} />
        </div>
        {!item.voucher && (
          <Text className={styles.total}>{formatAmount(item.totalExcludingTax, currency)}</Text>
        )}
        {!isFree && (
          <IconButton
            data-gives-way
            iconName="delete"
            $size="small"
            $color="subtle"
            className={styles.remove}
            aria-label={t("RemoveNamed", { name })}
            onPress={() => onCartItemRemoved(index)}
          />
        )}
      </>
    ),
  };
  return (
    <li>
      {isFree ? (
        <div {...row} />
      ) : (
        <PressArea {...row} aria-labelledby={nameId} onPress={() => onCartItemClicked(index)} />
      )}
    </li>
  );
});

/**
 * Puts the remarks below the price, each drawn only if it applies. The purpose gives at most one
 * note, while the variant, the free offer and the discounts are independent of it.
 */
function Notes({ item, currency }: { item: CartItem; currency: string }) {
  const { t } = useTranslation();
  const { purposeId, discounts = [] } = item;
  // The points are stored per item: 50 points at quantity 3 make 150. A missing factor counts as
  // 0, so the product is never NaN for want of a value.
  const pts = roundedNumberOr((item.rewardPtsRedemptedPerItem ?? 0) * (item.quantity ?? 0));
  const discountTexts = discounts.map(({ discountName, discountType, discountAmount, discountRate }) => {
    // The type decides which field is read: an amount is money in the business's currency, and any
    // other type is shown as a rate with a percent sign.
    const value =
      discountType === VALUE_TYPE.Amount
        ? formatMoney(discountAmount, currency)
        : `${formatAmount(discountRate)} %`;
    // The no-break space keeps the value on the same line as the end of the name. A custom
    // discount carries a fixed name in the cart, which is swapped for a translated one here.
    return `${discountName === CUSTOM_DISCOUNT_NAME ? t("CustomDiscount") : discountName}\u00a0(${value})`;
  });
  return (
    <>
      {item.variantName && <Note color="subtle">{item.variantName}</Note>}
      {purposeId === ITEM_PURPOSE.SAVE_FOR_LATER && <Note color="information">{t("BuyNowUseLater")}</Note>}
      {purposeId === ITEM_PURPOSE.PACKAGE && <Note color="brand">{t("RedeemingThisPackageItem")}</Note>}
      {purposeId === ITEM_PURPOSE.REWARD_PTS_REDEEM && (
        <Note color="brand">{t("RedeemWithPtss", { pts })}</Note>
      )}
      {item.isAutoAddedComplimentaryItem && <Note color="brand">{t("ComplimentaryItem")}</Note>}
      {discountTexts.length > 0 && <Note color="success">{discountTexts.join("\n")}</Note>}
    </>
  );
}

function Note({ color, children }: { color: TextColorTheme; children: ReactNode }) {
  return (
    <Text $preset="subtitle" $colorTheme={color} className={styles.note}>
      {children}
    </Text>
  );
}
