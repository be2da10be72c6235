/*
 * Connects, saves and prints to USB printers. The connected printer, a browser device together
 * with its profile, lives in the app store, and the paired profiles in storage. A request leads
 * from the browser's picker over the opened device to a profile, which takes over saved settings
 * before it goes into the store and the list. The other actions read the store when they run, not
 * the value of the last render.
 */
import { useState } from "react";
import type { UsbDeviceProfile } from "../../core/device/PrinterProfile.ts";
import { logger } from "../../core/logging/logger.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import type { ConnectedUsbDevice } from "../../core/session/store/deviceSlice.ts";
import { PRINTER_ERROR_CODE, type Printers, toConnectionError } from "./Printers.ts";
import { adoptSavedUsbSettings, isSameUsbDevice, putSavedUsbDevice } from "./printerProfiles.ts";
import { readPrintFailureTexts } from "./printing/readPrintFailureTexts.ts";
import { savedUsbPrinters } from "./savedPrinters.ts";
import {
  buildUsbDeviceProfile,
  connectUsbPrinter,
  isWebUsbSupported,
  printOverUsb,
  releaseUsbPrinter,
  requestUsbDevice,
} from "./usbPrinter.ts";

interface UsbPrinters extends Printers<UsbDeviceProfile> {
  connectedDevice: ConnectedUsbDevice | null;
  disconnectDevice(): void;
}

export function useUsbPrinter(): UsbPrinters {
  const { appStore } = useAppContext();
  const connectedDevice = useAppStore((state) => state.connectedUSBDevice);
  const setConnected = useAppStore((state) => state.setConnectedUSBDevice);
  const savedDevices = savedUsbPrinters.useList();
  const [connecting, setConnecting] = useState(false);
  const [error, setError] = useState<PRINTER_ERROR_CODE | null>(null);
  const readConnected = () => appStore.getState().connectedUSBDevice;

  /** Takes the place of the printer before it, which is let go. */
  function putConnected(printer: ConnectedUsbDevice | null) {
    const before = readConnected();
    setConnected(printer);
    // Picking the same device object again must not release it. The successor is passed along
    // because the release may look the old printer up anew and come upon the new one.
    if (before && before.device !== printer?.device) void releaseUsbPrinter(before.device, printer?.device);
  }

  async function handleRequestDevice() {
    setError(null);
    try {
      const device = await requestUsbDevice();
      // The finally block runs on this way out too.
      if (!device) return;
      setConnecting(true);
      // The device has to be connected first: that selects the configuration in which the
      // profile's endpoint is looked up.
      const fresh = buildUsbDeviceProfile(await connectUsbPrinter(device));
      // Reads storage at this moment, as the list may have changed while the picker was open.
      const deviceProfile = adoptSavedUsbSettings(savedUsbPrinters.read(), fresh);
      putConnected({ device, deviceProfile });
      savedUsbPrinters.change((saved) => putSavedUsbDevice(saved, deviceProfile));
    } catch (failure) {
      logger.error("Error handling request device:", failure);
      setError(toConnectionError(failure));
    } finally {
      setConnecting(false);
    }
  }

  const disconnectDevice = () => putConnected(null);

  return {
    kind: "usb",
    isApiSupported: isWebUsbSupported(),
    connectedDevice,
    connectedId: connectedDevice?.deviceProfile.id,
    savedDevices,
    connecting,
    connectingDeviceId: null,
    error,
    clearError: () => setError(null),
    handleRequestDevice,
    disconnectDevice,
    // Any printer but the connected one goes through the browser's picker, just like a new one.
    handleDeviceToggled: async ({ id }) =>
      readConnected()?.deviceProfile.id === id ? disconnectDevice() : handleRequestDevice(),
    async handleRemoveDevice(profile) {
      const printer = readConnected();
      // Compared as USB devices and not by id, which is random for a printer without a serial
      // number.
      if (printer && isSameUsbDevice(printer.deviceProfile, profile)) disconnectDevice();
      savedUsbPrinters.change((saved) => saved.filter((one) => !isSameUsbDevice(one, profile)));
    },
    onUpdateDevice(profile) {
      // Replaces each saved entry that matches the device and leaves the others and the order as
      // they are.
      savedUsbPrinters.change((saved) => saved.map((one) => (isSameUsbDevice(one, profile) ? profile : one)));
      const printer = readConnected();
      if (printer && isSameUsbDevice(printer.deviceProfile, profile)) {
        // The device stays the same, so there is nothing to release; the next print uses the new
        // profile.
        setConnected({ ...printer, deviceProfile: profile });
      }
    },
    async handlePrintMessage(document) {
      const printer = readConnected();
      if (printer) await printOverUsb(printer, document, readPrintFailureTexts());
      else setError(PRINTER_ERROR_CODE.NO_CONNECTED_DEVICE);
    },
  };
}
