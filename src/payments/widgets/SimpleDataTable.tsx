/*
 * Draws a plain table from rows of any shape. A column's `value` does several jobs: it is the path
 * read from the row, the name that picks the format, width and class, and the React key. It must
 * therefore be unique among the columns.
 */
import type { CSSProperties } from "react";
import { formatMoney } from "../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { formatPaymentId } from "../records/paymentTexts.ts";
import styles from "./SimpleDataTable.module.css";

export interface SimpleDataTableProps {
  data: readonly object[];
  /** `value` is a field of the rows, or a dotted path into them. */
  columns: readonly { label: string; value: string }[];
  /** Least widths in px, by a column's `value`. */
  columnWidths?: Record<string, number>;
  rowHeight?: CSSProperties["height"];
}

/**
 * Matched against the whole `value`: "unitPrice" is written as money, but a path such as
 * "item.unitPrice" is written as it is stored.
 */
const AMOUNTS = [
  "itemTotalExcludingTax",
  "itemTaxAmount",
  "unitPrice",
  "totalItemPrice",
  "totalIncludingTax",
];

/** A short list to read, in the colour and the type size of what stands around it. */
export function SimpleDataTable({ data, columns, columnWidths, rowHeight = "auto" }: SimpleDataTableProps) {
  const { formatTime } = useTimeZone();
  function write(row: object, name: string): string {
    // `Object()` turns a null or undefined step into an empty object, as `Reflect.get` throws on
    // anything else. For "a.b" on a row without `a`, the result is undefined and the cell is
    // empty.
    const value = name.split(".").reduce<unknown>((outer, field) => Reflect.get(Object(outer), field), row);
    if (AMOUNTS.includes(name)) return formatMoney(Number(value));
    if (name === "createdAt")
      return formatTime({ timestamp: Number(value), format: DATE_FORMAT.FRIENDLY_DATE });
    if (name === "paymentId") return formatPaymentId(String(value ?? ""));
    return String(value ?? "");
  }
  const look = (name: string) => ({
    className: name === "itemDescription" ? styles.text : undefined,
    style: { minWidth: columnWidths?.[name] ?? "auto" },
  });
  // Rows have no known id, so their place serves as the key.
  const rows = data.map((row, place) => ({ row, place }));
  return (
    <table className={styles.table}>
      <thead>
        <tr style={{ height: rowHeight }}>
          {columns.map(({ label, value }) => (
            <th key={value} scope="col" {...look(value)}>
              {label}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map(({ row, place }) => (
          <tr key={place} style={{ height: rowHeight }}>
            {columns.map(({ value }) => (
              <td key={value} {...look(value)}>
                {write(row, value)}
              </td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  );
}
