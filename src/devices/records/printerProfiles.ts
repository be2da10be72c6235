// The rules by which paired printers enter the saved lists.
import type {
  BluetoothDeviceProfile,
  PrinterProfile,
  UsbDeviceProfile,
} from "../../core/device/PrinterProfile.ts";
import type { ConnectedBluetoothDevice } from "../../core/session/store/deviceSlice.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";

export const DEFAULT_PRINT_WIDTH = 32;
export const DEFAULT_CHARACTER_SET = "wpc1252";
export const UNKNOWN_PRINTER = "Unknown";

/** No printer has as many columns, and a slip of the finger must not feed out the whole roll. */
const WIDEST_PRINT = 255;

export interface PrintSettings {
  printWidth: number;
  characterSet: string;
}

export function resolvePrintSettings(profile?: Partial<PrinterProfile>): PrintSettings {
  const width = Math.floor(Number(profile?.printWidth));
  return {
    printWidth: width >= 1 ? Math.min(width, WIDEST_PRINT) : DEFAULT_PRINT_WIDTH,
    characterSet: profile?.characterSet || DEFAULT_CHARACTER_SET,
  };
}

export function isCustomisedPrinterProfile(profile: PrinterProfile): boolean {
  const { printWidth, characterSet } = resolvePrintSettings(profile);
  return printWidth !== DEFAULT_PRINT_WIDTH || characterSet !== DEFAULT_CHARACTER_SET;
}

export function buildBluetoothDeviceProfile(device: ConnectedBluetoothDevice): BluetoothDeviceProfile {
  const id = device.id || createRandomId();
  const name = device.name ?? undefined;
  return { id, serviceUUID: id, name, label: name || UNKNOWN_PRINTER, ...resolvePrintSettings() };
}

/** A browser may give a printer a new id: it keeps its settings by its name, and its doubles go. */
export function mergeSavedBluetoothDevice(
  saved: BluetoothDeviceProfile[],
  device: ConnectedBluetoothDevice,
  buildProfile = buildBluetoothDeviceProfile,
): BluetoothDeviceProfile[] {
  if (saved.some(({ id }) => id === device.id)) return saved;
  const namesakes = saved.filter((profile) => hasSameName(profile, device));
  const keeper = namesakes.find(isCustomisedPrinterProfile) ?? namesakes[0];
  if (!keeper) return [...saved, buildProfile(device)];
  return saved
    .filter((profile) => profile === keeper || !namesakes.includes(profile))
    .map((profile) => (profile === keeper ? { ...profile, id: device.id } : profile));
}

export function updateSavedBluetoothDevice(
  saved: BluetoothDeviceProfile[],
  edited: BluetoothDeviceProfile,
): BluetoothDeviceProfile[] {
  if (!saved.some(({ id }) => id === edited.id)) return saved;
  const { label, printWidth, characterSet } = edited;
  return saved.map((profile) => {
    if (profile.id === edited.id) return edited;
    return hasSameName(profile, edited) ? { ...profile, label, printWidth, characterSet } : profile;
  });
}

export const findSavedBluetoothProfile = (
  saved: BluetoothDeviceProfile[],
  device: ConnectedBluetoothDevice | null,
): BluetoothDeviceProfile | undefined =>
  device
    ? (saved.find(({ id }) => id === device.id) ?? saved.find((one) => hasSameName(one, device)))
    : undefined;

type UsbIdentity = Pick<UsbDeviceProfile, "vendorId" | "productId">;

export const isSameUsbDevice = (one: UsbIdentity, other: UsbIdentity): boolean =>
  one.vendorId === other.vendorId && one.productId === other.productId;

/** The freshly opened printer with what people have set for it before. */
export function adoptSavedUsbSettings(saved: UsbDeviceProfile[], fresh: UsbDeviceProfile): UsbDeviceProfile {
  const known = saved.find((profile) => isSameUsbDevice(profile, fresh));
  return known ? { ...fresh, id: known.id, label: known.label, ...resolvePrintSettings(known) } : fresh;
}

export const putSavedUsbDevice = (
  saved: UsbDeviceProfile[],
  profile: UsbDeviceProfile,
): UsbDeviceProfile[] =>
  saved.some((one) => isSameUsbDevice(one, profile))
    ? saved.map((one) => (isSameUsbDevice(one, profile) ? profile : one))
    : [...saved, profile];

/** Early records call a nameless printer "Unknown", by which it cannot be told from another. */
const hasSameName = (one: { name?: string | null }, other: { name?: string | null }) =>
  Boolean(one.name) && one.name !== UNKNOWN_PRINTER && one.name === other.name;
