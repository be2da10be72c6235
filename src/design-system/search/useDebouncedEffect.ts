import { type DependencyList, useEffect, useRef } from "react";
import { useStableCallback } from "../behaviour/useStableCallback.ts";

/**
 * Runs the latest effect once the dependencies have been still for a while, which includes the first time. What the
 * effect returns cleans up before its next run, and at the end of the component, if it is a function.
 */
export function useDebouncedEffect(
  effect: () => unknown,
  dependencies: DependencyList = [],
  delay = 300,
): void {
  const run = useStableCallback(effect);
  const returned = useRef<unknown>(undefined);

  useEffect(() => {
    const timer = setTimeout(() => {
      cleanUp(returned.current);
      returned.current = run();
    }, delay);
    return () => clearTimeout(timer);
  }, [...dependencies, delay, run]);

  useEffect(() => () => cleanUp(returned.current), []);
}

function cleanUp(returned: unknown): void {
  if (typeof returned === "function") returned();
}
