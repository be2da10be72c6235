import { useEffect, useRef, useState } from "react";

const STEP = 50;

/** The beginning of a long list. More of it is drawn as soon as the element with `endRef` comes near the window. */
export function useReachedPart<Item>(items: readonly Item[]) {
  const [count, setCount] = useState(STEP);
  const endRef = useRef<HTMLDivElement>(null);
  const hasMore = count < items.length;

  // Anew for each part: an end that stays near has to be reported again.
  useEffect(() => {
    if (!hasMore || !endRef.current) return;
    const observer = new IntersectionObserver(
      // A busy device reports in one go that the end was far and has come near.
      (reports) => reports.some(({ isIntersecting }) => isIntersecting) && setCount(count + STEP),
      { rootMargin: "800px" },
    );
    observer.observe(endRef.current);
    return () => observer.disconnect();
  }, [hasMore, count]);

  return { reached: items.slice(0, count), endRef };
}
