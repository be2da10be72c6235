/*
 * Shows a month of the current branch: its total and chart, its categories, its first expenses and
 * links to the other expense pages. Two readings stand behind it. The monthly summary feeds the
 * chart and the category cards, the list of expenses feeds the recent ones. Both take their month
 * from the same choice, so turning the month moves the whole page, yet each fails and is retried
 * on its own.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { ExpenseMonthlySummary } from "../../../../contracts/records/Expense.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ActionItem } from "../../../design-system/display/actions/ActionItem.tsx";
import { ScrollableContainer } from "../../../design-system/display/pageBodies/ScrollableContainer.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { chartSummary } from "../../records/months.ts";
import { useExpenseMonthlySummaries } from "../../records/useExpenseMonthlySummaries.ts";
import { useExpensesList } from "../../records/useExpensesList.ts";
import { ExpenseCategoryCards } from "./ExpenseCategoryCards.tsx";
import { ExpensesSection } from "./ExpensesSection.tsx";
import { MonthSection } from "./MonthSection.tsx";
import styles from "./overview.module.css";
import { useAddExpenseAction } from "./useAddExpenseAction.ts";
import { useMonthChoice } from "./useMonthChoice.ts";

/**
 * The href is both the React key of an item and what the create action is recognised by, so no two
 * items may share one.
 */
const QUICK_ACTIONS = [
  { iconName: "add", i18nTitle: "AddNewExpense", href: ROUTES.EXPENSES_CREATE },
  { iconName: "receipt", i18nTitle: "SeeAllExpenses", href: ROUTES.EXPENSES_LIST },
  { iconName: "report", i18nTitle: "ViewAnalytics", href: ROUTES.EXPENSES_REPORTS },
  { iconName: "reload", i18nTitle: "ManageRecurringExpenses", href: ROUTES.EXPENSES_TEMPLATES },
  { iconName: "tag", i18nTitle: "ManageCategories", href: ROUTES.SETTINGS_EXPENSES_CATEGORIES },
  { iconName: "settings", i18nTitle: "ExpenseSettings", href: ROUTES.SETTINGS_EXPENSES },
] as const;

/** One month of the current branch, and where it is heading. */
export function ExpensesOverviewPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { isSmallScreen, isLargeScreen } = useTessaroScreenBreakpoint();
  // Undefined for a user who may not add expenses. The page's quick action, the button beside the
  // chart and the first item of the quick actions then all disappear.
  const add = useAddExpenseAction();
  const { choice, summary, summaryReading, list } = useExpensesOverviewState();
  // The figures stay undefined until there is a summary, which keeps a false zero off the page.
  // choice.today is undefined outside the running month, so chartSummary can tell that month from
  // the others. The cards are left out when the summary failed and none is at hand, for their
  // skeleton would stay beside the failure.
  return (
    <PageLayout
      href={ROUTES.EXPENSES_OVERVIEW}
      headerSlot={<PageHeader iconName="receipt" title={t("Expenses")} />}
      pageQuickActions={add && [add]}
    >
      <ScrollableContainer>
        <div className={styles.sections}>
          <MonthSection
            {...summaryReading}
            choice={choice}
            label={choice.selectedLabel}
            figures={summary && chartSummary(summary, choice.month.days, choice.today)}
            actions={
              <>
                {add && !isSmallScreen && <SolidButton onPress={add.onClick}>{t("AddExpense")}</SolidButton>}
                <IconButton
                  iconName="report"
                  buttonName={t("ExpenseReports")}
                  onPress={() => void navigate(ROUTES.EXPENSES_REPORTS)}
                />
              </>
            }
          />
          {(summary || !summaryReading.error) && <ExpenseCategoryCards summary={summary} />}
          <div className={styles.columns}>
            <ExpensesSection
              {...list}
              header={t("RecentExpenses")}
              limit={10}
              hasFrame={isLargeScreen}
              month={choice.month}
            />
            <Card variant={isLargeScreen ? "simple" : "section"} header={t("QuickActions")}>
              {QUICK_ACTIONS.filter(({ href }) => add || href !== ROUTES.EXPENSES_CREATE).map(
                ({ iconName, i18nTitle, href }) => (
                  <ActionItem
                    key={href}
                    iconName={iconName}
                    title={t(i18nTitle)}
                    onClick={() => void navigate(href)}
                  />
                ),
              )}
            </Card>
          </div>
        </div>
      </ScrollableContainer>
    </PageLayout>
  );
}

function useExpensesOverviewState() {
  const choice = useMonthChoice();
  // The same id serves as first and last month, so a single month is asked for, while the list
  // takes the month's bounds in time.
  const { id, fromDateTime, toDateTime } = choice.month;
  // Taking the summaries out leaves the state of the reading, error and refetch among it, to be
  // spread into MonthSection. Unread summaries stay undefined below; a read answer that lacks the
  // month becomes an empty summary, so that "not known yet" and "nothing spent" remain apart.
  const { summaries, ...summaryReading } = useExpenseMonthlySummaries({ fromMonth: id, toMonth: id });
  // The services may leave out a month in which nothing was spent.
  const summary: Partial<ExpenseMonthlySummary> | undefined =
    summaries && (summaries.find(({ month }) => month === id) ?? {});
  // Not read to its end, unlike the list of the category page: the total here comes from the
  // summary, and ten rows are shown at most.
  const list = useExpensesList({ fromDateTime, toDateTime, queryKeySuffix: ["overview-month"] });
  return { choice, summary, summaryReading, list };
}
