/*
 * Lists the latest expenses of the report under headings by day and leads on to the full list,
 * filtered to the same period. The expenses and the bounds of the period come from the same
 * context value, so the button opens the list for the period shown here.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { RecentExpense } from "../../../../contracts/records/ExpenseReport.ts";
import { filterNavigationState } from "../../../core/addresses/filterIntent.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { REACHABLE } from "../../../design-system/behaviour/REACHABLE.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { groupByDay } from "../../records/expenses/expenseFigures.ts";
import { writeShortDate } from "../../records/writeShortDate.ts";
import { useExpenseReportData } from "./ExpenseReportDataProvider.tsx";
import styles from "./RecentExpenses.module.css";

/** By day, with a way to all of the period's expenses. */
export function RecentExpenses() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { timeZone } = useTimeZone();
  const language = useDateLanguage();
  const { recentExpenses = [], fromDateTime, toDateTime } = useExpenseReportData();
  // Has to stay below the hooks, since React needs the same hooks in the same order on each
  // render. Before the answer arrives the list is empty too, so this state shows then as well.
  if (recentExpenses.length === 0) return <EmptyState>{t("NoData")}</EmptyState>;

  function openList() {
    // Both bounds are included and both conditions must hold. The filter takes text, hence String
    // around the times.
    const tokens = [
      { propertyKey: "createdAt", operator: ">=", value: String(fromDateTime) },
      { propertyKey: "createdAt", operator: "<=", value: String(toDateTime) },
    ];
    const state = filterNavigationState({ filterIntent: { tokens, operation: "and" } });
    // The filter travels in the navigation state, not in the address. The void marks the result of
    // navigate as deliberately not awaited.
    void navigate(ROUTES.EXPENSES_LIST, { state });
  }

  // The written date is what makes a group, so the time zone decides to which day an expense near
  // midnight belongs. The same text is the section's key and its accessible name.
  const days = groupByDay(recentExpenses, (time) => writeShortDate(time, timeZone, language));
  return (
    <>
      <div {...REACHABLE} className={styles.list}>
        {days.map(([day, expenses]) => (
          <section key={day} aria-label={day}>
            <Text $preset="pSmall" $colorTheme="subtle" className={styles.day}>
              {day}
            </Text>
            {expenses.map((expense) => (
              <Row key={expense.expenseId} expense={expense} />
            ))}
          </section>
        ))}
      </div>
      <Button $size="small" onPress={openList}>
        {t("ViewAll")}
      </Button>
    </>
  );
}

function Row({ expense }: { expense: RecentExpense }) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  // The title is the first of description, notes and a general word that isn't empty; || also
  // passes over an empty string, which ?? would keep. A templateId brings the badge for recurring
  // expenses. With no emoji, the filter below keeps a stray space from standing before the
  // category's name.
  const { description, notes, templateId, categoryEmoji, categoryName, amount } = expense;
  return (
    <div className={styles.row}>
      <div className={styles.words}>
        <div className={styles.title}>
          <Text $clampTextRow={1}>{description || notes || t("Expense")}</Text>
          {templateId && <Badge size="small" preset="neutral" i18nLabel="Recurring" />}
        </div>
        <Text $preset="pSmall" $colorTheme="subtle" $clampTextRow={1}>
          {[categoryEmoji, categoryName].filter(Boolean).join(" ")}
        </Text>
      </div>
      <Text>{formatMoney(amount, currency)}</Text>
    </div>
  );
}
