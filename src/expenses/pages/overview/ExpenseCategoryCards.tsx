/*
 * Shows what a month cost per category, as cards that lead to the pages of the categories. The
 * categories come from the expense settings and the amounts from the summary that the page hands
 * in; rankCategories joins the two into entries. Without entries there is nothing but the failure
 * of the settings to show. With entries but no summary, a skeleton keeps the place of the cards.
 */
import clsx from "clsx";
import { Trans, useTranslation } from "react-i18next";
import type { ExpenseMonthlySummary } from "../../../../contracts/records/Expense.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { WebOrRouterLink } from "../../../design-system/links/WebOrRouterLink.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { buildExpenseCategoryLink } from "../../records/expenseLinks.ts";
import { rankCategories } from "../../records/months.ts";
import { useExpenseSettings } from "../../records/useExpenseSettings.ts";
import styles from "./overview.module.css";

export interface ExpenseCategoryCardsProps {
  /** Undefined while it is being read. */
  summary: Partial<ExpenseMonthlySummary> | undefined;
}

/** A card for each category that the branch has stored. */
export function ExpenseCategoryCards({ summary }: ExpenseCategoryCardsProps) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const { categories, error, refetch } = useExpenseSettings();
  // An unread summary is passed as an empty one, so that the entries can be counted before the
  // amounts are known. Their amounts are not shown until the summary is there.
  const entries = rankCategories(categories, summary ?? {});
  // The test is for entries and not for the error, so categories at hand stay on show when reading
  // the settings anew fails. The retry reads the settings, not the summary.
  if (entries.length === 0) return <ReadingFailure failure={error} onRetry={refetch} />;
  // An empty summary object is truthy and gives cards, for the month has been read; only a missing
  // one gives the skeleton. A count of 1 takes the singular word, 0 and 2 the plural.
  return (
    <Stack $size="S_200">
      <SectionHeader
        description={
          <Trans
            i18nKey="ExpenseCategoryCustomiseHintSummary"
            components={{ 1: <Link inline href={ROUTES.SETTINGS_EXPENSES_CATEGORIES} /> }}
          />
        }
      >
        {t("ExpenseCategories")}
      </SectionHeader>
      {summary ? (
        <div className={styles.categories}>
          {entries.map(({ categoryId, emoji, name, amount, count }) => (
            <WebOrRouterLink
              key={categoryId}
              href={buildExpenseCategoryLink(categoryId)}
              className={clsx(styles.link, styles.category)}
            >
              <Text $clampTextRow={1}>{`${emoji} ${name}`}</Text>
              <Text $preset="h4">{formatMoney(amount, currency)}</Text>
              <Text $preset="pSmall" $colorTheme="subtle">
                {`${count} ${t(count === 1 ? "expense" : "expenses")}`}
              </Text>
            </WebOrRouterLink>
          ))}
        </div>
      ) : (
        <Skeleton skeletonMinHeight={112} />
      )}
    </Stack>
  );
}
