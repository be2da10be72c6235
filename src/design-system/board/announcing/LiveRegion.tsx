import { type ReactNode, useEffect, useRef } from "react";
import { ScreenReaderOnly } from "./ScreenReaderOnly.tsx";

export interface LiveRegionProps {
  assertive?: boolean;
  /** In ms. What changes again within it is never read out. */
  delay?: number;
  visible?: boolean;
  children?: ReactNode;
}

/** Screen readers read out the text of its children whenever it changes. */
export function LiveRegion({ assertive = false, delay = 10, visible = false, children }: LiveRegionProps) {
  const source = useRef<HTMLSpanElement>(null);
  const live = useRef<HTMLSpanElement>(null);
  useEffect(() => {
    const copy = () => {
      const text = source.current?.textContent.replace(/\s+/g, " ").trim() ?? "";
      if (live.current && live.current.textContent !== text) live.current.textContent = text;
    };
    if (delay === 0) return copy();
    const timer = setTimeout(copy, delay);
    return () => clearTimeout(timer);
  });
  return (
    <>
      <span ref={source} hidden={!visible}>
        {children}
      </span>
      <ScreenReaderOnly ref={live} aria-atomic aria-live={assertive ? "assertive" : "polite"} />
    </>
  );
}
