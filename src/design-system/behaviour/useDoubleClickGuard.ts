import { useEffect } from "react";

/** What a click has brought about is neither closed nor confirmed by the second half of a double click. */
export function useDoubleClickGuard(isOpen: boolean): void {
  useEffect(() => {
    if (!isOpen) return;
    const guard = new AbortController();
    let wasSecond = false;
    function swallow(event: MouseEvent) {
      // A button whose click stays away is clicked by React Aria instead.
      const isEcho = wasSecond && !event.isTrusted;
      wasSecond = event.detail > 1;
      if (!wasSecond && !isEcho) return guard.abort();
      event.preventDefault();
      event.stopPropagation();
    }
    for (const type of ["mousedown", "click"] as const) {
      window.addEventListener(type, swallow, { capture: true, signal: guard.signal });
    }
    return () => guard.abort();
  }, [isOpen]);
}
