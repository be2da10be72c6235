/*
 * Asks for a paper size and exports the receipts of the chosen payments as PDFs in a zip. While
 * the export runs, the size is locked, the overlay cannot be dismissed and a progress bar counts
 * the finished receipts. The dialog closes itself once the export has resolved.
 */
import { useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { ToastProgress } from "../../../design-system/toasts/ToastProgress.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { RECEIPT_SIZE } from "../../../receipts/records/receiptSettings.ts";
import type { SelectionDialogProps } from "./SelectionDialogProps.ts";
import { useExportPaymentsToPdf } from "./useExportPaymentsToPdf.ts";

/**
 * The values carry no label of their own and serve as the keys of the select, so they have to
 * match the members of RECEIPT_SIZE that the state holds.
 */
const RECEIPT_EXPORT_SIZE_OPTIONS = (["A4", "A5", "80mm", "55mm"] as const).map((value) => ({ value }));

export function ExportReceiptsDialog({ payments, onClose }: SelectionDialogProps) {
  const { t } = useTranslation();
  // Joins the progress bar to the text above it for screen readers. A generated id stays unique on
  // the page.
  const progressId = useId();
  const [receiptSize, setReceiptSize] = useState<RECEIPT_SIZE>(RECEIPT_SIZE.S_A4);
  // The progress counts receipts, and the bar wants a rounded percentage: 3 of 8 gives 38.
  const { isExporting, progress, exportPaymentsToPdf } = useExportPaymentsToPdf();
  return (
    <Overlay
      isOpen
      setOpen={onClose}
      header={t("ExportReceiptsToPDF")}
      isDismissable={!isExporting}
      doneAction={{
        label: t(isExporting ? "Exporting" : "ExportAsZip"),
        isLoading: isExporting,
        // Closing waits for the promise, so the progress stays in view until the end.
        onPress: () => void exportPaymentsToPdf({ payments, receiptSize }).then(onClose),
      }}
    >
      <MobilePaddingDialog>
        <Stack>
          <Text>{t("ExportingFieldReceipts", { count: payments.length })}</Text>
          <Select
            label={t("ReceiptFormat")}
            items={RECEIPT_EXPORT_SIZE_OPTIONS}
            selectedKey={receiptSize}
            onSelectionChange={setReceiptSize}
            isDisabled={isExporting}
          />
          {isExporting && (
            <Stack $size="S_100">
              <Text
                id={progressId}
              >{`${t("GeneratingPDFs")} (${progress.current} / ${progress.total})`}</Text>
              <ToastProgress
                labelledBy={progressId}
                progress={Math.round((100 * progress.current) / progress.total)}
              />
            </Stack>
          )}
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}
