import type { QueryClient } from "@tanstack/react-query";
import { fetchAhead } from "../../core/device/fetchAhead.ts";
import { addTypeface } from "../start/addTypeface.ts";
import { memoryMonitor } from "./memoryMonitor.ts";
import { queryCacheMonitor } from "./queryCacheMonitor.ts";

/** Returns what stops them. The typeface can wait just as long, and comes with them. */
export function startMonitors(client: QueryClient): () => void {
  void fetchAhead(() => addTypeface(client));
  memoryMonitor.start();
  queryCacheMonitor.init(client);
  return () => {
    memoryMonitor.stop();
    queryCacheMonitor.stop();
  };
}
