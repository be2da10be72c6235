import { unparse } from "papaparse";
import type { TableColumn } from "./TableColumn.ts";

/** Without it spreadsheet programs take Chinese names for letters of another alphabet. */
const BYTE_ORDER_MARK = "\ufeff";

/**
 * What spreadsheet programs run as a formula, in full width too. Phone numbers, amounts and a lone "-" begin the same
 * way, but hold nothing to run.
 */
export const FORMULA = /^(?![+-][\d\s().,%-]*$)[=+\-@\t\r\n＝＋－＠]/;

/** One row for each record, with the columns in the order they are given. */
export function writeCsv<Item>(items: readonly Item[], columns: readonly TableColumn<Item>[]): string {
  const fields = columns.map(({ id = "", header, meta }) =>
    String(meta?.exportHeader ?? (typeof header === "string" ? header : id)),
  );
  const data = items.map((item) => columns.map(({ meta }) => meta?.exportCell?.(item) ?? "-"));
  return BYTE_ORDER_MARK + unparse({ fields, data }, { escapeFormulae: FORMULA });
}
