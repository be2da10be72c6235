/*
 * Stacks one row for each discount program of the current cart, keyed by its cart item id, and
 * draws nothing when there are none.
 */
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import styles from "./cart.module.css";
import { DiscountProgramRow } from "./DiscountProgramRow.tsx";

export function DiscountProgramList() {
  const entries = useCheckoutStore((state) => state.currentCart.discountPrograms);
  if (!entries?.length) return null;
  return (
    <div className={styles.programs}>
      {entries.map((entry) => (
        <DiscountProgramRow key={entry.cartItemId} entry={entry} />
      ))}
    </div>
  );
}
