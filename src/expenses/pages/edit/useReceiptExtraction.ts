import { useMutation } from "@tanstack/react-query";
import { type Path, useFormContext } from "react-hook-form";
import { logger } from "../../../core/logging/logger.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { callExtractExpenseReceipt } from "../../records/expenseCalls.ts";
import { pickScannedFields } from "../../records/receipts.ts";
import { useExpenseSettings } from "../../records/useExpenseSettings.ts";
import type { ExpenseFormValues } from "./expenseForms.ts";

/** Has the services read the receipts of the form around, and fills it in with what they find. */
export function useReceiptExtraction() {
  const { getValues, setValue } = useFormContext<ExpenseFormValues>();
  const { settings, categories } = useExpenseSettings(getValues("branchId"));
  const currency = useBusinessCurrency();
  const scan = useMutation({
    async mutationFn() {
      const { businessId, receiptUrls = [] } = getValues();
      const answer = await callExtractExpenseReceipt({
        businessId,
        receiptUrls,
        categories: categories.map(({ categoryId = "", name = "", emoji = "" }) => ({
          categoryId,
          name,
          emoji,
        })),
        currency,
      });
      const read = pickScannedFields(answer);
      const { confidence: aiConfidence = 0, rawResult: aiRawResult = {} } = answer;
      for (const [name, value] of Object.entries({ ...read, aiExtracted: true, aiConfidence, aiRawResult })) {
        // Checked, or a field that was refused as empty would go on saying so.
        setValue(name as Path<ExpenseFormValues>, value, { shouldDirty: true, shouldValidate: true });
      }
      return Object.keys(read).length > 0;
    },
    onError: (failure) => logger.error("Failed to extract receipt data", failure),
  });
  return {
    isOffered: settings?.aiReceiptScanEnabled === true,
    extractReceipt: () => scan.mutate(),
    isExtracting: scan.isPending,
    hasReadNothing: scan.data === false,
    extractionError: scan.error,
    forget: scan.reset,
  };
}
