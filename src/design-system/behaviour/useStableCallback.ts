import { useCallback, useInsertionEffect, useRef } from "react";

/** A function that stays the same for the component's life and calls the latest `callback`. */
export function useStableCallback<Arguments extends unknown[], Result>(
  callback: ((...args: Arguments) => Result) | undefined,
): (...args: Arguments) => Result | undefined {
  const latest = useRef(callback);
  useInsertionEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args: Arguments) => latest.current?.(...args), []);
}
