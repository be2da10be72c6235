/*
 * Serves as both the create form and the edit form of an expense, depending on whether the address
 * carries an id. useExpenseForm supplies the props for RecordPage, the expense that exists
 * already, and a ref that the receipts card fills with its handle. The schedule fields belong to a
 * new expense alone; an existing one that came from a template shows a link card to the templates
 * instead.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { TimestampDatePicker } from "../../../design-system/dates/TimestampDatePicker.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { RecordPage } from "../../../shell/record/RecordPage.tsx";
import { buildExpenseDetailsLink, buildExpenseEditLink } from "../../records/expenseLinks.ts";
import { DeleteExpenseDialog } from "../DeleteExpenseDialog.tsx";
import { buildExpenseCrumbs } from "../expenseBreadcrumbs.ts";
import { RecurringLinkCard } from "../RecurringLinkCard.tsx";
import { type ExpenseFormValues, FIELD_NAMES } from "./expenseForms.ts";
import { FactsFields } from "./FactsFields.tsx";
import { ReceiptsCard } from "./ReceiptsCard.tsx";
import { useExpenseForm } from "./useExpenseForm.ts";

/**
 * The dynamic import picks one named export out of the module, so the page does not import the
 * schedule fields statically. A loading card with an estimated height of 180 is the fallback, and
 * PartNotLoaded is passed for a failure.
 */
const RecurringScheduleFields = loadOnDemand(
  async () => (await import("./RecurringScheduleFields.tsx")).RecurringScheduleFields,
  { fallback: <Card isLoading estimatedHeight={180} />, Failure: PartNotLoaded },
);

/** Creates an expense, or edits the one that the address names. */
export function ExpenseDetailsEditPage() {
  const { t } = useTranslation();
  const { id } = useParams();
  const { canDelete, isDemoDisabled } = useCanUserAccessThisPage({ href: ROUTES.EXPENSES_DETAILS });
  // The receipts ref joins the form to the card: ReceiptsCard puts its handle on it, through which
  // a save can wait for uploads and a cancel can drop them.
  const { form, existingExpense, receipts } = useExpenseForm(id);
  const [isAsking, setAsking] = useState(false);
  // Only a missing parameter means a new expense. An id that leads to no expense still counts as
  // an edit, so the page does not turn into a create form.
  const isNew = id === undefined;
  // A new expense has one crumb and an existing one has two, the expense and then Edit. The
  // general label fills in while the expense is unread and also when its description is empty,
  // because || covers both.
  const breadcrumbs = isNew
    ? buildExpenseCrumbs(t, { label: t("Create"), href: ROUTES.EXPENSES_CREATE })
    : buildExpenseCrumbs(
        t,
        { label: existingExpense?.description || t("Expense Details"), href: buildExpenseDetailsLink(id) },
        { label: t("Edit"), href: buildExpenseEditLink(id) },
      );
  return (
    <RecordPage<ExpenseFormValues>
      {...form}
      href={ROUTES.EXPENSES_DETAILS}
      formName={t("Expense")}
      heading={({ description }) => ({
        title: isNew ? t("CreateExpense") : description || t("Expense Details"),
        breadcrumbs,
      })}
      fieldNames={FIELD_NAMES}
      validatesAtOnce
      hidesErrorsBanner
      listHref={ROUTES.EXPENSES_LIST}
      buildSavedLink={({ expenseId }) => buildExpenseDetailsLink(expenseId)}
      createAnotherHref={isNew ? ROUTES.EXPENSES_CREATE : undefined}
      additionalActions={
        !isNew && canDelete && !isDemoDisabled
          ? [{ label: t("Delete"), iconName: "delete", color: "danger", onClick: () => setAsking(true) }]
          : []
      }
    >
      <ReceiptsCard ref={receipts} />
      <FactsFields header={t("Expense Details")}>
        <DateField />
      </FactsFields>
      {isNew && <RecurringScheduleFields />}
      {existingExpense?.templateId && (
        <RecurringLinkCard href={ROUTES.EXPENSES_TEMPLATES}>
          <Text>{t("RecurringExpenseLinkedDesc")}</Text>
        </RecurringLinkCard>
      )}

      {existingExpense && (
        <DeleteExpenseDialog record={existingExpense} isOpen={isAsking} setOpen={setAsking} />
      )}
    </RecordPage>
  );
}

/**
 * Sits below RecordPage in the tree, as the other fields do, while the page component itself sits
 * above it and so could not read a React context provided there.
 */
function DateField() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { ref, ...field } = useField<ExpenseFormValues, "date">("date", FIELD_NAMES.date);
  return (
    <TimestampDatePicker
      {...field}
      inputRef={ref}
      label={t("Date")}
      fullWidth
      isRequired
      allowsEmpty
      isMobile={isSmallScreen}
    />
  );
}
