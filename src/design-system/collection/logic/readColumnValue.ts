import type { TableColumn } from "./TableColumn.ts";

/** A column without an accessor shows the field that it is named after. */
export const readColumnValue = <Item>(
  { id = "", accessorFn, accessorKey = id }: TableColumn<Item>,
  item: Item,
  index: number,
): unknown => (accessorFn ? accessorFn(item, index) : Reflect.get(Object(item), accessorKey));
