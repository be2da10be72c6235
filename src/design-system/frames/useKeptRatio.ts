import { useEffect } from "react";
import { useLocalStorageState } from "../../core/storage/useLocalStorageState.ts";

/** The share of the left panel, which the device remembers under a key. What is no share gives way to the default. */
export function useKeptRatio(persistKey: string | undefined, defaultRatio: number) {
  const key = persistKey && `tessaro-split-${persistKey}`;
  const [stored, keepRatio] = useLocalStorageState<unknown>(key, defaultRatio);
  const ratio = typeof stored === "number" && stored >= 0 && stored <= 1 ? stored : defaultRatio;
  useEffect(() => keepRatio(ratio), [ratio, keepRatio]);
  return [ratio, keepRatio] as const;
}
