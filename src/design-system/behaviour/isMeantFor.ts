import type { MouseEvent } from "react";

const CONTROLS = "a, button, input, select, textarea, label";

/** Whether a click in an area is one on the area itself: the controls in it keep theirs to themselves. */
export function isMeantFor({ target, currentTarget: area }: MouseEvent<HTMLElement>): boolean {
  // What opens above the page is inside for React, but not for a person.
  if (!(target instanceof Element && area.contains(target))) return false;
  const control = target.closest(CONTROLS);
  return control === null || control === area.firstElementChild || !area.contains(control);
}
