import type { QueryClient } from "@tanstack/react-query";
import { fetchAhead } from "../../core/device/fetchAhead.ts";
import { unlinkAbsentPerson } from "../notifications/push/unlinkAbsentPerson.ts";
import { addTypeface } from "../start/addTypeface.ts";
import { memoryMonitor } from "./memoryMonitor.ts";
import { queryCacheMonitor } from "./queryCacheMonitor.ts";

/** Returns what stops them. The typeface, unless it is kept, and the push service can wait just as long. */
export function startMonitors(client: QueryClient): () => void {
  void fetchAhead(() => addTypeface(client));
  void unlinkAbsentPerson();
  memoryMonitor.start();
  queryCacheMonitor.init(client);
  return () => {
    memoryMonitor.stop();
    queryCacheMonitor.stop();
  };
}
