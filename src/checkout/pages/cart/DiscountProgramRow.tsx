/*
 * Draws one discount program of the cart with its name, its state and a delete button. The entry
 * comes from the caller, while the messages about it are looked up in the evaluated cart of the
 * checkout store. Opening and removing both go back to the store by cartItemId, not by position.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import type { DiscountProgramEntry } from "../../../../contracts/records/CheckoutCart.ts";
import { PressArea } from "../../../design-system/behaviour/PressArea.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { getEntryOffer } from "../../records/cart/discountPrograms.ts";
import { describeDiscountOffer } from "../../records/offerTexts.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import styles from "./cart.module.css";

export interface DiscountProgramRowProps {
  entry: DiscountProgramEntry;
}

/** A discount or a voucher of the cart: what it gives, or why it gives nothing. */
export function DiscountProgramRow({ entry }: DiscountProgramRowProps) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const { onDiscountItemClicked, onDiscountItemRemoved } = useCheckoutActions();
  // The messages are keyed by cart item id. Selecting just this entry's message keeps the row
  // still when another entry's message changes.
  const error = useCheckoutStore(
    ({ currentCart }) => currentCart.evaluatedCart.cartErrorMessages?.[entry.cartItemId],
  );
  const warning = useCheckoutStore(
    ({ currentCart }) => currentCart.evaluatedCart.cartWarningMessages?.[entry.cartItemId],
  );
  const offer = getEntryOffer(entry);
  const name = offer?.name || "-";
  // An error outranks a warning: with both present the row is "danger" and shows the error text.
  // The value serves as the icon's colour and as a class name, so a new state needs a class in
  // cart.module.css as well. Without a message the row describes the offer itself.
  const state = (error && "danger") || (warning && "warning") || "success";
  return (
    <PressArea
      className={clsx(styles.program, styles[state])}
      aria-label={name}
      onPress={() => onDiscountItemClicked(entry.cartItemId)}
    >
      <Icon iconName={entry.type} color={state} />
      <div className={styles.words}>
        <Text className={styles.name} $clampTextRow={1}>
          {name}
        </Text>
        <Text $preset="subtitle" $clampTextRow={2}>
          {error || warning || describeDiscountOffer(offer, currency)}
        </Text>
      </div>
      <IconButton
        data-gives-way
        iconName="delete"
        $size="small"
        $color="danger"
        className={styles.remove}
        aria-label={t("RemoveNamed", { name })}
        onPress={() => onDiscountItemRemoved(entry.cartItemId)}
      />
    </PressArea>
  );
}
