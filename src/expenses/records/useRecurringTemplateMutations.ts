/*
 * Edits and deletes recurring expense templates and brings the cache into line afterwards. An edit
 * reads the stored template, applies the changes, writes it and puts the saved version into the
 * cached lists, all before `thenRefresh` has the expense data read anew. Deletions go one by one
 * through `removeEach`.
 */
import { useQueryClient } from "@tanstack/react-query";
import i18next from "i18next";
import type { RecurringExpenseTemplate as Template } from "../../../contracts/records/Expense.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { type Changes, saveChanges } from "../../core/services/recordChanges.ts";
import { callPutRecurringExpenseTemplate } from "./expenseCalls.ts";
import { toBranchScope } from "./useExpenseScope.ts";
import { useExpenseWrites } from "./useExpenseWrites.ts";
import { readTemplates } from "./useRecurringExpenses.ts";

export function useRecurringTemplateMutations() {
  const queryClient = useQueryClient();
  const { thenRefresh, removeEach } = useExpenseWrites();

  /** Its page shows it as it was saved, without waiting for another reading. */
  function keep(saved: Template): Template {
    // Goes through each cached list of the business, whatever its branch or filters. Lists not yet
    // read stay undefined, and lists without this template keep their entries.
    queryClient.setQueriesData<Template[]>(
      { queryKey: QUERY_KEYS.expenses.recurring(saved.businessId) },
      (list) => list?.map((template) => (template.templateId === saved.templateId ? saved : template)),
    );
    return saved;
  }

  return {
    editTemplate: (edited: Template, changes: Changes<Template>) =>
      thenRefresh(
        saveChanges<Template>({
          async read() {
            // Looks in the template's own branch, which need not be the current one.
            const stored = await findTemplate(edited);
            if (stored) return stored;
            throw new Error(i18next.t("RecordNotFound", { name: i18next.t("RecurringExpense") }));
          },
          async write(template) {
            const { businessId } = template;
            return (await callPutRecurringExpenseTemplate({ businessId, template, operation: "EDIT" }))
              .template;
          },
          changes,
        }).then(keep),
      ),
    /** The expenses that they have made stay. */
    deleteTemplates: (templates: Template[]) =>
      removeEach(templates, {
        send: ({ businessId, branchId, templateId }) =>
          callPutRecurringExpenseTemplate({
            businessId,
            template: { templateId, branchId },
            operation: "DELETE",
          }),
        // Gone means that a full reading of its branch no longer lists it.
        isGone: async (template) => (await findTemplate(template)) === undefined,
      }),
  };
}

/**
 * Returns undefined where the list has no such id. Each call reads the branch's whole list.
 */
const findTemplate = async ({ businessId, branchId, templateId }: Template) =>
  (await readTemplates(toBranchScope(businessId, branchId))).find((other) => other.templateId === templateId);
