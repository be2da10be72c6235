/*
 * Supplies an expense form with its record, its schema and its save. Without an id the record is a
 * set of defaults and saving creates an expense; with one the stored expense is loaded and saving
 * edits it. Both kinds of save run inside the receipts handle, which passes in the addresses to
 * store. Something must have filled that ref by then, because save and cancel skip the handle
 * while it is null.
 */
import { useRef, useState } from "react";
import type { Expense } from "../../../../contracts/records/Expense.ts";
import { joinEdit } from "../../../core/services/recordChanges.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import type { FormEdit } from "../../../design-system/forms/useRecordForm.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { useExpenseDetails } from "../../records/useExpenseDetails.ts";
import { useExpenseMutations } from "../../records/useExpenseMutations.ts";
import { useExpenseScope } from "../../records/useExpenseScope.ts";
import { createExpenseFormDefaults, type ExpenseFormValues, expenseFormSchema } from "./expenseForms.ts";
import type { ReceiptsHandle } from "./ReceiptsCard.tsx";

/** The record and the save of the expense with this id, or of a new one. */
export function useExpenseForm(id: string | undefined) {
  const { businessId, branchId = "" } = useExpenseScope();
  const currency = useBusinessCurrency();
  // Read once, on the first render, so the default date doesn't move with later renders.
  const [date] = useState(nowInSeconds);
  const { expense, error, refetch } = useExpenseDetails({ expenseId: id });
  const { createExpense, beginAnotherExpense, editExpense } = useExpenseMutations();
  const receipts = useRef<ReceiptsHandle>(null);

  // The rule is split off so that it isn't written into the expense; creation takes it as its own
  // argument, with "none" where it is absent.
  const save = async ({
    values: { rrule = "none", ...values },
    changes,
    before,
    findBefore,
  }: FormEdit<ExpenseFormValues>) =>
    receipts.current?.saveWithReceipts(async (receiptUrls) => {
      if (id === undefined)
        return fillGaps(await createExpense({ expense: { ...values, receiptUrls }, rrule }));
      // Some may have arrived after the press on "Save".
      const typed = { ...before, ...changes(before), receiptUrls };
      // The edit is a function of the stored record, so the base for the join is looked up in the
      // record that editExpense passes in.
      return fillGaps(
        await editExpense(values, (stored) => joinEdit<Expense>(findBefore(stored), typed)(stored)),
      );
    });

  return {
    existingExpense: expense,
    receipts,
    form: {
      record:
        id === undefined
          ? createExpenseFormDefaults({ businessId, branchId, currency, date })
          : expense && fillGaps(expense),
      error,
      refetch,
      schema: expenseFormSchema,
      save,
      onCancel() {
        receipts.current?.cancel();
        beginAnotherExpense();
      },
    },
  };
}

/**
 * Used on the loaded record and on what a save returns, so the form meets the same shape both
 * times.
 */
const fillGaps = (expense: ExpenseFormValues): ExpenseFormValues => ({
  ...expense,
  notes: expense.notes ?? "",
  receiptUrls: expense.receiptUrls ?? [],
});
