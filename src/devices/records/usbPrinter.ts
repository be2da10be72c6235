// Printers on a USB cable, which only a browser reaches.
import type { UsbDeviceProfile } from "../../core/device/PrinterProfile.ts";
import { logger } from "../../core/logging/logger.ts";
import type { ConnectedUsbDevice } from "../../core/session/store/deviceSlice.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";
import { sleep } from "../../core/values/sleep.ts";
import type { PrinterDocument } from "./PrinterDocument.ts";
import { PRINTER_ERROR_CODE } from "./Printers.ts";
import { isSameUsbDevice, resolvePrintSettings, UNKNOWN_PRINTER } from "./printerProfiles.ts";
import { inTurn, type PrintFailureTexts, renderBytes, sendPaced } from "./printing/printJobs.ts";

/** Every printer is opened with the configuration and the interface of this one. */
export const BUILTIN_USB_PRINTER_PROFILE: UsbDeviceProfile = {
  id: "a",
  name: "JK 5802H",
  label: "JK 5802H",
  vendorId: 1155,
  productId: 22336,
  printWidth: 48,
  characterSet: "wpc1252",
  configurationNumber: 1,
  interfaceNumber: 0,
  endpointNumber: 4,
};

const TRANSFER_SIZE = 64;
const TRANSFER_PAUSE_MS = 250;
/** A printer without paper may take no more data, and says nothing. */
const LONGEST_TRANSFER_MS = 10_000;

export const isWebUsbSupported = (): boolean => typeof navigator.usb?.requestDevice === "function";

/** Null when nothing was picked. */
export async function requestUsbDevice(): Promise<USBDevice | null> {
  if (!isWebUsbSupported()) {
    logger.warn("Web USB API not supported on this browser/device");
    throw new Error(PRINTER_ERROR_CODE.USB_NOT_SUPPORTED);
  }
  try {
    return await navigator.usb.requestDevice({ filters: [] });
  } catch (failure) {
    logger.error("Error requesting USB device:", failure);
    return null;
  }
}

/** When a printer last took no more data, by its queue, on the clock of `performance.now()`. */
const standstills = new Map<string, number>();

/** A link to the same printer that is being closed comes first. */
export const connectUsbPrinter = (device: USBDevice): Promise<USBDevice> =>
  inTurn(toQueueId(device), () => openUsbPrinter(device));

/** A device that cannot print is closed again, so that other programs can have it. */
export async function openUsbPrinter(device: USBDevice): Promise<USBDevice> {
  const { configurationNumber, interfaceNumber } = BUILTIN_USB_PRINTER_PROFILE;
  try {
    await device.open();
    await device.selectConfiguration(configurationNumber);
    // A browser sends to no endpoint whose interface is not claimed.
    for (const number of new Set([interfaceNumber, findOutlet(device).interfaceNumber])) {
      await device.claimInterface(number);
    }
    return device;
  } catch (failure) {
    logger.error("Error connecting to USB device:", failure);
    await closeUsbPrinter(device);
    throw failure;
  }
}

/** One that was unplugged is closed already. */
const closeUsbPrinter = (device: USBDevice): Promise<void> => device.close().catch(() => {});

/**
 * Lets the printer go for other programs, once its prints have ended, also when it was plugged in anew since it was
 * picked. Its successor may be of the same make.
 */
export const releaseUsbPrinter = (device: USBDevice, successor?: USBDevice): Promise<void> =>
  inTurn(toQueueId(device), async () => {
    const plugged = device.opened ? device : await findAgain(device).catch(() => undefined);
    if (plugged && plugged !== successor) await closeUsbPrinter(plugged);
  });

const toQueueId = ({ vendorId, productId }: USBDevice) => `usb ${vendorId} ${productId}`;

export const findUsbOutEndpoint = (device: USBDevice): number => findOutlet(device).endpointNumber;

function findOutlet({ configuration }: USBDevice) {
  if (!configuration?.interfaces.length) throw new Error("Device configuration or interfaces are missing");
  for (const { interfaceNumber, alternate } of configuration.interfaces) {
    const endpoint = alternate?.endpoints.find(({ direction }) => direction === "out");
    if (endpoint) return { interfaceNumber, endpointNumber: endpoint.endpointNumber };
  }
  throw new Error('No "out" endpoint found');
}

export const buildUsbDeviceProfile = (device: USBDevice): UsbDeviceProfile => ({
  id: device.serialNumber || createRandomId(),
  name: device.productName || UNKNOWN_PRINTER,
  label: device.productName || UNKNOWN_PRINTER,
  ...resolvePrintSettings(),
  vendorId: device.vendorId,
  productId: device.productId,
  configurationNumber: 0,
  interfaceNumber: 0,
  endpointNumber: findUsbOutEndpoint(device),
});

/** Never rejects: a failure ends in an alert, which also speaks for the prints that waited behind a standstill. */
export async function printOverUsb(
  printer: ConnectedUsbDevice | null,
  document: PrinterDocument,
  texts: PrintFailureTexts = {},
): Promise<void> {
  if (!printer) return alert(texts.noDevice ?? "No connected device found");
  const queueId = toQueueId(printer.device);
  const requestedAt = performance.now();
  try {
    await inTurn(queueId, async () => {
      const isGivenUp = requestedAt < (standstills.get(queueId) ?? 0);
      if (!isGivenUp) await sendOverUsb(printer, await renderBytes(document, "USB"));
    });
  } catch (failure) {
    logger.error("Error printing data", failure);
    alert(texts.error ?? "Error printing data");
  }
}

export async function sendOverUsb(printer: ConnectedUsbDevice, bytes: Uint8Array): Promise<void> {
  const device = await findPluggedIn(printer.device);
  await sendPaced(bytes, {
    pieceSize: TRANSFER_SIZE,
    pause: TRANSFER_PAUSE_MS,
    async write(piece) {
      const transfer = device.transferOut(printer.deviceProfile.endpointNumber, piece);
      const answer = await Promise.race([transfer, sleep(LONGEST_TRANSFER_MS)]);
      if (!answer) {
        standstills.set(toQueueId(device), performance.now());
        // Takes back the piece, which the printer would else print later.
        transfer.catch(() => {});
        await closeUsbPrinter(device);
        throw new Error("The printer takes no data");
      }
      if (answer.status !== "ok") throw new Error(`The printer answered a transfer with "${answer.status}"`);
    },
  });
}

/** A printer that was unplugged comes back as another device to the browser. */
async function findPluggedIn(device: USBDevice): Promise<USBDevice> {
  if (device.opened) return device;
  const again = await findAgain(device);
  if (!again) throw new Error("The printer is not plugged in");
  return again.opened ? again : openUsbPrinter(again);
}

const findAgain = async (device: USBDevice) =>
  (await navigator.usb.getDevices()).find((one) => isSameUsbDevice(one, device));
