/*
 * Gathers the sales figures and the names of business and branch while rendering, as hooks must,
 * and returns a function that describes the PDF when it is called.
 */
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import type { SalesPdfOptions } from "../../records/sales/describeSalesPdf.ts";
import { useSalesData } from "./SalesDataContext.ts";

/** The paper form of the sales report that this stands in. */
export function useDescribeSalesPdf() {
  const figures = useSalesData();
  const businessName = useAppContext().business?.name ?? "";
  const branchName = useAppStore((state) => state.currBranch?.name ?? "");
  return async (options: Pick<SalesPdfOptions, "period" | "visibleWidgets">) => {
    // Loaded at the first call, so the page does not carry the PDF code before somebody wants it.
    const { describeSalesPdf } = await import("../../records/sales/describeSalesPdf.ts");
    return describeSalesPdf({ figures, words: figures.words, businessName, branchName, ...options });
  };
}
