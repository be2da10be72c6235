/**
 * The phone shell may deliver an event while its bridge is being replaced; a bridge that cannot take it yet
 * drops it instead of failing and leaving a blank screen.
 */
export function guardShellBridge(): void {
  let bridge: unknown = Reflect.get(window, "Capacitor");
  addEventDelivery(bridge);
  Reflect.defineProperty(window, "Capacitor", {
    configurable: true,
    enumerable: true,
    get: () => bridge,
    set(next: unknown) {
      addEventDelivery(next);
      bridge = next;
    },
  });
}

function addEventDelivery(bridge: unknown): void {
  if (typeof bridge !== "object" || bridge === null) return;
  if (typeof Reflect.get(bridge, "triggerEvent") !== "function") {
    Reflect.set(bridge, "triggerEvent", () => false);
  }
}
