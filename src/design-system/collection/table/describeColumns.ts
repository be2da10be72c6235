import type { IconName } from "../../icons/ICON_REGISTRY.ts";
import type { ColumnDefinition } from "./ColumnDefinition.ts";

type ReadText<Item> = (item: Item) => string | null | undefined;

/** A column that is only read. Its text is shown, sorted by and exported, unless it says otherwise. */
export interface ColumnSketch<Item> extends Pick<ColumnDefinition<Item>, "id" | "cell" | "size" | "minSize"> {
  header: string;
  icon: IconName;
  /** An empty one shows as "-". */
  text: ReadText<Item>;
  /** What it is sorted by. */
  value?(item: Item): unknown;
  exported?: ReadText<Item>;
  exportHeader?: string;
}

export const describeColumns = <Item>(sketches: readonly ColumnSketch<Item>[]): ColumnDefinition<Item>[] =>
  sketches.map(({ icon, text, value = text, exported = text, exportHeader, ...column }) => ({
    cell: ({ item }) => text(item) || "-",
    ...column,
    accessorFn: value,
    enableSorting: true,
    meta: {
      isEditable: false,
      headerIconName: icon,
      exportHeader: exportHeader ?? column.header,
      exportCell: (item) => exported(item) || "-",
    },
  }));
