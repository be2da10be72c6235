/*
 * Collects the printer hooks into lists and tracks which saved printer is being edited. The
 * selection stores just a kind and an id, and the profile is looked up afresh on each render. The
 * editor therefore receives saved changes, and it vanishes when its printer leaves the list.
 */
import { useState } from "react";
import type { PrinterProfile } from "../../../core/device/PrinterProfile.ts";
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import type { Printers } from "../../records/Printers.ts";
import { useBluetoothPrinter } from "../../records/useBluetoothPrinter.ts";
import { useUsbPrinter } from "../../records/useUsbPrinter.ts";

/** The kinds of printers that this device offers, and the one printer that is being edited. */
export function usePrinterLists() {
  // Both hooks run in every runtime, because React needs the same hooks in the same order on each
  // render.
  const bluetooth = useBluetoothPrinter();
  const usb = useUsbPrinter();
  const lists: Printers[] = isNativeRuntime() ? [bluetooth] : [bluetooth, usb];
  const [selection, setSelection] = useState<{ kind: Printers["kind"]; id: string }>();
  const printers = lists.find(({ kind }) => kind === selection?.kind);
  const profile = printers?.savedDevices.find(({ id }) => id === selection?.id);
  return {
    lists,
    edit: ({ kind }: Printers, { id }: PrinterProfile) => setSelection({ kind, id }),
    /** For `EditPrinterDeviceDrawer`. */
    editor: printers && profile && { printers, profile, onClose: () => setSelection(undefined) },
  };
}
