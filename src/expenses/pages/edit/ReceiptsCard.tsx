/*
 * Shows the receipts of an expense, takes in new files and can have them scanned. Finished
 * receipts live in the form as addresses, while running uploads and scans are kept by two hooks.
 * The surrounding form reaches in through the handle on the ref, which holds a save back until the
 * uploads are done and drops unfinished work on cancel.
 */
import { type Ref, useImperativeHandle, useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FileDropzone } from "../../../design-system/files/FileDropzone.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { MAX_EXPENSE_RECEIPTS, RECEIPT_ACCEPTED_TYPES } from "../../records/receipts.ts";
import { ReceiptTiles } from "../../widgets/ReceiptTiles.tsx";
import type { ExpenseFormValues } from "./expenseForms.ts";
import { useReceiptExtraction } from "./useReceiptExtraction.ts";
import { useReceiptUploads } from "./useReceiptUploads.ts";

export interface ReceiptsHandle {
  /** Waits for the running uploads, and lets nobody change the receipts until the save is through. */
  saveWithReceipts<Saved>(save: (receiptUrls: string[]) => Promise<Saved>): Promise<Saved>;
  /** What is still being uploaded or scanned stays out of the form. */
  cancel(): void;
}

export interface ReceiptsCardProps {
  ref: Ref<ReceiptsHandle>;
}

export function ReceiptsCard({ ref }: ReceiptsCardProps) {
  const { t } = useTranslation();
  const { value: addresses = [], isDisabled } = useField<ExpenseFormValues, "receiptUrls">("receiptUrls");
  const { uploading, failedNames, upload, abandon, remove, finish } = useReceiptUploads();
  const scan = useReceiptExtraction();
  const [isSaving, setSaving] = useState(false);
  // There is no dependency list, so the handle is rebuilt after each render and its methods call
  // the current finish, abandon and forget.
  useImperativeHandle(ref, () => ({
    async saveWithReceipts(save) {
      // Set before the wait, so the dropzone and the remove buttons are gone during the uploads as
      // well as the save. The finally block brings them back even if either fails.
      setSaving(true);
      try {
        const receiptUrls = await finish();
        // Thrown before save is called, so nothing is sent. An empty list is truthy and passes,
        // which lets an expense without receipts be saved.
        if (!receiptUrls) throw new Error(t("NotSavedWithoutReceipt"));
        // Without this await the finally block would run as soon as save returned its promise, and
        // the receipts would be open to change while the save was still running.
        return await save(receiptUrls);
      } finally {
        setSaving(false);
      }
    },
    cancel() {
      abandon();
      scan.forget();
    },
  }));

  const isOpen = !isDisabled && !isSaving;
  // Running uploads take up places too. With 2 addresses and 3 uploads the count is 5, so at a
  // maximum of 5 the dropzone gives way to plain text, which still reports only the 2 that are
  // finished.
  const count = addresses.length + uploading;
  const limit = t("MaxReceiptsInfo", { current: addresses.length, max: MAX_EXPENSE_RECEIPTS });
  return (
    <Card header={t("Receipts")}>
      <Stack $size="S_200">
        {count > 0 && (
          <ReceiptTiles addresses={addresses} uploading={uploading} onRemove={isOpen ? remove : undefined} />
        )}
        {failedNames.length > 0 && (
          <FailureBanner failure={{ message: t("ReceiptsNotUploaded", { names: failedNames.join(", ") }) }} />
        )}
        {scan.isOffered && addresses.length > 0 && uploading === 0 && (
          <div>
            <Button isDisabled={!isOpen} $isLoading={scan.isExtracting} onPress={scan.extractReceipt}>
              {t(scan.isExtracting ? "Analysing..." : "Analyse Receipt")}
            </Button>
          </div>
        )}
        <FailureBanner failure={scan.extractionError} />
        {scan.hasReadNothing && (
          <div role="status">
            <Toast toastId="nothing-read" variant="banner" color="warning" iconName="info" hideClose>
              {t("NothingReadFromReceipts")}
            </Toast>
          </div>
        )}
        {isOpen && count < MAX_EXPENSE_RECEIPTS ? (
          <FileDropzone
            files={[]}
            acceptedExtension={RECEIPT_ACCEPTED_TYPES}
            limitTxt={limit}
            onChange={(files) => {
              // New files make the outcome of an earlier scan out of date, so it is cleared. A
              // scan that is still running is left to finish.
              if (!scan.isExtracting) scan.forget();
              upload(files);
            }}
          />
        ) : (
          <Text $preset="subtitle" $colorTheme="subtle">
            {limit}
          </Text>
        )}
      </Stack>
    </Card>
  );
}
