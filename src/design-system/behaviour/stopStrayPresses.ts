/** The second tap of a finger comes within this time, in ms, and within this distance, in px. */
const TAP_GAP = 350;
const TAP_SPREAD = 24;

/** A dialog lies in its backdrop. */
const OVERLAYS = "[data-backdrop], dialog, [role=dialog], [role=menu], [role=listbox]";

/** A tile of the till. */
const TILE = "[data-tile='']";

/** What another one may take the place of as soon as it is pressed. */
const OPTIONS = `[role=option], ${TILE}, [data-gives-way]`;

/**
 * A double press does one thing: if its first half closes the dialog, menu or list in which it lies, or leads to
 * another page, the second half would press whatever has come into view there, and is kept from the whole page. A key
 * that is held down goes on pressing only what it has pressed first.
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
  stopStrayKeys();
}

function stopStrayKeys(): void {
  let pressed: EventTarget | null = null;
  listen("keydown", (event) => {
    if (event.key !== "Enter" && event.key !== " ") return;
    if (!event.repeat) pressed = event.target;
    if (event.target === pressed) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  });
}

type PressEvents = Pick<
  DocumentEventMap,
  "pointerdown" | "mousedown" | "pointerup" | "mouseup" | "click" | "dblclick" | "keydown"
>;

function listen<Type extends keyof PressEvents>(
  type: Type,
  onEvent: (event: PressEvents[Type]) => void,
): void {
  document.addEventListener(type, onEvent, { capture: true });
}

/** Where and when somebody has pressed, what, in which dialog, menu or list, and on which page. */
type Press = ReturnType<typeof notePress>;

const notePress = ({ clientX: x, clientY: y, timeStamp: time, target }: PointerEvent) => ({
  x,
  y,
  time,
  target,
  button: findAround(target, "button"),
  option: findAround(target, OPTIONS),
  overlay: findAround(target, OVERLAYS),
  page: location.pathname,
});

const findAround = (target: EventTarget | null, selector: string) =>
  target instanceof Element ? target.closest<HTMLElement>(selector) : null;

/** What closes with a movement is inert until it has gone. */
const hasLedAway = ({ overlay, page }: Press) =>
  (overlay && (!overlay.isConnected || overlay.inert)) || page !== location.pathname;

/**
 * A list that a text has narrowed is whole again as soon as an option is chosen, and another lies in its place. When
 * the search at the till is cleared, a tile lies where the button was.
 */
const hasMoved = ({ button, option }: Press, { target }: PointerEvent) =>
  (option !== null && option !== findAround(target, OPTIONS)) ||
  (button?.isConnected === false && findAround(target, TILE) !== null);

const isNear = ({ x, y }: Press, { clientX, clientY }: PointerEvent) =>
  Math.hypot(clientX - x, clientY - y) <= TAP_SPREAD;

/** Keys and the program itself click, too, but without a count. */
const isFromKey = (event: MouseEvent) => event.type === "click" && event.detail === 0;
