/** What pages and the page worker tell each other. */
export type WorkerMessage =
  /** From the worker: the files of another version are at hand. */
  | { type: "NEW_SW_AVAILABLE" }
  /** To the worker: keep the code of a group of pages. */
  | { type: "PRELOAD_MODULE"; moduleName: string }
  /** To the worker: keep what this page has loaded, by its paths. The version is that of the page. */
  | { type: "KEEP_FILES"; files: string[]; version: number };
