import { useEffect } from "react";

/** What a click has opened is not closed again by the second half of a double click. */
export function useDoubleClickGuard(isOpen: boolean): void {
  useEffect(() => {
    if (!isOpen) return;
    const guard = new AbortController();
    function swallow(event: MouseEvent) {
      if (event.detail < 2) return guard.abort();
      event.preventDefault();
      event.stopPropagation();
    }
    for (const type of ["mousedown", "click"] as const) {
      window.addEventListener(type, swallow, { capture: true, signal: guard.signal });
    }
    return () => guard.abort();
  }, [isOpen]);
}
