import { OVERLAY_Z_INDEX } from "../tokens/OVERLAY_Z_INDEX.ts";

/**
 * All stacks of a page share one place and stand one below the other there: in the same corner they would cover each
 * other. It belongs to no page and no frame, so a toast outlives the step from one to the next.
 */
export function findToastPlace(className: string): Element {
  const [known] = document.getElementsByClassName(className);
  if (known) return known;
  const place = document.createElement("div");
  place.className = className;
  place.style.zIndex = String(OVERLAY_Z_INDEX.appPopover);
  // A message about what happens in a dialog can be read and closed while the dialog is open.
  place.dataset.reactAriaTopLayer = "true";
  return document.body.appendChild(place);
}
