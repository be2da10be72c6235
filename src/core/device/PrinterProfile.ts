// What this device remembers of a receipt printer.

export interface PrinterProfile {
  id: string;
  /** What the printer calls itself. */
  name?: string | undefined;
  /** What people call it. */
  label?: string | undefined;
  /** Characters per line. */
  printWidth: number;
  /** A value of `CHARACTER_SET_OPTIONS`. Early records have none. */
  characterSet?: string | undefined;
}

export interface BluetoothDeviceProfile extends PrinterProfile {
  /** Holds the device's id once more. Nothing reads it. */
  serviceUUID?: string;
}

/** Vendor and product together tell USB printers apart. */
export interface UsbDeviceProfile extends PrinterProfile {
  vendorId: number;
  productId: number;
  configurationNumber: number;
  interfaceNumber: number;
  endpointNumber: number;
}
