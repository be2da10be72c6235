/*
 * Turns printer data into translated text, with the wording for each kind kept in one table that
 * the functions and the list look up by `kind`.
 */
import type { TFunction } from "i18next";
import type { PrinterProfile } from "../../../core/device/PrinterProfile.ts";
import type { Printers } from "../../records/Printers.ts";

export const PRINTER_TEXTS = {
  bluetooth: {
    title: "BluetoothDevices",
    failed: "BluetoothConnectionFailed",
    unsupported: "BluetoothNotSupported",
    unsupportedAtLength: "BluetoothAPINotSupportedDesc",
  },
  usb: {
    title: "USBDevices",
    failed: "USBConnectionFailed",
    unsupported: "USBAPINotSupportedDesc",
    unsupportedAtLength: "USBAPINotSupportedDesc",
  },
} as const;

/**
 * `||` rather than `??`, so that a label that was cleared to an empty text also falls back to the
 * device name.
 */
export const namePrinter = (t: TFunction, { label, name }: PrinterProfile): string =>
  label || name || t("UnnamedDevice");

/**
 * A code other than the two named here is worded as missing support for that kind.
 */
export function describePrinterError(t: TFunction, { kind, error }: Printers): string | undefined {
  if (error === null) return undefined;
  if (error === "NO_CONNECTED_DEVICE") return t("connectedDeviceNotFound");
  return t(error === "CONNECTION_FAILED" ? PRINTER_TEXTS[kind].failed : PRINTER_TEXTS[kind].unsupported);
}
