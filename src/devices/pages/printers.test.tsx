import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { plugInPrinters } from "../../../tools/devices/plugInPrinters.ts";
import { DevicesButton } from "../../shell/header/controls/DevicesButton.tsx";
import { drawInSalon } from "../../testing/drawInSalon.tsx";
import { holdTimers } from "../../testing/kitTestTools.ts";
import { pretendPhoneShell } from "../../testing/pretendPhoneShell.ts";
import { clearDevice, signIn } from "../../testing/sessionTestTools.tsx";
import {
  kickCashDrawer,
  printOverBluetooth,
  requestBluetoothDevice,
  sendOverBluetooth,
} from "../records/bluetooth/bluetoothPrinter.ts";
import { renderPrinterDocument } from "../records/printing/renderPrinterDocument.ts";
import { savedBluetoothPrinters, savedUsbPrinters } from "../records/savedPrinters.ts";
import { useNativeQrScan } from "../records/scan/useNativeQrScan.ts";
import { TestPrintReceipt } from "../records/TestPrintReceipt.ts";
import {
  buildUsbDeviceProfile,
  openUsbPrinter,
  printOverUsb,
  releaseUsbPrinter,
  sendOverUsb,
} from "../records/usbPrinter.ts";
import { DevicesPanel } from "../widgets/printers/DevicesPanel.tsx";
import { DevicesPage } from "./DevicesPage.tsx";

/**
 * A hundred letters make the receipt longer than one 64-byte USB piece, so a cable can slip out in
 * the middle of it.
 */
const TEST_PRINT = TestPrintReceipt({ customMessage: "x".repeat(100) });
const panel = <DevicesPanel warningId="warning" onClose={() => {}} />;
/**
 * Looks inside the named region, as each list has an Add button of its own.
 */
const addTo = (list: string) =>
  page.getByRole("region", { name: list }).getByRole("button", { name: "Add" }).click();

beforeEach(async () => {
  await page.viewport(1200, 900);
  await clearDevice();
  await signIn("aisyah");
  plugInPrinters();
});

/** Timers may fire a moment early by this clock. */
function expectPaced(writes: { bytes: number[]; at: number }[], sizes: number[]) {
  expect(writes.map(({ bytes }) => bytes.length)).toEqual(sizes);
  // A write is measured up to the start of the next one, and the last up to now, so the pause
  // after the final piece counts too. Call this straight after the send: any wait in between would
  // hide a missing pause.
  const ends = [...writes.slice(1).map(({ at }) => at), performance.now()];
  for (const [index, { at }] of writes.entries())
    expect(Number(ends[index]) - at).toBeGreaterThanOrEqual(249);
}

/**
 * Gives the pair of device and profile that the USB functions take.
 */
async function openUsb() {
  const device = await openUsbPrinter(await navigator.usb.requestDevice({ filters: [] }));
  return { device, deviceProfile: buildUsbDeviceProfile(device) };
}

test("bytes leave in small pieces with a pause after each", async () => {
  // 401 bytes make two full pieces of 200 and one byte over.
  await sendOverBluetooth((await requestBluetoothDevice()) ?? { id: "" }, new Uint8Array(401));
  expectPaced(standInPrinters.bluetooth.writes, [200, 200, 1]);
  // USB pieces are smaller: 130 bytes are 64, 64 and 2.
  await sendOverUsb(await openUsb(), new Uint8Array(130));
  expectPaced(standInPrinters.usb.writes, [64, 64, 2]);
});

test("two quick prints and the drawer wait for each other", async () => {
  const device = (await requestBluetoothDevice()) ?? { id: "" };
  // All three start without waiting for each other, yet must come out in the order of the calls.
  await Promise.all([
    printOverBluetooth(device, TEST_PRINT),
    kickCashDrawer(device),
    printOverBluetooth(device, TEST_PRINT),
  ]);
  const receipt = renderPrinterDocument(TEST_PRINT);
  // The drawer's five bytes have to sit whole between the receipts; mixed into one, they would
  // spoil both.
  expect(standInPrinters.bluetooth.writes.flatMap(({ bytes }) => bytes)).toEqual([
    ...receipt,
    27,
    112,
    0,
    25,
    250,
    ...receipt,
  ]);
});

