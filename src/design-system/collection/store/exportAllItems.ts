/*
 * Exports a whole list by one of three ways. A list that is fully loaded is written as it stands;
 * otherwise the rest is fetched first, with a progress toast; and where nothing can fetch it, the
 * loaded items are written after a warning. Errors from fetching or writing end in the log and in
 * one danger toast.
 */
import type { TFunction } from "i18next";
import { logger } from "../../../core/logging/logger.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import type { AllForExport, ReportProgress } from "../logic/readForExport.ts";

export type FetchAllForExport<Item> = (onProgress: ReportProgress) => Promise<AllForExport<Item>>;

interface ExportOfAll<Item> {
  items: readonly Item[];
  /** How many records the list has loaded, and how many the services hold. */
  loadedCount: number;
  allCount?: number;
  /** The list goes on, whatever its total said when it was first read. */
  hasNextPage?: boolean;
  fetchAllForExport?: FetchAllForExport<Item>;
  writeFile(items: readonly Item[]): Promise<void>;
  addToast(toast: ToastItem): void;
  dismissToast(toastId: string): void;
  t: TFunction;
}

/** Writes a file with the whole list, loaded or not, and tells how it goes. Never fails. */
export async function exportAllItems<Item>(request: ExportOfAll<Item>): Promise<void> {
  // A missing total counts as 0, so `hasNextPage` alone then decides whether the list is complete.
  const {
    items,
    loadedCount,
    allCount = 0,
    hasNextPage,
    fetchAllForExport,
    writeFile,
    addToast,
    dismissToast,
    t,
  } = request;
  const say = (toast: Omit<ToastItem, "toastId">) => addToast({ toastId: createRandomId(), ...toast });
  // One id for all progress toasts, so that each takes the place of the last, while `say` makes a
  // new id each time.
  const progressId = createRandomId();

  try {
    if (loadedCount >= allCount && !hasNextPage) {
      await writeFile(items);
    } else if (fetchAllForExport) {
      // 50 of 200 gives 25. The largest of the three numbers divides, so 250 loaded of 200 stays
      // at 100, and a total of 0 does not divide by zero.
      const showProgress: ReportProgress = (loaded, total = allCount) =>
        addToast({
          toastId: progressId,
          color: "information",
          title: t("FetchingAllItems", { total }),
          progress: Math.round((loaded / Math.max(total || allCount, loaded, 1)) * 100),
          hideClose: true,
        });
      showProgress(0);
      // The progress toast goes away before the file is written, and also when fetching fails.
      const all = await fetchAllForExport(showProgress).finally(() => dismissToast(progressId));
      await writeFile(all.items);
      const count = all.items.length;
      say(
        all.isComplete
          ? { color: "success", title: t("ExportCompleted", { count }) }
          : { color: "warning", title: t("ExportIncomplete", { count, total: allCount }) },
      );
    } else {
      say({
        color: "warning",
        title: t("ExportingLoadedItems", { loaded: loadedCount, total: allCount }),
        children: t("ScrollDownToLoadMoreBeforeExporting"),
      });
      await writeFile(items);
    }
  } catch (failure) {
    logger.error("Export failed:", failure);
    say({ color: "danger", title: t("ExportFailed"), children: t("PleaseTryAgain") });
  }
}
