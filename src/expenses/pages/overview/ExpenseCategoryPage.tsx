/*
 * Shows one category, taken from the address, in a chosen month: the total and the chart above,
 * the expenses below. The state hook turns the month choice into bounds, reads the expenses of the
 * category within them and sums these by day. Both sections thus rest on the same list, and
 * turning the month changes them together. A failed reading is reported by the upper section
 * alone.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate, useParams } from "react-router";
import { LIST_OPERATOR } from "../../../../contracts/lists.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { ScrollableContainer } from "../../../design-system/display/pageBodies/ScrollableContainer.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { sumByDay } from "../../records/months.ts";
import { labelCategory, useExpenseCategoryMap } from "../../records/useExpenseCategoryMap.ts";
import { useExpensesList } from "../../records/useExpensesList.ts";
import { ExpensesSection } from "./ExpensesSection.tsx";
import { MonthSection } from "./MonthSection.tsx";
import styles from "./overview.module.css";
import { useAddExpenseAction } from "./useAddExpenseAction.ts";
import { useMonthChoice } from "./useMonthChoice.ts";

/** One category of the current branch, month by month. */
export function ExpenseCategoryPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { categoryId = "" } = useParams();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const add = useAddExpenseAction();
  // The map may not hold the id, and the name can come out empty. The title then falls back to a
  // general word, and "See all" gets no category filter.
  const name = labelCategory(useExpenseCategoryMap().categoryMap.get(categoryId));
  const { choice, list, figures } = useExpenseCategoryPageState(categoryId);
  // The list filters by the id, while valueLabel carries the readable name for display.
  const token = {
    propertyKey: "categoryId",
    value: categoryId,
    operator: LIST_OPERATOR.EQUALS,
    valueLabel: name,
  };
  // The lower section is left out when the reading failed and no expenses are at hand. As it is
  // told of no error, it would otherwise look as if it were loading without end. Its error={null}
  // must follow the spread list, or the list's own error would win.
  return (
    <PageLayout
      href={ROUTES.EXPENSES_CATEGORY}
      headerSlot={
        <PageHeader
          title={name || t("ExpenseCategory")}
          onNavigateBack={() => void navigate(ROUTES.EXPENSES_OVERVIEW)}
        />
      }
      pageQuickActions={add && [add]}
    >
      <ScrollableContainer>
        <div className={styles.sections}>
          <MonthSection
            {...list}
            choice={choice}
            label={choice.today ? t("TotalExpensesThisMonth") : choice.selectedLabel}
            figures={figures}
          />
          {(list.expenses || !list.error) && (
            <ExpensesSection
              {...list}
              // The section above has said it.
              error={null}
              header={t("Expenses")}
              limit={20}
              hasFrame={!isSmallScreen}
              month={choice.month}
              filter={name ? token : undefined}
            />
          )}
        </div>
      </ScrollableContainer>
    </PageLayout>
  );
}

function useExpenseCategoryPageState(categoryId: string) {
  const { timeZone } = useTimeZone();
  const choice = useMonthChoice();
  const { fromDateTime, toDateTime, days } = choice.month;
  // The total is summed from this list, so it has to be read to its end: a first page alone would
  // give too small a sum. The suffix sets this query apart from those of other categories and from
  // the overview's list.
  const list = useExpensesList({
    fromDateTime,
    toDateTime,
    filters: [{ key: "categoryId", value: categoryId, operator: LIST_OPERATOR.EQUALS }],
    queryKeySuffix: ["category", categoryId],
    readsToEnd: true,
  });
  const { expenses } = list;
  // Unread expenses leave the figures undefined, while an empty array is truthy and is summed. The
  // time zone is a dependency because it decides on which day an expense falls.
  const figures = useMemo(() => expenses && sumByDay(expenses, days, timeZone), [expenses, days, timeZone]);
  return { choice, list, figures };
}
