// Printers as the phone shell's Bluetooth plugin reaches them.
import type { BluetoothDeviceProfile } from "../../../core/device/PrinterProfile.ts";
import { callShell, listenToShell } from "../../../core/device/shellPlugins.ts";
import { logger } from "../../../core/logging/logger.ts";
import type { ConnectedBluetoothDevice } from "../../../core/session/store/deviceSlice.ts";
import { PRINTER_ERROR_CODE } from "../Printers.ts";
import { inTurn, type PrinterLine } from "../printing/printJobs.ts";
import {
  BLE_CONNECT_TIMEOUT_MS,
  FALLBACK_CHARACTERISTIC,
  PRINTER_BLE_SERVICE_UUID,
  PRINTER_BLE_SERVICES,
} from "./bluetoothValues.ts";

const PLUGIN = "BluetoothLe";

/**
 * The part of the plugin's answer to getServices that chooseTarget reads.
 */
interface PluginService {
  uuid: string;
  characteristics: { uuid: string; properties: { write?: boolean; writeWithoutResponse?: boolean } }[];
}

/** What ends the listening for a lost link, by device id. */
const watched = new Map<string, () => void>();

/**
 * Null when the request fails for a reason other than permission. The plugin has to be initialised
 * before its picker can open.
 */
export async function requestNativeBluetoothDevice(
  saved?: BluetoothDeviceProfile,
): Promise<ConnectedBluetoothDevice | null> {
  try {
    await callShell(PLUGIN, "initialize");
    const { deviceId, name } = await callShell<{ deviceId: string; name?: string }>(PLUGIN, "requestDevice", {
      optionalServices: PRINTER_BLE_SERVICES,
      displayMode: "list",
      ...(saved?.name && { namePrefix: saved.name }),
    });
    logger.info("[Bluetooth] Native device selected:", name, deviceId);
    // There is no GATT object on the phone: later calls find the printer by its id alone. An empty
    // name becomes null.
    return { id: deviceId, name: name || null, gatt: null };
  } catch (failure) {
    logger.error("Native Bluetooth request error:", failure);
    // Object() lets even a thrown null be asked for its message. A missing message is tested as
    // the text "undefined", which does not match, so it ends as nothing picked.
    if (!/permission|denied/i.test(Object(failure).message)) return null;
    throw new Error(PRINTER_ERROR_CODE.BLUETOOTH_NOT_SUPPORTED, { cause: failure });
  }
}

/**
 * Starts to listen before it connects, so that a link lost right afterwards is not missed. It
 * takes the printer's turn itself and must not be called from within one of that printer's jobs.
 */
export async function connectNativeBluetoothDevice(
  deviceId: string,
  onDisconnect: () => void,
): Promise<void> {
  // One listener per device: without ending the earlier one, a reconnected printer would report a
  // single lost link twice.
  watched.get(deviceId)?.();
  watched.set(deviceId, listenToShell(PLUGIN, `disconnected|${deviceId}`, onDisconnect));
  try {
    await inTurn(deviceId, () => callShell(PLUGIN, "connect", { deviceId, timeout: BLE_CONNECT_TIMEOUT_MS }));
  } catch (failure) {
    logger.error("Native BLE connect error:", failure);
    throw failure;
  }
}

/** Without a picker. The plugin only connects to a device that it was asked for since its start. */
export async function reconnectNativeBluetoothDevice(
  deviceId: string,
  onDisconnect: () => void,
): Promise<void> {
  await callShell(PLUGIN, "initialize");
  // Makes the id known to the plugin in place of the picker, so it has to come before the
  // connection.
  await callShell(PLUGIN, "getDevices", { deviceIds: [deviceId] });
  await connectNativeBluetoothDevice(deviceId, onDisconnect);
}

/**
 * Never rejects, a failure is only logged. It takes no turn, because disconnectBluetoothDevice
 * already runs it as a job, and a nested turn would wait for itself.
 */
export async function disconnectNativeBluetoothDevice(deviceId: string): Promise<void> {
  try {
    await callShell(PLUGIN, "disconnect", { deviceId });
  } catch (failure) {
    logger.warn("[Bluetooth] Error disconnecting device:", failure);
  }
}

/**
 * The services are asked for once, and the returned writer sends each piece to the same target.
 */
export async function openNativeWriter(deviceId: string): Promise<PrinterLine["write"]> {
  const { services } = await callShell<{ services: PluginService[] }>(PLUGIN, "getServices", { deviceId });
  const target = chooseTarget(services);
  return (piece) => callShell(PLUGIN, "writeWithoutResponse", { deviceId, ...target, value: toHex(piece) });
}

/**
 * The first service with a writable characteristic wins, in the order in which the plugin lists
 * them. Writes with or without response both qualify.
 */
function chooseTarget(services: PluginService[]): { service: string; characteristic: string } {
  for (const { uuid, characteristics } of services) {
    const writable = characteristics.find(
      ({ properties }) => properties.writeWithoutResponse || properties.write,
    );
    if (writable) return { service: uuid, characteristic: writable.uuid };
  }
  logger.warn("[Bluetooth] No writable characteristic found via discovery, using fallback");
  return { service: PRINTER_BLE_SERVICE_UUID, characteristic: FALLBACK_CHARACTERISTIC };
}

/**
 * Two digits per byte, so 27, 112, 0 becomes "1b7000"; without the padding the zero would shrink
 * to one digit.
 */
const toHex = (bytes: Uint8Array) => Array.from(bytes, (byte) => byte.toString(16).padStart(2, "0")).join("");
