// Bluetooth printers and the cash drawer behind them, in a browser and in the phone shell.
import type { BluetoothDeviceProfile } from "../../../core/device/PrinterProfile.ts";
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import { logger } from "../../../core/logging/logger.ts";
import type { ConnectedBluetoothDevice } from "../../../core/session/store/deviceSlice.ts";
import type { PrinterDocument } from "../PrinterDocument.ts";
import { PRINTER_ERROR_CODE } from "../Printers.ts";
import {
  inTurn,
  type PrinterLine,
  type PrintFailureTexts,
  renderBytes,
  sendPaced,
} from "../printing/printJobs.ts";
import {
  BLE_WRITE_CHUNK_SIZE,
  BLE_WRITE_PAUSE_MS,
  CASH_DRAWER_PULSE,
  PRINTER_BLE_SERVICE_UUID,
} from "./bluetoothValues.ts";
import {
  connectNativeBluetoothDevice,
  disconnectNativeBluetoothDevice,
  openNativeWriter,
  requestNativeBluetoothDevice,
} from "./phoneBluetooth.ts";

/**
 * The phone shell goes through its own plugin, so only a browser is asked for the Web Bluetooth
 * API.
 */
export const isBluetoothSupported = (): boolean =>
  isNativeRuntime() || typeof navigator.bluetooth?.requestDevice === "function";

/** Null when nothing was picked. With a saved printer, only those of its name are offered. */
export async function requestBluetoothDevice(
  saved?: BluetoothDeviceProfile,
): Promise<ConnectedBluetoothDevice | null> {
  if (isNativeRuntime()) return requestNativeBluetoothDevice(saved);
  if (!isBluetoothSupported()) {
    logger.warn("Web Bluetooth API not supported on this browser/device");
    // The message is the bare code, because toConnectionError finds the error code by comparing
    // messages.
    throw new Error(PRINTER_ERROR_CODE.BLUETOOTH_NOT_SUPPORTED);
  }
  try {
    // The service has to be named at this point: Web Bluetooth refuses getPrimaryService later for
    // a service that was not listed when the device was picked.
    return await navigator.bluetooth.requestDevice({
      ...(saved?.name ? { filters: [{ name: saved.name }] } : { acceptAllDevices: true }),
      optionalServices: [PRINTER_BLE_SERVICE_UUID],
    });
  } catch (failure) {
    logger.error("Error requesting Bluetooth device:", failure);
    // The request also rejects when the person closes the chooser, so a rejection counts as
    // nothing picked.
    return null;
  }
}

/** Only the phone tells of a lost link. A browser connects again with each print. */
export async function connectBluetoothDevice(
  device: ConnectedBluetoothDevice,
  onDisconnect: () => void,
): Promise<void> {
  // Not wrapped in inTurn, because connectNativeBluetoothDevice takes its own turn. A job that
  // waits for a later job of the same printer would never end.
  if (isNativeRuntime()) return connectNativeBluetoothDevice(device.id, onDisconnect);
  try {
    await inTurn(device.id, () => connectGatt(device));
  } catch (failure) {
    logger.error("Error pairing Bluetooth device:", failure);
    if (failure instanceof DOMException) alert(`DOMException: ${failure.message}`);
    throw failure;
  }
}

/** Lets the printer go for other devices, once its prints have ended. */
export const disconnectBluetoothDevice = ({ id, gatt }: ConnectedBluetoothDevice): Promise<void> =>
  inTurn(id, async () => (isNativeRuntime() ? disconnectNativeBluetoothDevice(id) : gatt?.disconnect()));

/** Never rejects: a failure ends in an alert. */
export async function printOverBluetooth(
  device: ConnectedBluetoothDevice | null,
  document: PrinterDocument,
  texts: PrintFailureTexts = {},
): Promise<void> {
  if (!device) return alert(texts.noDevice ?? "No connected device found");
  const isNative = isNativeRuntime();
  try {
    // Rendering is part of the job, so prints keep the order in which they were asked for even
    // while the first still loads the renderer, and a failure to render reaches the catch below.
    const isSent = await inTurn(device.id, async () =>
      sendOverBluetooth(device, await renderBytes(document, isNative ? "Bluetooth:Native" : "Bluetooth:Web")),
    );
    // Only a browser gets here with false, since openNativeWriter either returns a writer or
    // throws.
    if (!isSent) alert(texts.noWritableCharacteristic ?? "No writable characteristic found");
  } catch (failure) {
    logger.error(isNative ? "Native print error:" : "Error printing data:", failure);
    alert(texts.error ?? "Error printing data");
  }
}

/**
 * Shows no alert. A missing GATT server or characteristic is only logged, while a failure to
 * connect or write rejects to the caller.
 */
export async function kickCashDrawer(device: ConnectedBluetoothDevice): Promise<void> {
  if (!isNativeRuntime() && !device.gatt) return logger.warn("[CashDrawer:Web] device has no gatt server");
  // The pulse shares the printer's queue with its prints, so its bytes cannot land between two
  // pieces of a receipt.
  const isSent = await inTurn(device.id, () => sendOverBluetooth(device, CASH_DRAWER_PULSE));
  if (!isSent) logger.warn("[CashDrawer:Web] no writable characteristic");
}

/** False when the printer offers nothing to write to. */
export async function sendOverBluetooth(
  device: ConnectedBluetoothDevice,
  bytes: Uint8Array,
): Promise<boolean> {
  const write = await (isNativeRuntime() ? openNativeWriter(device.id) : openBrowserWriter(device));
  // A print of 450 bytes leaves as pieces of 200, 200 and 50, each followed by 250 ms of rest,
  // which adds 750 ms to the writes themselves.
  if (write) await sendPaced(bytes, { pieceSize: BLE_WRITE_CHUNK_SIZE, pause: BLE_WRITE_PAUSE_MS, write });
  return write !== undefined;
}

/**
 * Connects, looks up the printing service and takes its first characteristic with the write
 * property. Undefined means that none has it; a printer without the service makes the lookup
 * reject instead.
 */
async function openBrowserWriter(
  device: ConnectedBluetoothDevice,
): Promise<PrinterLine["write"] | undefined> {
  const server = await connectGatt(device);
  const service = await server.getPrimaryService(PRINTER_BLE_SERVICE_UUID);
  const target = (await service.getCharacteristics()).find(({ properties }) => properties.write);
  return target && ((piece) => target.writeValue(piece));
}

/**
 * Throws at once without a server. Both callers run it inside a promise chain or an async
 * function, so it reaches them as a rejection.
 */
function connectGatt({ gatt }: ConnectedBluetoothDevice): Promise<BluetoothRemoteGATTServer> {
  if (!gatt) throw new Error("The device has no GATT server");
  return gatt.connect();
}
