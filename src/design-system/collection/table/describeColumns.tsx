import type { IconName } from "../../icons/ICON_REGISTRY.ts";
import { LinkCell } from "../cells/LinkCell.tsx";
import type { ColumnDefinition } from "./ColumnDefinition.ts";

type ReadText<Item> = (item: Item) => string | null | undefined;

/** A column that is only read. Its text is shown, sorted by and exported, unless it says otherwise. */
export interface ColumnSketch<Item>
  extends Pick<ColumnDefinition<Item>, "id" | "cell" | "size" | "minSize" | "enableSorting"> {
  header: string;
  icon: IconName;
  /** An empty one shows as "-". */
  text: ReadText<Item>;
  /** Makes the text a link where it gives an address. */
  link?: ReadText<Item>;
  /** What it is sorted by. */
  value?(item: Item): unknown;
  /** The services list the records in the ascending order of this column. */
  isServiceOrder?: boolean;
  exported?: ReadText<Item>;
  exportHeader?: string;
}

export const describeColumns = <Item,>(sketches: readonly ColumnSketch<Item>[]): ColumnDefinition<Item>[] =>
  sketches.map(
    ({ icon, text, link, value = text, isServiceOrder, exported = text, exportHeader, ...column }) => ({
      cell({ item }) {
        const label = text(item) || "-";
        const href = link?.(item);
        return href ? <LinkCell label={label} href={href} /> : label;
      },
      enableSorting: true,
      ...column,
      accessorFn: value,
      meta: {
        isEditable: false,
        isServiceOrder,
        headerIconName: icon,
        exportHeader: exportHeader ?? column.header,
        exportCell: (item) => exported(item) || "-",
      },
    }),
  );
