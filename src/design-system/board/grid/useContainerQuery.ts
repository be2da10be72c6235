/*
 * Measures an element and keeps in state whatever a mapping function derives from its size, here
 * the number of board columns. The first measurement runs in a layout effect, and a ResizeObserver
 * repeats it until unmounting. Callers must attach the returned ref to the element.
 */
import { type RefObject, useLayoutEffect, useRef, useState } from "react";
import { useStableCallback } from "../../behaviour/useStableCallback.ts";
import { getBoardColumnCount } from "./boardLayouts.ts";

interface ContainerSize {
  target: Element;
  contentBoxWidth: number;
  contentBoxHeight: number;
  borderBoxWidth: number;
  borderBoxHeight: number;
}

/** What `map` makes of an element's size; null until it is measured, which is before the first paint. */
export function useContainerQuery<Value>(
  map: (size: ContainerSize, previous: Value | null) => Value,
): [Value | null, RefObject<HTMLDivElement | null>] {
  const ref = useRef<HTMLDivElement>(null);
  const [value, setValue] = useState<Value | null>(null);
  // The updater form hands `map` the latest value, even when several reports arrive before a
  // render.
  const report = useStableCallback((size: ContainerSize) => setValue((previous) => map(size, previous)));
  useLayoutEffect(() => {
    const target = ref.current;
    // The ref is no dependency, so the element should be there on the first commit; attaching it
    // later does not start the observer by itself.
    if (target === null) return;
    report(measureBoxes(target));
    const observer = new ResizeObserver(() => report(measureBoxes(target)));
    observer.observe(target, { box: "border-box" });
    return () => observer.disconnect();
  }, [report]);
  return [value, ref];
}

/** 0 until the board is measured. */
export function useBoardColumnCount() {
  const [columns, ref] = useContainerQuery(({ contentBoxWidth }) => getBoardColumnCount(contentBoxWidth));
  return [columns ?? 0, ref] as const;
}

/**
 * The bounding rectangle includes padding and border, so they are subtracted: 732 px with 24 px of
 * padding on both sides leaves 684, which means 2 columns and not 4.
 */
function measureBoxes(target: Element): ContainerSize {
  const { width, height } = target.getBoundingClientRect();
  const style = getComputedStyle(target);
  const frameAt = (...sides: string[]) =>
    sides
      .flatMap((side) => [`padding-${side}`, `border-${side}-width`])
      .reduce((sum, name) => sum + (Number.parseFloat(style.getPropertyValue(name)) || 0), 0);
  return {
    target,
    contentBoxWidth: width - frameAt("left", "right"),
    contentBoxHeight: height - frameAt("top", "bottom"),
    borderBoxWidth: width,
    borderBoxHeight: height,
  };
}
