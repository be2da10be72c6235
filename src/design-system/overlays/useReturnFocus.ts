import { type RefObject, useLayoutEffect, useState } from "react";

/** For each open panel, what had the focus when it opened, then what had opened the panel around that, and so on. */
const openers = new WeakMap<Element, HTMLElement[]>();

/**
 * Gives what gets the focus when the panel closes: what opened it or, when that has gone since (the item of a menu,
 * the button of a dialog that led to this one), the popover around that if it is still open, else what had opened it.
 */
export function useReturnFocus(panelRef: RefObject<HTMLElement | null>) {
  // Read before the panel is drawn: a menu may close at the same moment.
  const [path] = useState(findOpeners);
  useLayoutEffect(() => {
    if (panelRef.current) openers.set(panelRef.current, path);
  });
  return () => path.find((element) => element.isConnected) ?? true;
}

function findOpeners(): HTMLElement[] {
  const focused = document.activeElement;
  if (!(focused instanceof HTMLElement) || focused === document.body) return [];
  for (let parent: Element | null = focused; parent; parent = parent.parentElement) {
    const path = openers.get(parent);
    // A popover can have the focus itself, and hears Escape only with the focus inside.
    const panel = parent instanceof HTMLElement && parent.hasAttribute("tabindex") ? [parent] : [];
    if (path) return [focused, ...panel, ...path];
  }
  return [focused];
}
