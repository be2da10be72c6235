/*
 * Offers printing, the PDF and the picture of one receipt to whatever view shows it. Readiness is
 * worked out once from the payment, the settings and the customer's reading state, and combined
 * with each printer's connection. The PDF and the picture keep their own busy flags, so a view can
 * show progress for one without the other.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAppStore } from "../../core/session/AppContext.ts";
import { usePdfDownload } from "../../design-system/pdf/usePdfDownload.ts";
import type { MenuItem } from "../../design-system/popovers/MenuItem.ts";
import { formatPaymentId } from "../../payments/records/paymentTexts.ts";
import type { ReceiptProps } from "../records/ReceiptProps.ts";
import { type RECEIPT_SIZE, toReceiptSize } from "../records/receiptSettings.ts";
import { useTessaroSaveImage } from "../records/useTessaroSaveImage.ts";
import { useThermalReceiptPrint } from "../records/useThermalReceiptPrint.ts";

/** The ways of a receipt off the screen. None of them rejects: each tells its own failure. */
export function useReceiptActions(receipt: ReceiptProps, size: RECEIPT_SIZE, pdfName?: string) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const { lastSubmittedPayment: payment, isReadingCustomer, posSettings } = receipt;
  const number = formatPaymentId(payment?.paymentId);
  const thermal = useThermalReceiptPrint(receipt);
  // Without the business's settings its tax number and its own texts would be missing.
  const isReady = Boolean(payment && posSettings && !isReadingCustomer);
  const canPrintBluetooth = isReady && thermal.isBluetoothConnected;
  const canPrintUsb = isReady && thermal.isUsbConnected;
  const { onSaveReceiptImage } = useTessaroSaveImage(receipt.printRef);
  const [isSavingImage, setSavingImage] = useState(false);
  // The document is a function, so the import of the renderer waits until a PDF is asked for, and
  // later requests reuse the loaded module.
  const pdf = usePdfDownload({
    document: async () =>
      (await import("./pdf/ReceiptPdfDocument.tsx")).prepareReceiptPdf({ size, props: receipt }),
    fileName: pdfName ?? `receipt-${number}-${toReceiptSize(size)}.pdf`,
  });

  // The `catch` turns a rejection into a toast, so the line that clears the flag is still reached
  // and the button does not stay busy.
  async function saveImage() {
    setSavingImage(true);
    await onSaveReceiptImage(payment ? number : undefined).catch(() =>
      addToast({
        toastId: "picture-failed",
        color: "danger",
        title: t("PictureNotSaved"),
        children: t("CheckConnectionAndRetry"),
      }),
    );
    setSavingImage(false);
  }

  // A printer that is not connected stays in the menu, disabled.
  const printItems: MenuItem[] = [
    {
      id: "bluetoothPrinting",
      label: t("BluetoothPrint"),
      iconName: "thermalPrinter",
      disabled: !canPrintBluetooth,
      onClick: () => void thermal.onBluetoothPrint(),
    },
    {
      id: "usbPrinting",
      label: t("USBPrint"),
      iconName: "thermalPrinter",
      disabled: !canPrintUsb,
      onClick: () => void thermal.onUSBPrint(),
    },
  ];
  // The two print functions are handed out without a check of readiness here; a caller has
  // `canPrintBluetooth` and `canPrintUsb` for that.
  return {
    /** The receipt may leave the screen. */
    isReady,
    canPrintBluetooth,
    canPrintUsb,
    printOverBluetooth: thermal.onBluetoothPrint,
    printOverUsb: thermal.onUSBPrint,
    printItems,
    downloadPdf: pdf.download,
    isMakingPdf: pdf.isLoading,
    saveImage,
    isSavingImage,
  };
}
