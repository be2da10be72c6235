import { type RefObject, useEffect, useLayoutEffect, useState } from "react";

type ScrolledDownOptions = {
  elementRef: RefObject<HTMLElement | null>;
  /** How far down it has to go without a turn, in px. */
  threshold?: number;
};

/** Whether somebody scrolls down, and so wants to see more of the list and less of its header. */
export function useScrolledDown({ elementRef, threshold = 0 }: ScrolledDownOptions) {
  const [isScrolledDown, setScrolledDown] = useState(false);
  const [element, setElement] = useState<HTMLElement | null>(null);

  // The list may come later than the page, or be another one after a while.
  useLayoutEffect(() => setElement(elementRef.current));

  useEffect(() => {
    if (element === null) return;
    let lastOffset = 0;
    let distance = 0;
    const onScroll = () => {
      const offset = element.scrollTop;
      distance = offset > lastOffset ? distance + offset - lastOffset : 0;
      // A phone lets a list spring beyond its upper end.
      lastOffset = Math.max(offset, 0);
      setScrolledDown(distance > 0 && distance >= threshold);
    };
    element.addEventListener("scroll", onScroll, { passive: true });
    return () => element.removeEventListener("scroll", onScroll);
  }, [element, threshold]);

  return { isScrolledDown };
}
