/*
 * Shows an expense as a row with its category's emoji, its description, its date and, if it has a
 * `templateId`, a badge for recurring ones.
 */
import type { Expense } from "../../../contracts/records/Expense.ts";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { Badge } from "../../design-system/badges/Badge.tsx";
import { NO_CATEGORY_EMOJI, useExpenseCategoryMap } from "../records/useExpenseCategoryMap.ts";
import { ExpenseRow } from "./ExpenseRow.tsx";

export interface ExpenseCardProps {
  expense: Expense;
}

/** One expense of a short list. Whoever draws it makes it a link. */
export function ExpenseCard({ expense }: ExpenseCardProps) {
  const { formatTime } = useTimeZone();
  // May be undefined. The mark then falls back to `NO_CATEGORY_EMOJI`, and a title without a
  // description to "-". An empty description or emoji falls back too.
  const category = useExpenseCategoryMap().findCategory(expense);
  return (
    <ExpenseRow
      record={expense}
      mark={category?.emoji || NO_CATEGORY_EMOJI}
      title={expense.description || category?.name || "-"}
      badge={
        expense.templateId && (
          <Badge preset="information" iconName="reload" size="xsmall" i18nLabel="Recurring" />
        )
      }
    >
      {formatTime({ timestamp: expense.date, format: DATE_FORMAT.FRIENDLY_DATE_SHORT })}
    </ExpenseRow>
  );
}
