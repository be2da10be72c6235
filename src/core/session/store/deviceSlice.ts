// The printers that are connected at the moment.
import type { UsbDeviceProfile } from "../../device/PrinterProfile.ts";
import type { SliceTools } from "./SliceTools.ts";

/** The browser's own record of the printer, or what the phone shell tells of it. */
export interface ConnectedBluetoothDevice {
  id: string;
  name?: string | null;
  gatt?: BluetoothRemoteGATTServer | null;
}

export interface ConnectedUsbDevice {
  device: USBDevice;
  deviceProfile: UsbDeviceProfile;
}

export interface DeviceData {
  connectedDevice: ConnectedBluetoothDevice | null;
  connectedUSBDevice: ConnectedUsbDevice | null;
}

export const deviceSlice = ({ change }: SliceTools<DeviceData>) => ({
  connectedDevice: null as DeviceData["connectedDevice"],
  connectedUSBDevice: null as DeviceData["connectedUSBDevice"],
  setConnectedDevice: (connectedDevice: DeviceData["connectedDevice"]) =>
    change("app/setConnectedDevice", { connectedDevice }),
  setConnectedUSBDevice: (connectedUSBDevice: DeviceData["connectedUSBDevice"]) =>
    change("app/setConnectedUSBDevice", { connectedUSBDevice }),
});
