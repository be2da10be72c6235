import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { firstPageShown } from "../start/firstPage.tsx";
import { keepPageWorker } from "./keepPageWorker.ts";
import { watchNativeUpdates } from "./nativeUpdates.ts";
import { watchWebUpdates } from "./webUpdates.ts";

/** Begins after the first page, which needs the network for itself. Returns what ends it. */
export function watchUpdates(): () => void {
  const stop = new AbortController();
  void firstPageShown.then(() => {
    if (stop.signal.aborted) return;
    const watchers = isNativeRuntime() ? [watchNativeUpdates()] : [keepPageWorker(), watchWebUpdates()];
    stop.signal.addEventListener("abort", () => {
      for (const stopWatching of watchers) stopWatching();
    });
  });
  return () => stop.abort();
}
