import { type RefObject, useEffect, useRef } from "react";

/** Gives the element the focus when what had it has gone with a change of `moment`. */
export function useCatchFocus(ref: RefObject<HTMLElement | null>, moment: unknown): void {
  const last = useRef(moment);
  // Any sooner, the page behind a popover that closes does not take it yet.
  useEffect(() => {
    if (last.current !== moment && document.activeElement === document.body) ref.current?.focus();
    last.current = moment;
  });
}
