/*
 * Delays an unmount: the drawn flag rises during render and falls once the element's animations
 * have settled, unless it has become present again by then.
 */
import { type RefObject, useLayoutEffect, useState } from "react";

/** Keeps something drawn until the movement with which it leaves has ended. */
export function usePresence(isPresent: boolean, ref: RefObject<Element | null>) {
  const [isDrawn, setDrawn] = useState(isPresent);
  if (isPresent && !isDrawn) setDrawn(true);

  useLayoutEffect(() => {
    if (isPresent) return;
    let isLeaving = true;
    // Without an element or a running animation the list is empty and settles at once.
    const movements = ref.current?.getAnimations() ?? [];
    // A cancelled animation rejects `finished`, which counts as an end, too.
    void Promise.allSettled(movements.map((movement) => movement.finished)).then(() => {
      if (isLeaving) setDrawn(false);
    });
    return () => {
      isLeaving = false;
    };
  }, [isPresent, ref]);

  return { isDrawn, isLeaving: isDrawn && !isPresent };
}
