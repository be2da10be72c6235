import { type DependencyList, type EffectCallback, useEffect, useRef } from "react";
import { useStableCallback } from "../behaviour/useStableCallback.ts";

/**
 * Runs the latest effect once the dependencies have been still for a while, which includes the first time. What the
 * effect returns cleans up before its next run, and at the end of the component.
 */
export function useDebouncedEffect(
  effect: EffectCallback,
  dependencies: DependencyList = [],
  delay = 300,
): void {
  const run = useStableCallback(effect);
  const cleanUp = useRef<ReturnType<EffectCallback>>(undefined);

  useEffect(() => {
    const timer = setTimeout(() => {
      cleanUp.current?.();
      cleanUp.current = run();
    }, delay);
    return () => clearTimeout(timer);
  }, [...dependencies, delay, run]);

  useEffect(() => () => cleanUp.current?.(), []);
}
