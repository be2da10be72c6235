/*
 * Draws one row of a breakdown, with the amount formatted in the currency that usePaymentCurrency
 * gives.
 */
import type { ReactNode } from "react";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { BreakdownEntry } from "../../records/breakdownLines.ts";
import styles from "./BreakdownLine.module.css";
import { usePaymentCurrency } from "./usePaymentCurrency.ts";

/**
 * The entry's title is replaced by a React node, so that a caller can pass elements, such as a
 * link, and not text alone.
 */
export interface BreakdownLineProps extends Omit<BreakdownEntry, "title"> {
  title: ReactNode;
}

/** What an amount is, and the amount, at both ends of a row. */
export function BreakdownLine({ title, amount, preset = "p" }: BreakdownLineProps) {
  const currency = usePaymentCurrency();
  return (
    <div className={styles.line}>
      <Text $preset={preset}>{title}</Text>
      <Text $preset={preset} className={styles.amount}>
        {formatMoney(amount, currency)}
      </Text>
    </div>
  );
}
