/*
 * Prints a receipt on a Bluetooth or USB printer. Both ways run through one function, which
 * settles the print settings from the printer's profile, builds the document and hands it to the
 * hook of that printer.
 */
import type { PrinterProfile } from "../../core/device/PrinterProfile.ts";
import { logger } from "../../core/logging/logger.ts";
import type { Printers } from "../../devices/records/Printers.ts";
import { findSavedBluetoothProfile, resolvePrintSettings } from "../../devices/records/printerProfiles.ts";
import { useBluetoothPrinter } from "../../devices/records/useBluetoothPrinter.ts";
import { useUsbPrinter } from "../../devices/records/useUsbPrinter.ts";
import type { ReceiptProps } from "./ReceiptProps.ts";
import { ThermalReceipt } from "./ThermalReceipt.ts";

/** Prints with the width and the code page that are saved for the connected printer. */
export function useThermalReceiptPrint(receipt: ReceiptProps) {
  const bluetooth = useBluetoothPrinter();
  const usb = useUsbPrinter();

  async function print(printers: Printers, source: string, profile: PrinterProfile | undefined) {
    // A printer without a profile still prints, with settings that the log marks as a fallback.
    const settings = resolvePrintSettings(profile);
    logger.info(`[Print:${source}] resolving print params`, { ...settings, usedFallback: !profile });
    // Called as a plain function for its result, not rendered. The settings come last so that they
    // win over receipt fields of the same name.
    const document = ThermalReceipt({ ...receipt, ...settings });
    if (document) await printers.handlePrintMessage(document);
  }

  return {
    isBluetoothConnected: bluetooth.connectedDevice !== null,
    isUsbConnected: usb.connectedDevice !== null,
    // A Bluetooth profile is looked up among the saved devices, whereas a USB device carries its
    // own.
    onBluetoothPrint: () =>
      print(bluetooth, "BT", findSavedBluetoothProfile(bluetooth.savedDevices, bluetooth.connectedDevice)),
    onUSBPrint: () => print(usb, "USB", usb.connectedDevice?.deviceProfile),
  };
}
