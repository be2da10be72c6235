import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { describeSalesPdf, type SalesPdfOptions } from "../../records/sales/describeSalesPdf.ts";
import { useSalesData } from "./SalesDataContext.ts";

/** The paper form of the sales report that this stands in. */
export function useDescribeSalesPdf() {
  const figures = useSalesData();
  const businessName = useAppContext().business?.name ?? "";
  const branchName = useAppStore((state) => state.currBranch?.name ?? "");
  return (options: Pick<SalesPdfOptions, "period" | "visibleWidgets">) =>
    describeSalesPdf({ figures, words: figures.words, businessName, branchName, ...options });
}
