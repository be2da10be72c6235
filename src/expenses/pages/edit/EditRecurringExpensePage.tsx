/*
 * Edits the recurring template that the address names by templateId. The hook at the end reads the
 * template and supplies the record, the schema and the save function, which the page spreads into
 * RecordPage around the shared facts fields and the schedule fields. Deleting goes another way: a
 * button opens a dialog, which gets the record as the hook returns it and not the values typed so
 * far.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { RecurringExpenseTemplate } from "../../../../contracts/records/Expense.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import type { FormEdit } from "../../../design-system/forms/useRecordForm.ts";
import { useLastingToast } from "../../../shell/frame/useLastingToast.ts";
import { RecordPage } from "../../../shell/record/RecordPage.tsx";
import { buildExpenseTemplateDetailsLink, buildExpenseTemplateEditLink } from "../../records/expenseLinks.ts";
import { useRecurringTemplate } from "../../records/useRecurringExpenses.ts";
import { useRecurringTemplateMutations } from "../../records/useRecurringTemplateMutations.ts";
import { DeleteExpenseDialog } from "../DeleteExpenseDialog.tsx";
import { buildTemplateCrumbs } from "../expenseBreadcrumbs.ts";
import { FIELD_NAMES, recurringExpenseFormSchema } from "./expenseForms.ts";
import { FactsFields } from "./FactsFields.tsx";
import { RecurringScheduleFields } from "./RecurringScheduleFields.tsx";

export function EditRecurringExpensePage() {
  const { t } = useTranslation();
  const { templateId = "" } = useParams();
  // Rights are asked for the list of templates, which is also the listHref below. The delete
  // button needs both answers: canDelete must be true and isDemoDisabled false.
  const { canDelete, isDemoDisabled } = useCanUserAccessThisPage({ href: ROUTES.EXPENSES_TEMPLATES });
  const form = useEditRecurringExpenseForm(templateId);
  // The button only sets this flag. The dialog is mounted once form.record exists, so it never has
  // to deal with a template that is still being read.
  const [isAsking, setAsking] = useState(false);
  return (
    <RecordPage<RecurringExpenseTemplate>
      {...form}
      href={ROUTES.EXPENSES_TEMPLATE_EDIT}
      formName={t("RecurringExpense")}
      heading={({ description }) => ({
        title: description || t("RecurringExpenseDetails"),
        breadcrumbs: buildTemplateCrumbs(t, {
          label: description || t("Edit"),
          href: buildExpenseTemplateEditLink(templateId),
        }),
      })}
      fieldNames={FIELD_NAMES}
      validatesAtOnce
      hidesErrorsBanner
      hasOwnToast
      listHref={ROUTES.EXPENSES_TEMPLATES}
      buildSavedLink={() => buildExpenseTemplateDetailsLink(templateId)}
    >
      <FactsFields header={t("RecurringExpenseDetails")} />
      <RecurringScheduleFields hideNoneOption>
        {canDelete && !isDemoDisabled && (
          <div>
            <Button $color="danger" iconName="delete" onPress={() => setAsking(true)}>
              {t("DeleteThisRecurringExpense")}
            </Button>
          </div>
        )}
      </RecurringScheduleFields>

      {form.record && <DeleteExpenseDialog record={form.record} isOpen={isAsking} setOpen={setAsking} />}
    </RecordPage>
  );
}

function useEditRecurringExpenseForm(templateId: string) {
  const { t } = useTranslation();
  const tell = useLastingToast();
  const { template, error, refetch } = useRecurringTemplate(templateId);
  const { editTemplate } = useRecurringTemplateMutations();
  // These keys are props of RecordPage, because the caller spreads the object. Until the template
  // is there, record stays falsy. Missing notes become an empty string, so the text field begins
  // with a string and not with null or undefined.
  return {
    record: template && { ...template, notes: template.notes ?? "" },
    error,
    refetch,
    schema: recurringExpenseFormSchema,
    async save({ values, changes }: FormEdit<RecurringExpenseTemplate>) {
      // The toast waits for this, so a rejected edit tells of no success and its error goes on to
      // the caller.
      const saved = await editTemplate(values, changes);
      tell({ color: "success", iconName: "successful", title: t("TemplateSavedFutureOnly") });
      return saved;
    },
  };
}
