/*
 * Draws a long list of customers as buttons, but puts only those near the visible part into the
 * page. The virtualizer works out from the scrolling element which rows these are and where each
 * one stands. When the last customer is among them, an effect asks the owner for more.
 */
import { useVirtualizer } from "@tanstack/react-virtual";
import { useEffect } from "react";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { CustomerSummary } from "../../records/useCustomers.ts";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import styles from "./CustomerSearchList.module.css";

/** In px. */
export const CUSTOMER_ROW_HEIGHT = 68;

export interface CustomerSearchRowsProps {
  customers: readonly CustomerSummary[];
  /** What scrolls. */
  list: HTMLElement | null;
  onSelect: (customer: CustomerSummary) => void;
  onEndReached: (() => void) | undefined;
}

/** Draws the rows that are in view. */
export function CustomerSearchRows({ customers, list, onSelect, onEndReached }: CustomerSearchRowsProps) {
  const { maskPhoneIfNeeded, maskEmailIfNeeded } = useShouldHideCustomerContacts();
  const virtualizer = useVirtualizer({
    count: customers.length,
    getScrollElement: () => list,
    // The customer's id keeps a row's identity when the list changes. The index steps in where
    // there is no customer.
    getItemKey: (index) => customers[index]?.customerId ?? index,
    estimateSize: () => CUSTOMER_ROW_HEIGHT,
    overscan: 5,
  });
  const rows = virtualizer.getVirtualItems();
  // The overscan counts as drawn, so this turns true up to five rows early: of 20 customers, index
  // 19 is drawn once index 14 is in view.
  const isAtEnd = rows.at(-1)?.index === customers.length - 1;
  const reachEnd = useStableCallback(onEndReached);
  // The length is a dependency because isAtEnd can stay true when a short page arrives, and the
  // effect would then not run again.
  useEffect(() => {
    if (isAtEnd && customers.length > 0) reachEnd();
  }, [isAtEnd, customers.length, reachEnd]);

  // The box is as high as all rows together, which keeps the scrollbar right: 100 customers make
  // 6800 px.
  return (
    <div className={styles.rows} style={{ height: virtualizer.getTotalSize() }}>
      {rows.map(({ key, index, start, size }) => {
        const customer = customers[index];
        if (!customer) return null;
        const { customerName, customerEmail, customerPhoneNo } = customer;
        return (
          <button
            key={String(key)}
            type="button"
            className={styles.row}
            style={{ top: start, height: size }}
            onClick={() => onSelect(customer)}
          >
            <span className={styles.who}>
              <Text $preset="h5" $clampTextRow={1}>
                {customerName || "-"}
              </Text>
              {customerEmail && (
                <Text $colorTheme="subtle" $clampTextRow={1}>
                  {maskEmailIfNeeded(customerEmail)}
                </Text>
              )}
            </span>
            <Text className={styles.phone}>{customerPhoneNo && maskPhoneIfNeeded(customerPhoneNo)}</Text>
          </button>
        );
      })}
    </div>
  );
}
