// How the lists of expenses and of templates show a record, in a table and on a card.
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type {
  Expense,
  ExpenseFacts,
  RecurringExpenseTemplate,
} from "../../../../contracts/records/Expense.ts";
import { CatalogueCardCell } from "../../../catalogue/widgets/CatalogueCardCell.tsx";
import { CatalogueCardContent } from "../../../catalogue/widgets/CatalogueCardContent.tsx";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import type { CardConfig } from "../../../design-system/collection/table/CollectionForm.ts";
import {
  type ColumnSketch,
  describeColumns,
} from "../../../design-system/collection/table/describeColumns.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { buildExpenseDetailsLink, buildExpenseTemplateDetailsLink } from "../../records/expenseLinks.ts";
import { findPicture } from "../../records/receipts.ts";
import { labelCategory, useExpenseCategoryMap } from "../../records/useExpenseCategoryMap.ts";

/** Together as wide as the list at a desk. */
export function useExpenseColumns() {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const shared = useSharedColumns();
  // Columns and card are rebuilt only when the shared columns, the time format or the language
  // function change.
  return useMemo(() => {
    const { description, category, amount, notes } = shared;
    // The id serves twice, as the name of the column and as the key read from the expense, so it
    // must be a field that holds a timestamp.
    const timeColumn = (
      id: "date" | "createdAt",
      header: string,
      format: DATE_FORMAT,
    ): ColumnSketch<Expense> => ({
      id,
      header,
      icon: "time",
      size: 246,
      // The text is the formatted time, the value the bare timestamp.
      text: (expense) => formatTime({ timestamp: expense[id], format }),
      value: (expense) => expense[id],
    });
    const date = timeColumn("date", t("Date"), DATE_FORMAT.FRIENDLY_DATE);
    const createdAt = timeColumn("createdAt", t("createdAt"), DATE_FORMAT.FRIENDLY_DATE_TIME);
    // A copy with the link added; the shared column itself stays untouched, because the templates
    // put a different link on it.
    const linked: ColumnSketch<Expense> = {
      ...description,
      link: ({ expenseId }) => buildExpenseDetailsLink(expenseId),
    };
    // The sizes add up to 246 + 160 + 226 + 140 + 174 + 246 = 1192, so a change to one of them
    // needs a counterpart in another to keep the total. The card leaves out createdAt and shows
    // the description as its name instead of as a fact.
    return {
      columns: describeColumns<Expense>([date, category, linked, amount, notes, createdAt]),
      cardConfig: describeCard<Expense>([amount, category, date, notes], (expense) => ({
        name: expense.description || "-",
        imageUrl: findPicture(expense),
      })),
    };
  }, [shared, formatTime, t]);
}

/**
 * Templates get no time columns, which leaves 226 + 160 + 140 + 174 = 700 in width.
 */
export function useRecurringExpenseColumns() {
  const shared = useSharedColumns();
  return useMemo(() => {
    const { description, category, amount, notes } = shared;
    const linked: ColumnSketch<RecurringExpenseTemplate> = {
      ...description,
      link: ({ templateId }) => buildExpenseTemplateDetailsLink(templateId),
    };
    // Unlike the card of an expense, this one tries the text of the category before it falls back
    // to "-".
    return {
      columns: describeColumns<RecurringExpenseTemplate>([linked, category, amount, notes]),
      cardConfig: describeCard<RecurringExpenseTemplate>([amount, category, notes], (template) => ({
        name: template.description || category.text(template) || "-",
      })),
    };
  }, [shared]);
}

/**
 * Typed by the facts that expenses and templates have in common, so that the same columns fit both
 * lists.
 */
type SharedColumns = Record<"description" | "category" | "amount" | "notes", ColumnSketch<ExpenseFacts>>;

/**
 * The result must keep its identity between renders, since both column hooks list it as a
 * dependency; a fresh object each time would rebuild their columns on each render.
 */
function useSharedColumns(): SharedColumns {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const { findCategory } = useExpenseCategoryMap();
  return useMemo(
    () => ({
      description: {
        id: "description",
        header: t("Description"),
        icon: "note",
        size: 226,
        text: (item) => item.description,
      },
      category: {
        id: "category",
        header: t("Category"),
        icon: "tag",
        size: 160,
        // What is shown is the label, while the value is the bare name, or undefined if no
        // category is found.
        text: (item) => labelCategory(findCategory(item)),
        value: (item) => findCategory(item)?.name,
      },
      amount: {
        id: "amount",
        header: t("Amount"),
        icon: "balance",
        size: 140,
        // The currency of the record comes first, and that of the business steps in where the
        // record has none or an empty one.
        text: (item) => formatMoney(item.amount, item.currency || currency),
        value: (item) => item.amount,
      },
      notes: { id: "notes", header: t("Notes"), icon: "note", size: 174, text: (item) => item.notes },
    }),
    [t, currency, findCategory],
  );
}

/** A fact goes with its column, and is left out where it has no value. */
const describeCard = <Item,>(
  facts: ColumnSketch<Item>[],
  describeHead: (item: Item) => { name: string; imageUrl?: string | undefined },
): CardConfig<Item> => ({
  // A fact is hidden only by an explicit false: with { notes: false } the notes go, while a column
  // without an entry, or no visibility at all, counts as shown. After that, facts with an empty
  // text are dropped too.
  renderCard: (item, options) => (
    <CatalogueCardContent
      {...describeHead(item)}
      options={options}
      cells={facts
        .filter(({ id, text }) => options.columnVisibility?.[id] !== false && text(item))
        .map(({ id, icon, text }) => (
          <CatalogueCardCell key={id} iconName={icon}>
            <Text $colorTheme="subtle" $clampTextRow={2}>
              {text(item)}
            </Text>
          </CatalogueCardCell>
        ))}
    />
  ),
});
