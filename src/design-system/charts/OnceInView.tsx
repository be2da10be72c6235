import { type ReactNode, useEffect, useRef, useState } from "react";
import { Skeleton } from "../loader/Skeleton.tsx";

/** For a board: drawing a chart holds a slow device up for half a second, so each waits until somebody gets to it. */
export function OnceInView({ height, children }: { height: number; children: ReactNode }) {
  const [isReached, setReached] = useState(false);
  const placeRef = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (isReached || !placeRef.current) return;
    const observer = new IntersectionObserver((seen) =>
      setReached(seen.some((place) => place.isIntersecting)),
    );
    observer.observe(placeRef.current);
    return () => observer.disconnect();
  }, [isReached]);
  if (isReached) return children;
  return (
    <div ref={placeRef}>
      <Skeleton skeletonMinHeight={height} />
    </div>
  );
}
