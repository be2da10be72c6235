import { useEffect, useState } from "react";

/** In ms without a leap, after which the list has come to rest. */
const CALM = 100;

/** Whether the list leaps by more than its own height time after time, as when its scroll bar is pulled. */
export function useIsRushing(container: HTMLElement | null): boolean {
  const [isRushing, setRushing] = useState(false);

  useEffect(() => {
    if (!container) return;
    let lastTop = 0;
    let calming: ReturnType<typeof setTimeout> | undefined;
    const calmDown = () => {
      clearTimeout(calming);
      calming = undefined;
      setRushing(false);
    };
    const follow = () => {
      const { scrollTop, clientHeight } = container;
      const isLeap = Math.abs(scrollTop - lastTop) > clientHeight;
      lastTop = scrollTop;
      if (!isLeap) return;
      // A single leap, to the top or the end, shows whole rows at once.
      if (calming !== undefined) setRushing(true);
      clearTimeout(calming);
      calming = setTimeout(calmDown, CALM);
    };
    // Before the rows are drawn anew: afterwards, reading the place would lay them out an extra time.
    container.addEventListener("scroll", follow, { capture: true, passive: true });
    return () => {
      container.removeEventListener("scroll", follow, { capture: true });
      calmDown();
    };
  }, [container]);

  return isRushing;
}
