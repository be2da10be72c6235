/*
 * Draws the fields that the expense form and the template form share, with the caller's children
 * placed between the category and the notes. The values live in the surrounding react-hook-form
 * context, so nothing is handed back through props. The category is the involved part: one choice
 * writes three form values, and a change of branch can take the choice away again.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { Trans, useTranslation } from "react-i18next";
import type { ExpenseFacts } from "../../../../contracts/records/Expense.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { NumberField } from "../../../design-system/numbers/NumberField.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { useExpenseSettings } from "../../records/useExpenseSettings.ts";
import { FIELD_NAMES } from "./expenseForms.ts";

export interface FactsFieldsProps {
  header: string;
  /** More fields, before the notes. */
  children?: ReactNode;
}

/** What the forms of an expense and of a template both ask. */
export function FactsFields({ header, children }: FactsFieldsProps) {
  const { t } = useTranslation();
  const businessCurrency = useBusinessCurrency();
  // The form's own currency goes first, and the currency of the business steps in when the form
  // has none.
  const currency = useWatch<ExpenseFacts, "currency">({ name: "currency" });
  // Emptiness is held as null, while 0 stays a number: ?? replaces only null and undefined, so a
  // typed 0 still reaches the field and can be judged by validation.
  const amount = useField<ExpenseFacts, "amount">("amount", FIELD_NAMES.amount);
  return (
    <Card header={header}>
      <Stack>
        <FormTextField
          name="description"
          i18nName={FIELD_NAMES.description}
          label={t("Description")}
          placeholder={t("EnterDescription")}
        />
        <ColumnLayout columns={children ? 3 : 2} minColumnWidth={260}>
          <NumberField
            {...amount}
            value={amount.value ?? null}
            fullWidth
            label={t("Amount")}
            currency={currency || businessCurrency}
            placeholder="1"
            onEmptied={() => amount.onChange(null)}
            minValue={0}
          />
          <CategoryField />
          {children}
        </ColumnLayout>
        <FormTextField name="notes" label={t("Notes")} placeholder={t("AddNotesHere")} optional isMultiline />
      </Stack>
    </Card>
  );
}

function CategoryField() {
  const { t } = useTranslation();
  const { getValues, setValue, setError } = useFormContext<ExpenseFacts>();
  const branchId = useWatch<ExpenseFacts, "branchId">({ name: "branchId" });
  const { settings, categoryOptions, error, refetch } = useExpenseSettings(branchId);
  const { value, ref, ...field } = useField<ExpenseFacts, "categoryId">("categoryId", FIELD_NAMES.categoryId);

  const findOption = (categoryId: string) => categoryOptions.find((option) => option.value === categoryId);
  // Read without subscribing. choose writes the id after the name and emoji, so a render caused by
  // the id finds the two that belong to it.
  const { categoryName, categoryEmoji } = getValues();
  // A category that has been removed since still has the name that the record carries.
  const removed =
    value && categoryName && !findOption(value) ? [{ value, label: categoryName, emoji: categoryEmoji }] : [];

  // The branch whose categories were checked last. It starts with the branch at mount, so opening
  // a record with a removed category does not take that category off; only a later change of
  // branch can.
  const checkedBranch = useRef(branchId);
  // An effect event sees the latest value and options when it runs, without making them
  // dependencies, so picking a category does not start the check again.
  const takeOffForeign = useEffectEvent((branch: string | undefined) => {
    if (branch === checkedBranch.current) return;
    checkedBranch.current = branch;
    if (!value || findOption(value)) return;
    // Validation stays off here, because react-hook-form validates asynchronously and its result
    // could replace the message set on the next line. For the same reason setError comes last.
    choose("", false);
    setError("categoryId", { message: "CategoryNotInBranch" });
  });
  useEffect(() => {
    // While settings is missing the check is skipped and checkedBranch keeps the old branch, so
    // the change is still noticed when the settings arrive.
    if (settings) takeOffForeign(branchId);
  }, [settings, branchId]);

  // Name and emoji are stored beside the id, which lets a record show its category after the
  // settings have dropped it. Clearing comes through here too, and empties all three together.
  function choose(categoryId: string, shouldValidate = true) {
    const option = findOption(categoryId);
    setValue("categoryName", option?.label ?? "");
    setValue("categoryEmoji", option?.emoji ?? "");
    setValue("categoryId", categoryId, { shouldDirty: true, shouldValidate });
  }

  return (
    <Stack $size="S_100">
      <Select
        {...field}
        inputRef={ref}
        fullWidth
        label={t("Category")}
        placeholder={t("SelectCategory")}
        items={[...categoryOptions, ...removed]}
        selectedKey={value || null}
        onSelectionChange={(categoryId) => choose(categoryId)}
        description={
          <Trans
            i18nKey="ExpenseCategoryCustomiseHint"
            components={{ 1: <Link inline size="small" href={ROUTES.SETTINGS_EXPENSES_CATEGORIES} /> }}
          />
        }
      />
      {!settings && <ReadingFailure failure={error} onRetry={refetch} />}
    </Stack>
  );
}
