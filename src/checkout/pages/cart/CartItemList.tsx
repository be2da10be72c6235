/*
 * Draws the lines of the current cart and scrolls down when an item has been added. The items and
 * discount programs come from the checkout store, listCartLines turns them into lines, and each
 * line carries the index that its row hands back to the store's actions. When no line results, an
 * empty state takes the place of the list.
 */
import { useEffect, useMemo, useRef } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { listCartLines } from "../../records/cartListing.ts";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import { CartItemRow } from "./CartItemRow.tsx";
import styles from "./cart.module.css";

export interface CartItemListProps {
  /** An empty cart offers the way to the menu. */
  showButton?: boolean;
}

export function CartItemList({ showButton }: CartItemListProps) {
  const { t } = useTranslation();
  const { getMembersByIds } = useMembers();
  const items = useCheckoutStore((state) => state.currentCart.items);
  const discountPrograms = useCheckoutStore((state) => state.currentCart.discountPrograms);
  // The store is read in two narrow selections, so the lines are worked out again only when one of
  // these two references changes.
  const lines = useMemo(() => listCartLines({ items, discountPrograms }), [items, discountPrograms]);
  const listRef = useRef<HTMLUListElement>(null);
  // Starts at the count of the first render, so a cart that is already filled does not scroll when
  // the list appears.
  const drawnCount = useRef(items.length);

  // The cashier sees what a tap has added, however long the cart is and however low the panel around it.
  useEffect(() => {
    // Going from 2 items to 3 scrolls, going from 3 to 2 does not.
    if (items.length > drawnCount.current) {
      // Either the list or the panel around it may be the one that overflows; scrolling an element
      // that does not overflow changes nothing.
      for (const part of [listRef.current, listRef.current?.parentElement]) {
        part?.scrollTo({ top: part.scrollHeight });
      }
    }
    // Follows removals too: after 3, 2 and 3 again, the last step still counts as an addition.
    drawnCount.current = items.length;
  }, [items.length]);

  if (lines.length === 0) return <CartEmptyState showButton={showButton} />;
  return (
    <ul ref={listRef} className={styles.lines} aria-label={t("Cart")}>
      {lines.map(({ line, index }) => (
        <CartItemRow key={line.cartItemId} item={line} index={index} getMembersByIds={getMembersByIds} />
      ))}
    </ul>
  );
}

function CartEmptyState({ showButton }: CartItemListProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  return (
    <EmptyState
      iconName="carts"
      title={t("CartIsEmpty")}
      style={{ flex: 1 }}
      actions={
        showButton && (
          <Button iconName="plus" onPress={() => void navigate(ROUTES.CHECKOUT_MENU)}>
            {t("AddItem")}
          </Button>
        )
      }
    />
  );
}
