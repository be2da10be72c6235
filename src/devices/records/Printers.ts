// What the screens can do with the printers of one kind, be it Bluetooth or USB.
import type { PrinterProfile } from "../../core/device/PrinterProfile.ts";
import type { PrinterDocument } from "./PrinterDocument.ts";

export const PRINTER_ERROR_CODE = {
  BLUETOOTH_NOT_SUPPORTED: "BLUETOOTH_NOT_SUPPORTED",
  USB_NOT_SUPPORTED: "USB_NOT_SUPPORTED",
  CONNECTION_FAILED: "CONNECTION_FAILED",
  NO_CONNECTED_DEVICE: "NO_CONNECTED_DEVICE",
} as const;
export type PRINTER_ERROR_CODE = (typeof PRINTER_ERROR_CODE)[keyof typeof PRINTER_ERROR_CODE];

export interface Printers<Profile extends PrinterProfile = PrinterProfile> {
  kind: "bluetooth" | "usb";
  isApiSupported: boolean;
  savedDevices: Profile[];
  connectedId: string | undefined;
  connecting: boolean;
  /** The saved printer that is being connected; none while a new one is paired. */
  connectingDeviceId: string | null;
  error: PRINTER_ERROR_CODE | null;
  clearError(): void;
  handleRequestDevice(): Promise<void>;
  handleDeviceToggled(profile: Profile): Promise<void>;
  handleRemoveDevice(profile: Profile): Promise<void>;
  onUpdateDevice(profile: Profile): void;
  /** Settles when the last byte is sent, or the person has been told why not. */
  handlePrintMessage(document: PrinterDocument): Promise<void>;
}

export const toConnectionError = (failure: unknown): PRINTER_ERROR_CODE =>
  Object.values(PRINTER_ERROR_CODE).find((code) => failure instanceof Error && failure.message === code) ??
  PRINTER_ERROR_CODE.CONNECTION_FAILED;
