/*
 * Lists the templates for recurring expenses, with search, creation and deletion. The search text
 * lives in the collection store, so the inner component must stay below the provider: it reads the
 * text there, hands it to useRecurringExpenses and gives the templates that come back to
 * useCollectionPage. The page object then feeds the header, the toasts, the selection and the
 * table. Pressing a template opens its details, while creating leads to the route for a new
 * expense.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { RecurringExpenseTemplate } from "../../../../contracts/records/Expense.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import { useCollectionState } from "../../../design-system/collection/store/TableStoreContext.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { buildExpenseTemplateDetailsLink } from "../../records/expenseLinks.ts";
import { NO_CATEGORY_EMOJI, useExpenseCategoryMap } from "../../records/useExpenseCategoryMap.ts";
import { useRecurringExpenses } from "../../records/useRecurringExpenses.ts";
import { useRecurringTemplateMutations } from "../../records/useRecurringTemplateMutations.ts";
import { ExpenseRow } from "../../widgets/ExpenseRow.tsx";
import { buildTemplateCrumbs } from "../expenseBreadcrumbs.ts";
import { createRecurringExpensesStore } from "./createExpenseStores.ts";
import { useRecurringExpenseColumns } from "./expenseColumns.tsx";

/**
 * Kept outside the component for a stable identity; the row is a component because it uses a hook.
 */
const LIST = { renderRow: (template: RecurringExpenseTemplate) => <ListRow template={template} /> };

/** The templates of the current branch. A new one comes of an expense that is created with a rule. */
export const RecurringExpensesPage = () => (
  <CollectionStoreProvider createStore={createRecurringExpensesStore}>
    <RecurringExpenses />
  </CollectionStoreProvider>
);

function RecurringExpenses() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { canEdit, canDelete } = useCanUserAccessThisPage({ href: ROUTES.EXPENSES_TEMPLATES });
  // Selects the text alone, and each new text goes straight into the reading below.
  const filterText = useCollectionState((state) => state.ec_filterText);
  const { templates, ...reading } = useRecurringExpenses({ filterText });
  const { deleteTemplates } = useRecurringTemplateMutations();
  const { columns, cardConfig } = useRecurringExpenseColumns();
  // The data and the count stand after the spread, so they win over fields of the same name in the
  // reading. The count is that of the templates returned for the current text: three of them give
  // an allCount of 3.
  const page = useCollectionPage({
    list: { ...reading, data: templates, allCount: templates.length },
    columns,
    getItemKey: ({ templateId }: RecurringExpenseTemplate) => templateId,
    fieldLabelKey: "RecurringExpense",
    searchLabel: t("SearchRecurringExpenses"),
    describeFailure,
  });

  const create = { label: t("CreateExpense"), onPress: () => void navigate(ROUTES.EXPENSES_CREATE) };
  // Names fall back to the id when a description is empty. The question adds a message of its own
  // for templates, which the deletion of expenses doesn't have.
  const deletion = {
    deleteItems: deleteTemplates,
    selectedNames: page.selectedItems.map(({ description, templateId }) => description || templateId),
    question: <Text>{t("DeleteRecurringExpenseMessage")}</Text>,
  };
  // With no filtering properties and no settings, the search text is the one thing this page
  // passes on to narrow the list. As in the list of expenses, a missing right turns the action
  // into undefined.
  return (
    <PageLayout
      href={ROUTES.EXPENSES_TEMPLATES}
      toasts={page.toasts}
      headerSlot={
        <PageHeader
          iconName="receipt"
          title={t("RecurringExpenses")}
          breadcrumbs={{ items: buildTemplateCrumbs(t) }}
          {...page.headerProps}
        />
      }
    >
      <CollectionPage
        page={page}
        iconName="receipt"
        names={{ one: t("recurringExpense"), many: t("recurringExpenses") }}
        cardConfig={cardConfig}
        listConfig={LIST}
        onItemPress={({ templateId }) => void navigate(buildExpenseTemplateDetailsLink(templateId))}
        filteringProperties={[]}
        hasSettings={false}
        create={canEdit ? create : undefined}
        deletion={canDelete ? deletion : undefined}
      />
    </PageLayout>
  );
}

/**
 * Empty strings count as missing in both fallbacks. A template without a description in a category
 * named "Rent" is titled "Rent", and without a category "-". The mark is the emoji of the
 * category, or the general one if there is none.
 */
function ListRow({ template }: { template: RecurringExpenseTemplate }) {
  const category = useExpenseCategoryMap().findCategory(template);
  return (
    <ExpenseRow
      record={template}
      mark={category?.emoji || NO_CATEGORY_EMOJI}
      title={template.description || category?.name || "-"}
    >
      <Badge preset="neutral" size="xsmall" i18nLabel="Recurring" />
    </ExpenseRow>
  );
}
