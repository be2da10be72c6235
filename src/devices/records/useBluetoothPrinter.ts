/*
 * Connects, saves and prints to Bluetooth printers. The connected printer lives in the app store,
 * the paired ones in storage, and only the running attempt and the last error in this hook.
 * Pairing and reconnecting both run inside tryToConnect and, once the link stands, hand the
 * printer to putConnected. That swaps it into the store and lets the one before it go.
 */
import { useState } from "react";
import type { BluetoothDeviceProfile } from "../../core/device/PrinterProfile.ts";
import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { logger } from "../../core/logging/logger.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import type { ConnectedBluetoothDevice } from "../../core/session/store/deviceSlice.ts";
import { sleep } from "../../core/values/sleep.ts";
import {
  connectBluetoothDevice,
  disconnectBluetoothDevice,
  isBluetoothSupported,
  kickCashDrawer,
  printOverBluetooth,
  requestBluetoothDevice,
} from "./bluetooth/bluetoothPrinter.ts";
import { BLE_PAIRING_PAUSE_MS } from "./bluetooth/bluetoothValues.ts";
import { reconnectNativeBluetoothDevice } from "./bluetooth/phoneBluetooth.ts";
import { PRINTER_ERROR_CODE, type Printers, toConnectionError } from "./Printers.ts";
import {
  findSavedBluetoothProfile,
  mergeSavedBluetoothDevice,
  updateSavedBluetoothDevice,
} from "./printerProfiles.ts";
import { readPrintFailureTexts } from "./printing/readPrintFailureTexts.ts";
import { savedBluetoothPrinters } from "./savedPrinters.ts";

interface BluetoothPrinters extends Printers<BluetoothDeviceProfile> {
  connectedDevice: ConnectedBluetoothDevice | null;
  disconnectDevice(profile: BluetoothDeviceProfile): void;
  /** Never rejects, and does nothing without a printer. */
  handleKickDrawer(): Promise<void>;
}

/** The actions take the printer that is connected when they run, so a store may keep them. */
export function useBluetoothPrinter(): BluetoothPrinters {
  const { appStore } = useAppContext();
  const connectedDevice = useAppStore((state) => state.connectedDevice);
  const setConnectedDevice = useAppStore((state) => state.setConnectedDevice);
  const savedDevices = savedBluetoothPrinters.useList();
  // Undefined while nothing is being connected; a null savedId stands for a printer that is being
  // paired anew.
  const [attempt, setAttempt] = useState<{ savedId: string | null }>();
  const [error, setError] = useState<PRINTER_ERROR_CODE | null>(null);
  const readConnected = () => appStore.getState().connectedDevice;
  // A browser may know a saved printer by a new id.
  const isConnected = ({ id }: BluetoothDeviceProfile) =>
    findSavedBluetoothProfile(savedBluetoothPrinters.read(), readConnected())?.id === id;

  /** Another printer may have taken its place since. */
  function forget(deviceId: string) {
    // A lost link may be reported late, so the store is cleared only while it still holds that
    // printer.
    if (readConnected()?.id === deviceId) setConnectedDevice(null);
  }

  async function tryToConnect(logText: string, connect: () => Promise<void>) {
    setError(null);
    try {
      await connect();
    } catch (failure) {
      logger.error(logText, failure);
      setError(toConnectionError(failure));
    } finally {
      // Also reached when nothing was picked, so no attempt is left showing as running.
      setAttempt(undefined);
    }
  }

  /** Takes the place of the printer before it, which other devices can have then. */
  function putConnected(device: ConnectedBluetoothDevice | null) {
    // The old printer is read before the store is overwritten and disconnected after it. A late
    // forget for it then finds another id and leaves the new printer alone. A printer that kept
    // its id is not disconnected.
    const before = readConnected();
    setConnectedDevice(device);
    if (before && before.id !== device?.id) void disconnectBluetoothDevice(before);
  }

  async function connectPicked(device: ConnectedBluetoothDevice) {
    // When this fails, putConnected is not reached and the printer before it stays connected.
    await connectBluetoothDevice(device, () => forget(device.id));
    putConnected(device);
  }

  async function pair() {
    const device = await requestBluetoothDevice();
    if (!device) return;
    // Set only after the choice, so pairing does not show as connecting while the person is still
    // picking.
    setAttempt({ savedId: null });
    await sleep(BLE_PAIRING_PAUSE_MS);
    await connectPicked(device);
    // Comes last, so only a printer that did connect is saved.
    savedBluetoothPrinters.change((saved) => mergeSavedBluetoothDevice(saved, device));
  }

  async function connectSaved(profile: BluetoothDeviceProfile) {
    // Set before the device is requested, so the chosen printer is marked from the start.
    setAttempt({ savedId: profile.id });
    // In the phone shell the saved id is enough to connect again, and there is no GATT object to
    // keep. A browser has to request the device first; when it gives none, the current printer
    // stays.
    if (isNativeRuntime()) {
      await reconnectNativeBluetoothDevice(profile.id, () => forget(profile.id));
      return putConnected({ id: profile.id, name: profile.name ?? null, gatt: null });
    }
    const device = await requestBluetoothDevice(profile);
    if (device) await connectPicked(device);
  }

  function disconnectDevice(profile: BluetoothDeviceProfile) {
    // Other saved printers are ignored, so removing one of them does not cut the current link.
    if (isConnected(profile)) putConnected(null);
  }

  // connectedId is the id of the saved profile, which may differ from that of connectedDevice;
  // compare it with savedDevices.
  return {
    kind: "bluetooth",
    isApiSupported: isBluetoothSupported(),
    connectedDevice,
    connectedId: findSavedBluetoothProfile(savedDevices, connectedDevice)?.id,
    savedDevices,
    connecting: attempt !== undefined,
    connectingDeviceId: attempt?.savedId ?? null,
    error,
    clearError: () => setError(null),
    disconnectDevice,
    handleRequestDevice: () => tryToConnect("Error handling request device:", pair),
    handleDeviceToggled: async (profile) =>
      isConnected(profile)
        ? disconnectDevice(profile)
        : tryToConnect("Error connecting to saved device:", () => connectSaved(profile)),
    async handleRemoveDevice(profile) {
      // Must come before the removal: isConnected looks the printer up in the saved list and would
      // no longer find it there.
      disconnectDevice(profile);
      savedBluetoothPrinters.change((saved) => saved.filter(({ id }) => id !== profile.id));
    },
    onUpdateDevice: (profile) =>
      savedBluetoothPrinters.change((saved) => updateSavedBluetoothDevice(saved, profile)),
    async handlePrintMessage(document) {
      const device = readConnected();
      if (device) await printOverBluetooth(device, document, readPrintFailureTexts());
      else setError(PRINTER_ERROR_CODE.NO_CONNECTED_DEVICE);
    },
    async handleKickDrawer() {
      const device = readConnected();
      if (device)
        await kickCashDrawer(device).catch((failure) => logger.error("[CashDrawer] kick failed", failure));
    },
  };
}
