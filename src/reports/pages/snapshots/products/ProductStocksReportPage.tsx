/*
 * Shows one snapshot of the product stock as cards and as a table or a line view, with a
 * spreadsheet and a PDF of the same rows. The chosen snapshot lives in the page's own state and is
 * forgotten on leaving, while the view lives in the address. What useSnapshots reads for the
 * chosen id feeds the cards, the rows and the reading, and changing the view reads nothing anew.
 */
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useSearchParams } from "react-router";
import type { ProductStockRow } from "../../../../../contracts/records/Snapshot.ts";
import { SNAPSHOT_PURPOSE } from "../../../../../contracts/snapshots.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { Tabs } from "../../../../design-system/tabs/Tabs.tsx";
import { useSnapshots } from "../../../records/snapshots/useSnapshots.ts";
import { useReportCurrency } from "../../../widgets/snapshots/useReportCurrency.ts";
import { MonthSnapshotSelect } from "../MonthSnapshotSelect.tsx";
import { describeReading } from "../SnapshotReading.ts";
import { SnapshotReportPage } from "../SnapshotReportPage.tsx";
import {
  describeProductStockCards,
  describeProductStockPdf,
  getProductStockColumns,
} from "./describeProductStock.tsx";

const VIEWS = [
  { id: "table", i18nLabel: "Table" },
  { id: "line", i18nLabel: "Line" },
] as const;

/**
 * Shared between renders, so that rows keeps its identity while there is no data.
 */
const NO_ROWS: ProductStockRow[] = [];

export function ProductStocksReportPage() {
  const { t } = useTranslation();
  const currency = useReportCurrency();
  const [view, setView] = useView();
  // Starts empty, and this page sets it only through the select's onChange.
  const [snapshotId, setSnapshotId] = useState<string | null>(null);
  const { snapshots, data, ...queries } = useSnapshots(SNAPSHOT_PURPOSE.PRODUCT_STOCK, snapshotId);

  const looks = useMemo(() => ({ t, currency }), [t, currency]);
  const columns = useMemo(() => getProductStockColumns(looks), [looks]);
  // The outer data is the document that was read, the inner one its list of products.
  const rows = data?.data ?? NO_ROWS;
  // Worked out once and used twice, for the cards and for the lines of the PDF, so both tell the
  // same figures.
  const cards = describeProductStockCards(data?.summary, looks);
  return (
    <SnapshotReportPage
      href={ROUTES.REPORTS_PRODUCTS_STOCK}
      header={{
        variant: "analytics",
        title: t("ProductsStock"),
        description: t("ProductsStockDesc"),
        breadcrumbs: {
          items: [
            { label: t("Reports"), href: ROUTES.REPORTS },
            { label: t("Products"), href: ROUTES.REPORTS_PRODUCTS_STOCK },
          ],
        },
      }}
      controlsIn="dateRange"
      reading={describeReading({ data, ...queries })}
      picker={<MonthSnapshotSelect snapshots={snapshots} snapshotId={snapshotId} onChange={setSnapshotId} />}
      cards={cards}
      tabs={<Tabs variant="underline" items={VIEWS} selectedItem={view} onItemSelected={setView} />}
      columns={columns}
      rows={rows}
      table={
        view === "table"
          ? { tableId: "tessaro-report-product-stock-table", getItemKey: getProductKey }
          : undefined
      }
      csvName="product-stock-snapshot"
      pdf={{
        fileName: "ProductStockSnapshot.pdf",
        // A function, so the rows are not written out for paper on every render. flat() turns the
        // figures grouped by card into the single list that the PDF takes.
        describe: () => describeProductStockPdf(cards.flat(), rows, looks),
      }}
    />
  );
}

const getProductKey = ({ productId = "" }: ProductStockRow) => productId;

/** Stands in the address, so that a link opens the same one. */
function useView() {
  const [parameters, setParameters] = useSearchParams();
  // Only "line" selects the line view. A missing or unknown value, such as "?view=pie", falls back
  // to the table.
  const view = parameters.get("view") === "line" ? "line" : "table";
  const setView = (next: "table" | "line") =>
    setParameters(
      (before) => {
        // Changes the parameters that are there instead of starting new ones, so others in the
        // address survive. Replacing the history entry means that the back button leaves the page
        // and does not step through the tabs.
        before.set("view", next);
        return before;
      },
      { replace: true },
    );
  return [view, setView] as const;
}
