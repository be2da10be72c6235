import { findScrollArea } from "../behaviour/findScrollArea.ts";

/** What reaches lower than this, in px from the foot of the window, is docked there. */
const DOCK_HEIGHT = 120;
const GAP = 8; // px

/** Keeps the messages of the corner above the buttons that stay in it, for those are often pressed next. */
export function standAboveDocked(place: HTMLElement): void {
  const move = () => {
    if (place.childElementCount > 0) place.style.bottom = findLowestFree(place);
  };
  new ResizeObserver(move).observe(place);
  window.addEventListener("resize", move);
  // A dialog that opens takes the focus. So does a button that is pressed, and a message that moves onto it then
  // takes the press away.
  let isPressing = false;
  window.addEventListener("focusin", () => isPressing || move());
  for (const type of ["pointerdown", "pointerup", "pointercancel"]) {
    window.addEventListener(type, () => (isPressing = type === "pointerdown"), true);
  }
}

function findLowestFree(place: HTMLElement): string {
  const { left, right } = place.getBoundingClientRect();
  const tops = [...document.querySelectorAll("button")].flatMap((button) => {
    const box = button.getBoundingClientRect();
    const isInCorner =
      box.height > 0 && box.right > left && box.left < right && box.bottom > innerHeight - DOCK_HEIGHT;
    return isInCorner && box.top < innerHeight && isDocked(button, place) ? box.top : [];
  });
  return tops.length > 0 ? `${innerHeight - Math.min(...tops) + GAP}px` : "";
}

function isDocked(button: HTMLElement, place: HTMLElement): boolean {
  if (place.contains(button) || button.closest("[inert], [aria-hidden=true]")) return false;
  const { scrollHeight, clientHeight } = findScrollArea(button);
  return scrollHeight <= clientHeight;
}
