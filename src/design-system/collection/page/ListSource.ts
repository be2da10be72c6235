import type { AllForExport, ReportProgress } from "../logic/readForExport.ts";
import type { NextPages } from "../table/useNextPages.ts";

/** Where a list page has its records from: a `useListQuery`, or an accessor that holds them all. */
export interface ListSource<Item> extends NextPages {
  data: readonly Item[];
  /** How many there are, loaded or not. */
  allCount: number;
  /** There is nothing yet that belongs to the filters in force. */
  isLoading: boolean;
  isFetching: boolean;
  /** Why the records could not be read, or not anew. */
  error?: unknown;
  refetch(): unknown;
  fetchAllForExport?(onProgress: ReportProgress): Promise<AllForExport<Item>>;
}
