import type { TableColumn } from "./TableColumn.ts";

interface TableExport<Item> {
  items: readonly Item[];
  columnDefinitions: readonly TableColumn<Item>[];
  /** Names the file. */
  tableId: string;
}

/** Hands the person a file with the records. Fails when the program for it cannot be loaded. */
export async function exportTableToCsv<Item>({ items, columnDefinitions, tableId }: TableExport<Item>) {
  const { writeCsv } = await import("./writeCsv.ts");
  const file = new Blob([writeCsv(items, columnDefinitions)], { type: "text/csv;charset=utf-8" });
  const link = document.createElement("a");
  link.href = URL.createObjectURL(file);
  link.download = `${tableId}.csv`;
  link.click();
  // The browser may still be reading.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}
