import { useEffect } from "react";

/** If the first tap of a double tap closes a dialog, the second must not sell the tile that lay behind it. */
export function useStrayTapGuard(): void {
  useEffect(() => {
    let tapped: Element | undefined;
    function guard(event: MouseEvent) {
      if (!(event.target instanceof Element)) return;
      const isStray = event.detail > 1 && tapped?.isConnected === false;
      if (isStray && event.target.closest("[data-tile]")) event.stopPropagation();
      else tapped = event.target;
    }
    window.addEventListener("click", guard, true);
    return () => window.removeEventListener("click", guard, true);
  }, []);
}
