// Two stand-in printers behind the browser's own Bluetooth and USB interfaces, as strict as real ones.
// `page.addInitScript(plugInPrinters)` puts them on a page before it starts, so the function stands on nothing else.

interface StandInPrinter {
  /** With the time of each in milliseconds. */
  writes: { bytes: number[]; at: number }[];
  /** "cancel" closes the picker, "refuse" fails the connection. */
  trouble: "cancel" | "refuse" | undefined;
  /** It is gone for a moment once it has taken so many writes in all. */
  unplugAfter: number | undefined;
  /** It takes no more data, as without paper, and holds back what it is offered until it is let go. */
  isStuck: boolean;
  isOpen: boolean;
}

declare global {
  var standInPrinters: Record<"bluetooth" | "usb", StandInPrinter>;
}

/**
 * Whatever a test sets on `standInPrinters` afterwards is read by the closures below at their next
 * call, so trouble can begin while the page runs. `hasBluetooth` and `bluetoothId` are fixed from
 * the start.
 */
export function plugInPrinters({ hasBluetooth = true, bluetoothId = "bt-1" } = {}): void {
  const SERVICE = "49535343-fe7d-4ae5-8fa9-9fafd205e455";
  const NAME = "Counter-58";
  const [INTERFACE, ENDPOINT] = [1, 2];
  const create = (): StandInPrinter => ({
    writes: [],
    trouble: undefined,
    unplugAfter: undefined,
    isStuck: false,
    isOpen: false,
  });
  const [bluetooth, usb] = [create(), create()];
  globalThis.standInPrinters = { bluetooth, usb };
  // Printers with a write under way. A second write meanwhile is refused, not queued, so the page
  // has to await each one.
  const busy = new Set<StandInPrinter>();
  // Goes up with each opening and closing of the USB device. A waiting transfer compares it with
  // the number it began with to see that its link is gone.
  let usbLinks = 0;

  function demand(holds: unknown, name: string, message: string): void {
    if (!holds) throw new DOMException(message, name);
  }

  // Takes one write for either printer. The unplugging comes before the check of `isOpen`, so the
  // write that meets the count fails itself: with `unplugAfter` 2, two writes are recorded and the
  // third ends in a NetworkError.
  async function take(printer: StandInPrinter, data: BufferSource, unplug: () => void) {
    demand(!busy.has(printer), "InvalidStateError", "An operation is already in progress.");
    if (printer.writes.length === printer.unplugAfter) {
      // Nothing was recorded, so the count still matches after a new connection. Left set, it
      // would unplug the printer again at each attempt.
      printer.unplugAfter = undefined;
      unplug();
    }
    demand(printer.isOpen, "NetworkError", "The device is disconnected.");
    busy.add(printer);
    const link = usbLinks;
    while (printer.isStuck && link === usbLinks) await new Promise(requestAnimationFrame);
    demand(link === usbLinks, "AbortError", "The transfer was cancelled.");
    // A view may show a part of its buffer: one of 10 bytes at offset 20 has to give those 10, not
    // the whole buffer.
    const bytes =
      "buffer" in data ? new Uint8Array(data.buffer, data.byteOffset, data.byteLength) : new Uint8Array(data);
    printer.writes.push({ bytes: [...bytes], at: performance.now() });
    await new Promise((resolve) => setTimeout(resolve, 5));
    busy.delete(printer);
  }

  async function requestBluetoothDevice(options: RequestDeviceOptions) {
    const filters = "filters" in options ? options.filters : undefined;
    // `in` binds tighter than `===`. With both given the sides are true and true, with neither
    // false and false, and both cases throw.
    if (Boolean(filters) === "acceptAllDevices" in options)
      throw new TypeError("Either filters or all devices.");
    // With filters, one of them has to give the exact name; without filters the printer is on
    // offer anyway.
    const isOffered = filters?.some(({ name }) => name === NAME) ?? true;
    demand(isOffered && bluetooth.trouble !== "cancel", "NotFoundError", "User cancelled the chooser.");
    const writeValue = async (data: BufferSource) => {
      demand(data.byteLength <= 512, "InvalidModificationError", "Value can't exceed 512 bytes.");
      await take(bluetooth, data, () => Object.assign(bluetooth, { isOpen: false }));
    };
    // Listed first, so a page that takes the first characteristic without a look at its
    // `properties` fails.
    const refuseWrite = async () => demand(false, "NotSupportedError", "GATT operation not permitted.");
    const characteristics = [
      { properties: { notify: true, write: false }, writeValue: refuseWrite },
      { properties: { write: true }, writeValue },
    ];
    const gatt = {
      async connect() {
        demand(bluetooth.trouble !== "refuse", "NetworkError", "Connection attempt failed.");
        bluetooth.isOpen = true;
        return gatt;
      },
      disconnect() {
        bluetooth.isOpen = false;
      },
      async getPrimaryService(service: string) {
        demand(
          options.optionalServices?.includes(service),
          "SecurityError",
          "The service was not asked for.",
        );
        demand(bluetooth.isOpen, "NetworkError", "GATT Server is disconnected.");
        demand(service === SERVICE, "NotFoundError", "No such service.");
        return { getCharacteristics: async () => characteristics };
      },
    };
    return { id: bluetoothId, name: NAME, gatt };
  }

  /** Each time that it is plugged in, the browser knows it as a new device. */
  function plugInUsb() {
    const claimed = new Set<number>();
    const interfaces = [
      { interfaceNumber: 0, alternate: { endpoints: [{ direction: "in", endpointNumber: 1 }] } },
      {
        interfaceNumber: INTERFACE,
        alternate: { endpoints: [{ direction: "out", endpointNumber: ENDPOINT }] },
      },
    ];
    function setOpen(isOpen: boolean) {
      demand(device === usbDevice, "NotFoundError", "The device was disconnected.");
      device.opened = isOpen;
      usb.isOpen = isOpen;
      claimed.clear();
      // Whatever was under way on the link before is cancelled.
      usbLinks += 1;
      // A transfer waiting on a stuck printer ends with a throw and leaves its mark. Without this
      // the first transfer on the new link would be refused.
      busy.delete(usb);
    }
    const device = {
      vendorId: 1155,
      productId: 22336,
      productName: "Desk-80",
      serialNumber: "usb-1",
      opened: false,
      configuration: null as { interfaces: typeof interfaces } | null,
      open: async () => setOpen(true),
      close: async () => setOpen(false),
      async selectConfiguration(number: number) {
        demand(device.opened && number === 1, "InvalidStateError", "The device must be opened first.");
        device.configuration = { interfaces };
      },
      async claimInterface(number: number) {
        // The order is open, selectConfiguration(1), claimInterface(1), then transferOut to
        // endpoint 2; a step left out makes a later one throw.
        demand(device.opened && device.configuration, "InvalidStateError", "No configuration is selected.");
        demand(usb.trouble !== "refuse", "NetworkError", "Unable to claim interface.");
        claimed.add(number);
      },
      async transferOut(endpoint: number, data: BufferSource) {
        demand(endpoint === ENDPOINT && claimed.has(INTERFACE), "NotFoundError", "No such claimed endpoint.");
        await take(usb, data, () => {
          // Closes first, as `setOpen` refuses a device that is no longer `usbDevice`. From then
          // on the page's old object throws at `open`, and the page has to ask for the new one.
          setOpen(false);
          usbDevice = plugInUsb();
        });
        return { status: "ok", bytesWritten: data.byteLength };
      },
    };
    return device;
  }

  let usbDevice: object = plugInUsb();
  const offer = (name: string, value: object | undefined) =>
    Object.defineProperty(navigator, name, { value, configurable: true });
  offer("bluetooth", hasBluetooth ? { requestDevice: requestBluetoothDevice } : undefined);
  offer("usb", {
    getDevices: async () => [usbDevice],
    async requestDevice({ filters }: USBDeviceRequestOptions) {
      if (!Array.isArray(filters)) throw new TypeError("Required member 'filters' is undefined.");
      demand(usb.trouble !== "cancel", "NotFoundError", "No device selected.");
      return usbDevice;
    },
  });
}
