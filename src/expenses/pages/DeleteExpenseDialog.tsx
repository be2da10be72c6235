/*
 * Confirms and carries out the deletion of either an expense or a recurring template. The kind of
 * record selects the wording, the mutation and the page to go to as one set, so `proceed` needs no
 * further distinction. The reason for a failed attempt is kept in state and shown under the
 * question.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Expense, RecurringExpenseTemplate } from "../../../contracts/records/Expense.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useIsShown } from "../../design-system/behaviour/useIsShown.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { TessaroConfirmProceedModal } from "../../design-system/overlays/TessaroConfirmProceedModal.tsx";
import { FailureBanner } from "../../design-system/toasts/FailureBanner.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { useLastingToast } from "../../shell/frame/useLastingToast.ts";
import { useExpenseMutations } from "../records/useExpenseMutations.ts";
import { useRecurringTemplateMutations } from "../records/useRecurringTemplateMutations.ts";

export interface DeleteExpenseDialogProps {
  record: Expense | RecurringExpenseTemplate;
  isOpen: boolean;
  setOpen(isOpen: boolean): void;
}

/** Asks, deletes and leaves the record's page. When that is refused, the record stays and the reason shows here. */
export function DeleteExpenseDialog({ record, isOpen, setOpen }: DeleteExpenseDialogProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // A ref, so `proceed` can read the present value after its await instead of the one from the
  // render it started in.
  const isShown = useIsShown();
  const tell = useLastingToast();
  const { deleteExpenses } = useExpenseMutations();
  const { deleteTemplates } = useRecurringTemplateMutations();
  const [failure, setFailure] = useState<unknown>();
  // The `expenseId` key tells the two kinds apart and narrows the type for each mutation. An
  // expense without a description is called by the translated word for "expense" in the question.
  const { header, question, remove, next } =
    "expenseId" in record
      ? {
          header: t("DeleteFieldd", { field: t("expense") }),
          question: t("ConfirmDeletingDesc", { field: record.description || t("expense") }),
          remove: () => deleteExpenses([record]),
          next: ROUTES.EXPENSES_OVERVIEW,
        }
      : {
          header: t("DeleteRecurringExpense"),
          question: t("DeleteRecurringExpenseMessage"),
          remove: () => deleteTemplates([record]),
          next: ROUTES.EXPENSES_TEMPLATES,
        };

  async function proceed() {
    // Removes the reason of an earlier attempt, so it does not show during a new one.
    setFailure(undefined);
    try {
      await remove();
    } catch (reason) {
      setFailure(reason);
      // It may have been dismissed while the answer was on its way.
      setOpen(true);
      // Without this return, a refused deletion would go on to the success message and leave the
      // page.
      return;
    }
    tell({ color: "success", iconName: "successful", title: t("Deleted") });
    setOpen(false);
    // Someone who has already moved on is not pulled away from where they are. `replace` takes the
    // deleted record's page out of the history entry, so Back does not return to it.
    if (isShown.current) void navigate(next, { replace: true });
  }

  return (
    <TessaroConfirmProceedModal
      visible={isOpen}
      header={header}
      confirmActionButton={
        <SolidButton $color="danger" iconName="delete">
          {t("Delete")}
        </SolidButton>
      }
      onProceed={proceed}
      onDismiss={() => {
        // Dismissing does not cancel a deletion under way. It clears the reason, so the next
        // opening starts with the question alone.
        setOpen(false);
        setFailure(undefined);
      }}
    >
      <Stack>
        <Text>{question}</Text>
        <FailureBanner failure={failure} />
      </Stack>
    </TessaroConfirmProceedModal>
  );
}
