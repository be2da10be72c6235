/*
 * Lays out one record as a row: a picture or mark, then the title with its badge over a subtle
 * second line, then the amount. It draws what it is given and looks up only the currency of the
 * business.
 */
import type { ReactNode } from "react";
import type { ExpenseFacts } from "../../../contracts/records/Expense.ts";
import { formatMoney } from "../../core/money/formatMoney.ts";
import { Icon } from "../../design-system/icons/Icon.tsx";
import { PictureOrMark } from "../../design-system/media/PictureOrMark.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../payments/records/useBusinessCurrency.ts";
import styles from "./expenses.module.css";

export interface ExpenseRowProps {
  record: ExpenseFacts;
  /** An emoji or an icon, where there is no picture. */
  mark: ReactNode;
  /**
   * Takes precedence over `mark`, which is then not drawn; an image icon is the fallback content
   * instead.
   */
  picture?: string | undefined;
  title: string;
  badge?: ReactNode;
  /** Stands under the title. */
  children?: ReactNode;
  after?: ReactNode;
}

/** An expense or a template on one line, with its amount at the end. */
export function ExpenseRow({ record, mark, picture, title, badge, children, after }: ExpenseRowProps) {
  // Used only where the record names no currency of its own.
  const currency = useBusinessCurrency();
  return (
    <div className={styles.card}>
      {picture ? (
        <PictureOrMark address={picture} name={record.description} className={styles.mark}>
          <span className={styles.mark}>
            <Icon iconName="image" color="subtle" />
          </span>
        </PictureOrMark>
      ) : (
        <span className={styles.mark}>{mark}</span>
      )}
      <div className={styles.words}>
        <div className={styles.title}>
          <Text $clampTextRow={1}>{title}</Text>
          {badge}
        </div>
        <Text $preset="pSmall" $colorTheme="subtle" $clampTextRow={1}>
          {children}
        </Text>
      </div>
      <Text className={styles.amount}>{formatMoney(record.amount, record.currency || currency)}</Text>
      {after}
    </div>
  );
}
