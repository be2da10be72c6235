/** The only service through which a browser prints. */
export const PRINTER_BLE_SERVICE_UUID = "49535343-fe7d-4ae5-8fa9-9fafd205e455";

/** What the phone asks access to. */
export const PRINTER_BLE_SERVICES = [
  PRINTER_BLE_SERVICE_UUID,
  "000018f0-0000-1000-8000-00805f9b34fb",
  "0000ff00-0000-1000-8000-00805f9b34fb",
  "e7810a71-73ae-499d-8c15-faa9aef0c3f2",
  "0000ffe0-0000-1000-8000-00805f9b34fb",
];

export const FALLBACK_CHARACTERISTIC = "0000ffe1-0000-1000-8000-00805f9b34fb";

export const BLE_WRITE_CHUNK_SIZE = 200;
export const BLE_WRITE_PAUSE_MS = 250;
export const BLE_CONNECT_TIMEOUT_MS = 30_000;
/** A printer that was just paired refuses a connection that comes at once. */
export const BLE_PAIRING_PAUSE_MS = 500;

/** ESC p: pin 2, on for 25 x 2 ms, off for 250 x 2 ms. */
export const CASH_DRAWER_PULSE = Uint8Array.of(27, 112, 0, 25, 250);
