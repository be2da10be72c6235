import type { BuildVersion } from "../../core/updates/VERSION.ts";

/** What pages and the page worker tell each other. */
export type WorkerMessage =
  /** To a worker that waits: take over now. */
  | { type: "SKIP_WAITING" }
  /** To the worker, which tells all pages: a new version waits. */
  | { type: "NEW_SW_AVAILABLE" }
  /** To the worker: keep the code of a group of pages. */
  | { type: "PRELOAD_MODULE"; moduleName: string }
  /** To the worker: keep what this page has loaded, by its paths. */
  | { type: "KEEP_FILES"; files: string[] }
  /** From the worker: this version has taken over. */
  | { type: "SW_ACTIVATED"; version: BuildVersion };
