/*
 * Shows the first expenses of a month in a card, with a button that leads to the full list. It
 * reads nothing itself: the list, its error and the way to retry come from the page. Without
 * expenses and error the card is loading; with both, the failure stands above the rows that are
 * still known. The button passes the month, and a further filter if there is one, as navigation
 * state.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { LIST_OPERATOR } from "../../../../contracts/lists.ts";
import type { Expense } from "../../../../contracts/records/Expense.ts";
import { type FilterIntentToken, filterNavigationState } from "../../../core/addresses/filterIntent.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { LinkButton } from "../../../design-system/buttons/LinkButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { WebOrRouterLink } from "../../../design-system/links/WebOrRouterLink.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { buildExpenseDetailsLink } from "../../records/expenseLinks.ts";
import type { Month } from "../../records/months.ts";
import { ExpenseCard } from "../../widgets/ExpenseCard.tsx";
import styles from "./overview.module.css";

export interface ExpensesSectionProps {
  header: string;
  hasFrame: boolean;
  /** Undefined until they have been read. */
  expenses: Expense[] | undefined;
  /**
   * Cuts what is shown, not what is read.
   */
  limit: number;
  error: Error | null;
  refetch(): unknown;
  month: Month;
  /** What "See all" has the list filtered by, beside the month. */
  filter?: FilterIntentToken | undefined;
}

/** The first expenses of a month, and the way to all. */
export function ExpensesSection(props: ExpensesSectionProps) {
  const { header, hasFrame, expenses, limit, error, refetch, month, filter } = props;
  const { t } = useTranslation();
  const navigate = useNavigate();

  function seeAll() {
    // For the id "2026-04" with 30 days this gives "2026-04-01 - 2026-04-30". The day needs no
    // padding, as the length of a month has two digits.
    const period = `${month.id}-01 - ${month.id}-${month.days}`;
    // The key has to match that of a filter in EXPENSE_FILTERS, here the date range.
    const tokens = [{ propertyKey: "createdBetween", operator: LIST_OPERATOR.EQUALS, value: period }];
    // Joined by "and", so that an expense has to lie in the month and also match the further
    // filter.
    const state = filterNavigationState({
      filterIntent: { tokens: filter ? [...tokens, filter] : tokens, operation: "and" },
    });
    void navigate(ROUTES.EXPENSES_LIST, { state });
  }

  // An empty array shows the empty state; unread expenses do not, since undefined is not equal to
  // 0.
  return (
    <Card
      variant={hasFrame ? "simple" : "section"}
      header={header}
      isLoading={!expenses && !error}
      estimatedHeight={320}
      headerAction={
        <LinkButton $removePaddings onPress={seeAll}>
          {t("SeeAll")}
        </LinkButton>
      }
    >
      <ReadingFailure failure={error} onRetry={refetch} />
      {expenses?.length === 0 && <EmptyState title={t("NoExpensesThisMonth")} />}
      {expenses?.slice(0, limit).map((expense) => (
        <WebOrRouterLink
          key={expense.expenseId}
          href={buildExpenseDetailsLink(expense.expenseId)}
          className={clsx(styles.link, styles.expense)}
        >
          <ExpenseCard expense={expense} />
        </WebOrRouterLink>
      ))}
    </Card>
  );
}
