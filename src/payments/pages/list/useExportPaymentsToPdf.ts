/*
 * Makes a PDF receipt for each payment, packs them into one zip archive and hands it to the
 * device. renderReceipts works through the payments and returns the files beside the numbers of
 * those that failed; exportPaymentsToPdf packs the files and turns the outcome into toasts. Both
 * write one progress state, which also tells whether an export is running.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { usePosSettings } from "../../../checkout/records/usePosSettings.ts";
import { shareOrDownloadFile } from "../../../core/device/shareOrDownloadFile.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { formatTimestamp } from "../../../core/time/timeTexts.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import type { RECEIPT_SIZE } from "../../../receipts/records/receiptSettings.ts";
import { useReceiptGatherer } from "../../../receipts/records/useReceiptProps.ts";
import { formatPaymentId } from "../../records/paymentTexts.ts";

/** Hands over an archive with a receipt for each payment. It never rejects: what is missing is told in a toast. */
export function useExportPaymentsToPdf() {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const gatherReceipt = useReceiptGatherer();
  const { requirePosSettings } = usePosSettings();
  const { timeZone } = useTimeZone();
  // A total of 0 means that no export is running.
  const [progress, setProgress] = useState({ current: 0, total: 0 });

  /** One at a time, so that memory holds one document in the making. */
  async function renderReceipts(payments: readonly Payment[], size: RECEIPT_SIZE) {
    // The PDF modules are fetched only when an export starts. If any of the three fails, no
    // receipt can be made, so the rejection ends the whole export.
    const [posSettings, { renderPdf }, { prepareReceiptPdf }] = await Promise.all([
      requirePosSettings(),
      import("../../../design-system/pdf/renderPdf.ts"),
      import("../../../receipts/widgets/pdf/ReceiptPdfDocument.tsx"),
    ]);
    const files: Record<string, Uint8Array> = {};
    const missing: string[] = [];
    for (const [index, payment] of payments.entries()) {
      const number = formatPaymentId(payment.paymentId);
      // The settings come last, so the ones just fetched replace any that the gathered props hold.
      const props = { ...gatherReceipt({ payment }), posSettings };
      try {
        const pdf = await renderPdf(await prepareReceiptPdf({ size, props }));
        // A slash would make a folder in the archive.
        files[`receipt-${number.replace(/[/\\]/g, "-")}-${size}.pdf`] = new Uint8Array(
          await pdf.arrayBuffer(),
        );
      } catch (failure) {
        // One failed receipt does not stop the loop; its number is kept for the toast at the end.
        logger.error(`Failed to generate PDF for payment ${number}:`, failure);
        missing.push(number);
      }
      // Counts failed receipts too, so with three payments of which the second fails it still runs
      // 1, 2, 3 of 3.
      setProgress({ current: index + 1, total: payments.length });
    }
    return { files, missing };
  }

  async function exportPaymentsToPdf(request: { payments: readonly Payment[]; receiptSize: RECEIPT_SIZE }) {
    const { payments, receiptSize } = request;
    // Without this an empty request would count as a total failure further down, where 0 missing
    // equals 0 payments.
    if (payments.length === 0) return;
    const toastId = createRandomId();
    const today = formatTimestamp({ timestamp: nowInSeconds(), timeZone, format: DATE_FORMAT.LEGACY_DATE });
    // Set before the modules load, so isExporting turns true from the start and not after the
    // first receipt.
    setProgress({ current: 0, total: payments.length });
    try {
      // The packer loads while the receipts are being made.
      const [{ zipSync }, { files, missing }] = await Promise.all([
        import("fflate"),
        renderReceipts(payments, receiptSize),
      ]);
      // Throwing leads to the "no file" toast in place of an empty archive. With 3 of 3 missing
      // nothing is handed over; with 1 of 3 the archive goes out and the banner names the one left
      // out.
      if (missing.length === payments.length) throw new Error("No receipt could be made");
      await shareOrDownloadFile({
        // PDF files are packed already.
        blob: new Blob([zipSync(files, { level: 0 })], { type: "application/zip" }),
        fileName: `receipts-${receiptSize}-${today}.zip`,
      });
      // Comes after the handover, so the banner about missing receipts never appears when the
      // archive itself failed.
      if (missing.length > 0) {
        addToast({
          toastId,
          variant: "banner",
          color: "danger",
          title: t("ReceiptsLeftOut"),
          children: missing.join(", "),
        });
      }
    } catch (failure) {
      // Catches failed loading, packing and sharing alike, which is why callers need no handling
      // of their own.
      logger.error("Failed to export payments to PDF:", failure);
      addToast({
        toastId,
        color: "danger",
        title: t("NoFileWasMade"),
        children: t("CheckConnectionAndRetry"),
      });
    } finally {
      // Runs after success and failure, and brings isExporting back to false.
      setProgress({ current: 0, total: 0 });
    }
  }

  return { isExporting: progress.total > 0, progress, exportPaymentsToPdf };
}
