// What a list page says about a column, as far as no cell is drawn with it.
import type { IconName } from "../../icons/ICON_REGISTRY.ts";

export interface TableColumnMeta<Item = unknown> {
  headerIconName?: IconName;
  /** Stands in the icon's place. */
  headerEmoji?: string;
  /** Neighbours with the same text stand under one header with that text. */
  headerGroup?: string;
  centeredHeader?: boolean;
  /** False for a header that can neither be moved nor opened. */
  customisableHeader?: boolean;
  isEditable?: boolean;
  /** The services list the records in the ascending order of this column. */
  isServiceOrder?: boolean;
  /** The list of a form whose rows the table shows. */
  fieldArrayName?: string;
  exportHeader?: string;
  /** Without it the column is exported as "-". */
  exportCell?(item: Item): string | number;
}

export interface TableColumn<Item = unknown> {
  id?: string;
  /** A text, or what draws the header. */
  header?: unknown;
  /** Widths in px. */
  size?: number;
  minSize?: number;
  maxSize?: number;
  /** The value that the column is sorted by. */
  accessorKey?: PropertyKey;
  accessorFn?(item: Item, index: number): unknown;
  meta?: TableColumnMeta<Item>;
}
