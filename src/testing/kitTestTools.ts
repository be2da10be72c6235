// What keeps a test of a control from depending on the speed of the machine, or on the test before it.
import { resetLocalTimeZone } from "@internationalized/date";
import { onTestFinished, vi } from "vitest";
import { cdp, type Locator } from "vitest/browser";
import { endMovements } from "../design-system/gallery/endMovements.ts";

const CLICKS_IGNORED_AFTER_DROP_MS = 50;

/** Until the test ends or calls `vi.useRealTimers`, timers run only when it advances them, however long its steps take. */
export function holdTimers(): void {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  // Clicks and polls move fake timers on by as long as they take, if they know of them.
  const hiding = vi.spyOn(vi, "isFakeTimers").mockReturnValue(false);
  onTestFinished(() => {
    hiding.mockRestore();
    vi.useRealTimers();
  });
}

/** Until the test ends, every pause is over in the next task: for code that sleeps between its tries. */
export function skipPauses(): void {
  const realTimeout = setTimeout;
  const timers = vi.spyOn(globalThis, "setTimeout").mockImplementation((work) => realTimeout(work));
  onTestFinished(() => timers.mockRestore());
}

/** For `beforeAll`. A press waits until its target stands still, so each menu and sheet would cost its movement. */
export async function reduceMotion(): Promise<() => Promise<unknown>> {
  const prefer = (value: string) =>
    cdp().send("Emulation.setEmulatedMedia", { features: [{ name: "prefers-reduced-motion", value }] });
  await prefer("reduce");
  return () => prefer("no-preference");
}

/** Waits for what the page has put off: until the next frame, until after the event, or until React draws. */
export async function catchUp(): Promise<void> {
  await new Promise(requestAnimationFrame);
  await new Promise((resolve) => setTimeout(resolve));
  // React queues each drawing as a message, and the effects of one may ask for the next.
  const { port1, port2 } = new MessageChannel();
  for (let turn = 0; turn < 10; turn++) {
    await new Promise((resolve) => {
      port1.onmessage = resolve;
      port2.postMessage(null);
    });
  }
  port1.close();
}

/** The mouse stays where the last test left it, even one of another file, and hovers over whatever is drawn there. */
export async function parkMouse(): Promise<void> {
  await cdp().send("Input.dispatchMouseEvent", { type: "mouseMoved", x: -1, y: -1 });
}

/** Moves on and lets go only when the page has followed, as a hand does: a drop counts where the page last saw it. */
export async function dragByMouse(handle: Locator, target: Locator): Promise<void> {
  await handle.hover();
  endMovements();
  const [from, to] = [findMiddle(handle), findMiddle(target)];
  async function send(type: "mousePressed" | "mouseMoved" | "mouseReleased", share: number) {
    const [x, y] = [from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share];
    await cdp().send("Input.dispatchMouseEvent", { type, x, y, button: "left", clickCount: 1 });
    await catchUp();
  }
  await send("mousePressed", 0);
  for (const share of [0.25, 0.5, 0.75, 1]) await send("mouseMoved", share);
  await send("mouseReleased", 1);
  // Timers run in their order, so this one comes after the one that lets clicks through again.
  await new Promise((resolve) => setTimeout(resolve, CLICKS_IGNORED_AFTER_DROP_MS));
}

function findMiddle(locator: Locator) {
  const { x, y, width, height } = locator.element().getBoundingClientRect();
  return { x: x + width / 2, y: y + height / 2 };
}

/** As if the page had been opened on a device in that zone; "" gives the tests' own zone back. */
export async function setDeviceZone(timezoneId: string): Promise<void> {
  await cdp().send("Emulation.setTimezoneOverride", { timezoneId });
  resetLocalTimeZone();
}