test("a USB cable that slips out halfway is told of, and the next print is whole", async () => {
  // A real alert would halt the page until someone closed it.
  const alert = vi.spyOn(window, "alert").mockImplementation(() => {});
  onTestFinished(() => alert.mockRestore());
  const printer = await openUsb();
  // One piece gets through before the cable goes. That is why the check below skips the first
  // write and expects the rest to be exactly one receipt.
  standInPrinters.usb.unplugAfter = 1;
  // The failed print resolves rather than rejects; its failure shows in the alert alone.
  await printOverUsb(printer, TEST_PRINT);
  await printOverUsb(printer, TEST_PRINT);
  expect(alert.mock.calls).toEqual([["Error printing data"]]);
  expect(standInPrinters.usb.writes.slice(1).flatMap(({ bytes }) => bytes)).toEqual([
    ...renderPrinterDocument(TEST_PRINT),
  ]);
  await releaseUsbPrinter(printer.device);
  expect(standInPrinters.usb.isOpen).toBe(false);
});

test("a USB printer that takes no more data is told of once, and nothing of what waited comes out later", async () => {
  const alert = vi.spyOn(window, "alert").mockImplementation(() => {});
  onTestFinished(() => alert.mockRestore());
  const printer = await openUsb();
  standInPrinters.usb.isStuck = true;
  // Held only now, so that opening the printer above ran on real timers.
  holdTimers();
  const prints = Promise.all([printOverUsb(printer, TEST_PRINT), printOverUsb(printer, TEST_PRINT)]);
  // The time limit must be set before the clock moves, or the advance would pass it by.
  await vi.waitFor(() => expect(vi.getTimerCount()).toBe(1));
  // One millisecond short of ten seconds nothing is said; the next one brings the alert.
  await vi.advanceTimersByTimeAsync(9_999);
  expect(alert).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  // Both prints end here although the clock stands still again, so the waiting one gives up with
  // the first and raises no alert of its own.
  await prints;
  // The next print needs real timers for its pauses.
  vi.useRealTimers();
  expect(alert.mock.calls).toEqual([["Error printing data"]]);
  standInPrinters.usb.isStuck = false;
  await printOverUsb(printer, TEST_PRINT);
  // Exactly one receipt: neither of the two failed prints left bytes behind in the queue.
  expect(standInPrinters.usb.writes.flatMap(({ bytes }) => bytes)).toEqual([
    ...renderPrinterDocument(TEST_PRINT),
  ]);
});

test("a printer is let go when its print has ended, and the panel still closes by Escape", async () => {
  const { getByRole, appStore } = await drawInSalon(<DevicesButton />);
  await getByRole("button", { name: "Devices" }).click();
  await addTo("Bluetooth devices");
  await getByRole("button", { name: "Edit Counter-58" }).click();
  await getByRole("button", { name: "Test" }).click();
  await getByRole("button", { name: "Remove" }).click();
  // The store forgets the printer at once, while the link closes later, after the print; hence the
  // poll on the next line.
  expect(appStore.getState().connectedDevice).toBeNull();
  await expect.poll(() => standInPrinters.bluetooth.isOpen).toBe(false);
  const printed = standInPrinters.bluetooth.writes.flatMap(({ bytes }) => bytes);
  // The end of the receipt is there, so removing the printer did not cut the print short.
  expect(printed.slice(-3)).toEqual([29, 86, 0]);

  await addTo("USB devices");
  await getByRole("button", { name: "Edit Desk-80" }).click();
  await getByRole("button", { name: "Remove" }).click();
  await expect.poll(() => standInPrinters.usb.isOpen).toBe(false);
  // The panel gets the focus back in the next frame, and hears no key before.
  await expect.poll(() => document.activeElement).not.toBe(document.body);
  await userEvent.keyboard("{Escape}");
  await expect.element(getByRole("button", { name: "Device settings" })).not.toBeInTheDocument();
});

