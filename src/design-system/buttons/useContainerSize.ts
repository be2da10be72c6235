import { type RefObject, useLayoutEffect, useRef, useState } from "react";

/** The outer width and height of an element in px, 0 by 0 until it is there. */
export function useContainerSize<Container extends HTMLElement = HTMLDivElement>(
  outsideRef?: RefObject<Container | null>,
) {
  const ownRef = useRef<Container>(null);
  const containerRef = outsideRef ?? ownRef;
  const [containerSize, setContainerSize] = useState({ width: 0, height: 0 });
  const [container, setContainer] = useState<Container | null>(null);

  // Another element may stand behind the reference after any drawing.
  useLayoutEffect(() => setContainer(containerRef.current));

  useLayoutEffect(() => {
    if (container === null) return;
    const measure = () => {
      const { offsetWidth: width, offsetHeight: height } = container;
      setContainerSize((size) => (size.width === width && size.height === height ? size : { width, height }));
    };
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(container);
    return () => observer.disconnect();
  }, [container]);

  return { containerRef, containerSize };
}
