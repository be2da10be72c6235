/*
 * Sends the receipts of the surrounding form to be read and writes the answer back into its
 * fields. Starting a scan runs the mutation, which collects its input from the form at that
 * moment; on success the fields are set one after the other. The hook needs a form provider above
 * it. What it returns also tells a failed scan from one that succeeded but found no field.
 */
import { useMutation } from "@tanstack/react-query";
import { type Path, useFormContext, useWatch } from "react-hook-form";
import type { ReceiptExtraction } from "../../../../contracts/records/Expense.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { callExtractExpenseReceipt } from "../../records/expenseCalls.ts";
import { pickScannedFields } from "../../records/receipts.ts";
import { useExpenseSettings } from "../../records/useExpenseSettings.ts";
import type { ExpenseFormValues } from "./expenseForms.ts";

/** Has the services read the receipts of the form around, and fills it in with what they find. */
export function useReceiptExtraction() {
  const { getValues, setValue } = useFormContext<ExpenseFormValues>();
  // Watched rather than read once, so another branch in the form brings the settings and
  // categories of that branch.
  const { settings, categories } = useExpenseSettings(
    useWatch<ExpenseFormValues, "branchId">({ name: "branchId" }),
  );
  const currency = useBusinessCurrency();
  const scan = useMutation({
    mutationFn() {
      // Read when the scan starts, so receipts added since the last render go along.
      const { businessId, receiptUrls = [] } = getValues();
      return callExtractExpenseReceipt({
        businessId,
        receiptUrls,
        categories: categories.map(({ categoryId = "", name = "", emoji = "" }) => ({
          categoryId,
          name,
          emoji,
        })),
        currency,
      });
    },
    onError: (failure) => logger.error("Failed to extract receipt data", failure),
  });

  function fillIn(answer: ReceiptExtraction) {
    // An answer without a confidence is stored with 0, and one without a raw result with an empty
    // object; the mark aiExtracted is set either way.
    const { confidence: aiConfidence = 0, rawResult: aiRawResult = {} } = answer;
    const fields = { ...pickScannedFields(answer), aiExtracted: true, aiConfidence, aiRawResult };
    for (const [name, value] of Object.entries(fields)) {
      // Checked, or a field that was refused as empty would go on saying so.
      setValue(name as Path<ExpenseFormValues>, value, { shouldDirty: true, shouldValidate: true });
    }
  }

  return {
    isOffered: settings?.aiReceiptScanEnabled === true,
    // Passed to mutate and not to useMutation, because callbacks given here are dropped once the
    // mutation is reset or the component is gone. That is what forget relies on.
    extractReceipt: () => scan.mutate(undefined, { onSuccess: fillIn }),
    isExtracting: scan.isPending,
    hasReadNothing: scan.isSuccess && Object.keys(pickScannedFields(scan.data)).length === 0,
    extractionError: scan.error,
    /** A scan that is still running then fills in nothing. */
    forget: scan.reset,
  };
}