test("a saved printer that the browser knows by a new id is connected in its row, and can be let go", async () => {
  savedBluetoothPrinters.change(() => [{ id: "forgotten", name: "Counter-58", printWidth: 48 }]);
  const { getByRole, getByText, appStore } = await drawInSalon(panel);
  await getByText("Counter-58").click();
  await expect.element(getByRole("button", { name: "Disconnect Counter-58" })).toBeVisible();
  await getByText("Counter-58").click();
  await expect.poll(() => appStore.getState().connectedDevice).toBeNull();
});

test("without Bluetooth there is a warning, and USB is silent when cancelled, says why it failed, and works", async () => {
  // Replaces the printers that `beforeEach` plugged in.
  plugInPrinters({ hasBluetooth: false });
  const { getByText, getByRole, appStore } = await drawInSalon(panel);
  await expect.element(getByText(/^Device Feature Not Supported\. /)).toBeVisible();
  // The first Add belongs to Bluetooth. The panel keeps it and disables it, where the page leaves
  // it out.
  await expect.element(getByRole("button", { name: "Add" }).first()).toBeDisabled();
  standInPrinters.usb.trouble = "refuse";
  await addTo("USB devices");
  await expect.element(getByText("Failed to connect to USB device")).toBeVisible();
  expect(standInPrinters.usb.isOpen).toBe(false);
  // A cancelled choice is no error, and it also clears the message left by the refusal.
  standInPrinters.usb.trouble = "cancel";
  await addTo("USB devices");
  await expect.element(getByText("Failed to connect to USB device")).not.toBeInTheDocument();

  standInPrinters.usb.trouble = undefined;
  await addTo("USB devices");
  await getByRole("button", { name: "Edit Desk-80" }).click();
  // Emptied first, so the field must bear being blank halfway through typing.
  await getByRole("textbox", { name: "Receipt width" }).fill("");
  await getByRole("textbox", { name: "Receipt width" }).fill("48");
  await getByRole("button", { name: "Done" }).click();
  // The edit reaches the connected printer too, not just the saved one.
  expect(appStore.getState().connectedUSBDevice?.deviceProfile.printWidth).toBe(48);
  await getByText("Desk-80").click();
  await expect.poll(() => standInPrinters.usb.isOpen).toBe(false);
  // Connecting again must bring back the width of 48 from the saved profile, and must not save a
  // second printer.
  await getByText("Desk-80").click();
  await expect.poll(() => appStore.getState().connectedUSBDevice?.deviceProfile.printWidth).toBe(48);
  expect(savedUsbPrinters.read()).toHaveLength(1);
});

test("the page says that a connection failed, and its edit keeps a printer that was paired elsewhere", async () => {
  const alert = vi.spyOn(window, "alert").mockImplementation(() => {});
  onTestFinished(() => alert.mockRestore());
  savedBluetoothPrinters.change(() => [{ id: "old", name: "Old", printWidth: 32 }]);
  // Panel and page stand side by side over the same saved list. `main` narrows a query to the
  // page, because both have buttons of the same name.
  const { getByRole, getByText } = await drawInSalon(
    <>
      {panel}
      <DevicesPage />
    </>,
  );
  standInPrinters.bluetooth.trouble = "refuse";
  await getByRole("main").getByRole("button", { name: "Add" }).first().click();
  await expect.element(getByRole("dialog").getByText("Failed to connect to Bluetooth device")).toBeVisible();
  await getByRole("dialog").getByRole("button", { name: "Close" }).click();

  standInPrinters.bluetooth.trouble = undefined;
  await addTo("Bluetooth devices");
  await expect.element(getByRole("main").getByText("Active")).toBeVisible();
  // Opens the edit of the printer that is not connected, hence Inactive and no test print.
  await getByRole("main").getByText("Old").click();
  await expect.element(getByText("Inactive")).toBeVisible();
  await expect.element(getByRole("button", { name: "Test" })).toBeDisabled();
  await getByRole("textbox", { name: "Label" }).fill("Spare");
  // The edit changes its own entry and keeps the printer that the panel added in the meantime.
  expect(savedBluetoothPrinters.read().map(({ label }) => label)).toEqual(["Spare", "Counter-58"]);
});

