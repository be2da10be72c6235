/*
 * Shows the facts that expenses and recurring templates have in common, so both details pages use
 * the same card. Values that belong to one kind come in as `children` and join the same columns.
 * Notes follow below, and are left out when there are none.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { ExpenseFacts } from "../../../../contracts/records/Expense.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { labelCategory, useExpenseCategoryMap } from "../../records/useExpenseCategoryMap.ts";
import styles from "../pages.module.css";

export interface FactsCardProps {
  header: string;
  record: ExpenseFacts;
  /** More values, before the notes. */
  children?: ReactNode;
}

/**
 * Missing values show as "-". The amount is tested for truthiness, so 0 also shows as "-", while
 * 12.5 goes through `formatMoney` with the record's currency.
 */
export function FactsCard({ header, record, children }: FactsCardProps) {
  const { t } = useTranslation();
  // The categories are those for the record's branch. If no label results for the record, the
  // field shows "-".
  const { findCategory } = useExpenseCategoryMap(record.branchId);
  const { description, amount, currency, notes } = record;
  return (
    <Card header={header}>
      <Stack className={styles.facts}>
        <ColumnLayout columns={4} minColumnWidth={220}>
          <LabelledValue label={t("Description")}>{description || "-"}</LabelledValue>
          <LabelledValue label={t("Amount")}>{amount ? formatMoney(amount, currency) : "-"}</LabelledValue>
          <LabelledValue label={t("Category")}>{labelCategory(findCategory(record)) || "-"}</LabelledValue>
          {children}
        </ColumnLayout>
        {notes && (
          <LabelledValue label={t("Notes")}>
            <Text className={styles.notes}>{notes}</Text>
          </LabelledValue>
        )}
      </Stack>
    </Card>
  );
}
