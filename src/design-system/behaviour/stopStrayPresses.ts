/** The second tap of a finger comes within this time, in ms, and within this distance, in px. */
const TAP_GAP = 350;
const TAP_SPREAD = 24;

/** A dialog lies in its backdrop. */
const OVERLAYS = "[data-backdrop], dialog, [role=dialog], [role=menu], [role=listbox]";

/**
 * A double press does one thing: if its first half closes the dialog, menu or list in which it lies, or leads to
 * another page, the second half would press whatever has come into view there, and is kept from the whole page.
 */
export function stopStrayPresses(): void {
  let last: Press | undefined;
  let held: PointerEvent | undefined;
  let isStray = false;

  listen("pointerdown", (event) => {
    const first =
      last && isNear(last, event) && (hasLedAway(last) || hasMoved(last, event)) ? last : undefined;
    // The browser counts the clicks of a mouse, but tells only with the event that follows.
    held = first && event.pointerType === "mouse" ? event : undefined;
    isStray = first !== undefined && !held && event.timeStamp - first.time <= TAP_GAP;
    if (first && isStray) first.time = event.timeStamp;
    if (held || isStray) event.stopImmediatePropagation();
    else last = notePress(event);
  });
  listen("mousedown", ({ detail, target }) => {
    const down = held;
    held = undefined;
    if (down && detail > 1) {
      isStray = true;
    } else if (down) {
      last = undefined;
      down.target?.dispatchEvent(new PointerEvent(down.type, down));
    } else if (detail > 0 && last && last.target !== target && hasLedAway(last)) {
      // A finger's mouse events come when it is lifted, and what it has gone down on may be gone by then.
      isStray = true;
    }
  });
  for (const type of ["mousedown", "pointerup", "mouseup", "click", "dblclick"] as const) {
    listen(type, (event) => {
      if (!isStray || isFromKey(event)) return;
      event.preventDefault();
      event.stopImmediatePropagation();
    });
  }
}

type PressEvents = Pick<
  DocumentEventMap,
  "pointerdown" | "mousedown" | "pointerup" | "mouseup" | "click" | "dblclick"
>;

function listen<Type extends keyof PressEvents>(
  type: Type,
  onEvent: (event: PressEvents[Type]) => void,
): void {
  document.addEventListener(type, onEvent, { capture: true });
}

/** Where and when somebody has pressed, in which dialog, menu or list, and on which page. */
type Press = ReturnType<typeof notePress>;

function notePress({ clientX: x, clientY: y, timeStamp: time, target }: PointerEvent) {
  const overlay = target instanceof Element ? target.closest<HTMLElement>(OVERLAYS) : null;
  return { x, y, time, target, overlay, option: findOption(target), page: location.pathname };
}

const findOption = (target: EventTarget | null) =>
  target instanceof Element ? target.closest("[role=option]") : null;

/** What closes with a movement is inert until it has gone. */
const hasLedAway = ({ overlay, page }: Press) =>
  (overlay && (!overlay.isConnected || overlay.inert)) || page !== location.pathname;

/** A list that a text has narrowed is whole again as soon as an option is chosen, and another lies in its place. */
const hasMoved = ({ option }: Press, { target }: PointerEvent) =>
  option !== null && option !== findOption(target);

const isNear = ({ x, y }: Press, { clientX, clientY }: PointerEvent) =>
  Math.hypot(clientX - x, clientY - y) <= TAP_SPREAD;

/** Keys and the program itself click, too, but without a count. */
const isFromKey = (event: MouseEvent) => event.type === "click" && event.detail === 0;
