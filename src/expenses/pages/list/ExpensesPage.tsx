/*
 * Shows expenses as a collection that can be searched, filtered, exported and deleted from, with a
 * dialog for the monthly bundle. The outer component only provides the store; the inner one reads
 * it and so must stay below the provider. The table query supplies the list, useCollectionPage
 * joins it with the columns, and the resulting page object feeds the header, the toasts, the
 * selection and the table. A filter that arrives with a navigation is written into the store, from
 * where the query can pick it up.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Expense } from "../../../../contracts/records/Expense.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useNavigationStateIntent } from "../../../core/addresses/useNavigationStateIntent.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import { useCollectionStore } from "../../../design-system/collection/store/TableStoreContext.ts";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { buildExpenseDetailsLink } from "../../records/expenseLinks.ts";
import { findPicture } from "../../records/receipts.ts";
import { labelCategory, useExpenseCategoryMap } from "../../records/useExpenseCategoryMap.ts";
import { useExpenseMutations } from "../../records/useExpenseMutations.ts";
import { ExpenseRow } from "../../widgets/ExpenseRow.tsx";
import { MonthlyExpenseBundleModal } from "../../widgets/MonthlyExpenseBundleModal.tsx";
import { buildExpenseCrumbs } from "../expenseBreadcrumbs.ts";
import styles from "../pages.module.css";
import { createExpensesStore } from "./createExpenseStores.ts";
import { useExpenseColumns } from "./expenseColumns.tsx";
import { EXPENSE_FILTERS, useExpensesTableQuery } from "./useExpensesTableQuery.ts";

/**
 * Made once outside the component, so its identity is the same on each render. The row is a
 * component and not inline markup because it calls a hook of its own.
 */
const LIST = { renderRow: (expense: Expense) => <ListRow expense={expense} /> };

/** All expenses of the current branch. */
export const ExpensesPage = () => (
  <CollectionStoreProvider createStore={createExpensesStore}>
    <Expenses />
  </CollectionStoreProvider>
);

function Expenses() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // The store itself, not a piece of its state: it is asked with getState at the moment an intent
  // arrives.
  const store = useCollectionStore();
  // Without the right to edit or delete, the collection gets undefined in place of the action.
  const { canEdit, canDelete } = useCanUserAccessThisPage({ href: ROUTES.EXPENSES_LIST });
  const { categoryMap } = useExpenseCategoryMap();
  const { deleteExpenses } = useExpenseMutations();
  const { columns, cardConfig } = useExpenseColumns();
  const [isBundleOpen, setBundleOpen] = useState(false);
  // As long as isDated is false, a note above the list says that it reaches back 90 days.
  const { list, isDated } = useExpensesTableQuery();
  const page = useCollectionPage({
    list,
    columns,
    getItemKey: ({ expenseId }: Expense) => expenseId,
    fieldLabelKey: "Expense",
    searchLabel: t("SearchExpenses"),
    describeFailure,
  });
  useNavigationStateIntent({
    onFilterIntent({ tokens, operation }) {
      // The order matters: the old filters go first, then the tokens of the link are set. The
      // other way round, clearing would take the new tokens away as well.
      page.clearFilters();
      store.getState().ec_onFilterQueryChange({ tokens, operation });
      // Opened so that the user sees which filters the link has brought.
      store.getState().ec_setIsFilterOpen(true);
      // The link leaves the history, so that "Back" from an expense finds the filters as they were left.
      void navigate(ROUTES.EXPENSES_LIST, { replace: true });
    },
  });

  const title = t("AllExpenses");
  const create = { label: t("CreateExpense"), onPress: () => void navigate(ROUTES.EXPENSES_CREATE) };
  // An empty description counts as missing here, so an expense with description "" and id "e7" is
  // named "e7" in the deletion.
  const deletion = {
    deleteItems: deleteExpenses,
    selectedNames: page.selectedItems.map(({ description, expenseId }) => description || expenseId),
  };
  // The choices for the category filter come from the category map: its key is the value to filter
  // by, and also the label where labelCategory gives none. With no categories the list of choices
  // is empty.
  return (
    <PageLayout
      href={ROUTES.EXPENSES_LIST}
      toasts={page.toasts}
      headerSlot={
        <PageHeader
          iconName="receipt"
          title={title}
          breadcrumbs={{ items: buildExpenseCrumbs(t, { label: title, href: ROUTES.EXPENSES_LIST }) }}
          {...page.headerProps}
        />
      }
    >
      {!isDated && (
        <Text $preset="pSmall" $colorTheme="subtle" className={styles.reach}>
          {t("ExpensesOfLast90Days")}
        </Text>
      )}
      <CollectionPage
        page={page}
        iconName="receipt"
        names={{ one: t("expense"), many: t("expenses") }}
        emptyTitle={t("NoFieldFoundd", { field: t("expenses") })}
        emptyText=""
        cardConfig={cardConfig}
        listConfig={LIST}
        onItemPress={({ expenseId }) => void navigate(buildExpenseDetailsLink(expenseId))}
        filteringProperties={EXPENSE_FILTERS}
        filteringOptions={[...categoryMap].map(([value, category]) => ({
          propertyKey: "categoryId",
          value,
          label: labelCategory(category) ?? value,
        }))}
        create={canEdit ? create : undefined}
        deletion={canDelete ? deletion : undefined}
        lastMenuItems={[
          ...page.exportItems,
          {
            id: "downloadMonthlyBundle",
            i18nLabel: "DownloadMonthlyExpenseBundle",
            iconName: "archive",
            // The dialog is part of the page at all times; this only flips the state that it gets
            // as isOpen.
            onClick: () => setBundleOpen(true),
          },
        ]}
      />
      <MonthlyExpenseBundleModal isOpen={isBundleOpen} setOpen={setBundleOpen} />
    </PageLayout>
  );
}

/**
 * Looks up the category for each row by itself. An empty description shows as "-", so that the row
 * keeps a title.
 */
function ListRow({ expense }: { expense: Expense }) {
  const { findCategory } = useExpenseCategoryMap();
  return (
    <ExpenseRow
      record={expense}
      picture={findPicture(expense)}
      mark={<Icon iconName="receipt" color="subtle" />}
      title={expense.description || "-"}
      after={<Icon iconName="chevronRight" size="small" color="subtle" />}
    >
      {labelCategory(findCategory(expense))}
    </ExpenseRow>
  );
}
