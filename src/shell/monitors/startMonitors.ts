import type { QueryClient } from "@tanstack/react-query";
import { memoryMonitor } from "./memoryMonitor.ts";
import { queryCacheMonitor } from "./queryCacheMonitor.ts";

/** Returns what stops them. */
export function startMonitors(client: QueryClient): () => void {
  memoryMonitor.start();
  queryCacheMonitor.init(client);
  return () => {
    memoryMonitor.stop();
    queryCacheMonitor.stop();
  };
}
