import type { TableColumn } from "./TableColumn.ts";

interface TableExport<Item> {
  items: readonly Item[];
  columnDefinitions: readonly TableColumn<Item>[];
  /** Names the file. */
  tableId: string;
}

/** Hands the person a file with the records. Fails when the program for it cannot be loaded. */
export async function exportTableToCsv<Item>({ items, columnDefinitions, tableId }: TableExport<Item>) {
  const [{ writeCsv }, { shareOrDownloadFile }] = await Promise.all([
    import("./writeCsv.ts"),
    import("../../../core/device/shareOrDownloadFile.ts"),
  ]);
  const blob = new Blob([writeCsv(items, columnDefinitions)], { type: "text/csv;charset=utf-8" });
  await shareOrDownloadFile({ blob, fileName: `${tableId}.csv` });
}