// The shell's library reads its surroundings once, so one test plays the phone for all.
test("the phone pairs, prints to the first writable characteristic, notices a lost link and scans", async () => {
  const writes: { bytes: number[]; at: number; target: string }[] = [];
  // Comes first in the list and cannot be written to, so taking the first characteristic blindly
  // would fail.
  const readOnly = { uuid: "info", characteristics: [{ uuid: "name", properties: { read: true } }] };
  // Reassigned further down; `getServices` reads it at each call and so reports the new list.
  let services = [
    readOnly,
    { uuid: "print", characteristics: [{ uuid: "data", properties: { writeWithoutResponse: true } }] },
  ];
  const shell = pretendPhoneShell({
    plugins: {
      BluetoothLe: {
        initialize() {},
        connect() {},
        getDevices: () => ({ devices: [{ deviceId: "AA:01" }] }),
        requestDevice: () => ({ deviceId: "AA:01", name: "Pocket" }),
        getServices: () => ({ services }),
        writeWithoutResponse(call) {
          const { service, characteristic, value } = Object(call);
          // The plugin gets its bytes as hex text, two digits each: "1b70" becomes 27 and 112.
          const bytes = value.match(/../g).map((pair: string) => Number.parseInt(pair, 16));
          writes.push({ bytes, at: performance.now(), target: `${service} ${characteristic}` });
        },
      },
      CapacitorBarcodeScanner: {
        scanBarcode: () => ({ ScanResult: "https://book.orvella.example/manage?bookingId=spa|.." }),
      },
    },
  });
  onTestFinished(shell.leave);
  const { getByRole, getByText, visits } = await drawInSalon(
    <>
      {panel}
      <ScanButton />
    </>,
  );
  await addTo("Bluetooth devices");
  await expect.element(getByRole("button", { name: "Disconnect Pocket" })).toBeVisible();
  expect(getByText("USB devices").query()).toBeNull();

  await sendOverBluetooth({ id: "AA:01" }, new Uint8Array(401));
  expectPaced(writes, [200, 200, 1]);
  expect(writes[0]?.target).toBe("print data");
  // With nothing writable on offer, the command goes to a fixed service and characteristic
  // instead.
  services = [readOnly];
  await kickCashDrawer({ id: "AA:01" });
  expect(writes.at(-1)).toMatchObject({
    bytes: [27, 112, 0, 25, 250],
    target: "49535343-fe7d-4ae5-8fa9-9fafd205e455 0000ffe1-0000-1000-8000-00805f9b34fb",
  });

  // The phone reports the loss by itself, and the row has to change without a press.
  shell.tell("BluetoothLe", "disconnected|AA:01");
  await expect.element(getByRole("button", { name: "Connect Pocket" })).toBeVisible();
  await getByText("Pocket").click();
  await expect.element(getByRole("button", { name: "Disconnect Pocket" })).toBeVisible();
  await getByRole("button", { name: "Scan" }).click();
  // The id is the part after the bar, here two dots. URL parsing takes both `..` and `%2E%2E` as a
  // step up the path, so the percent signs are escaped again: `%2E` becomes `%252E`.
  await expect.poll(() => visits).toEqual(["/appointments/%252E%252E/details"]);
});

/**
 * A hook runs only inside a component, so this small one gives the scan a button to press.
 */
function ScanButton() {
  const scan = useNativeQrScan();
  return (
    <button type="button" onClick={() => void scan()}>
      Scan
    </button>
  );
}
