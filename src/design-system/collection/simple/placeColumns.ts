import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import type { ShownColumn } from "../table/layOutColumns.ts";

/** For tables that show all their columns as they are defined. */
export const placeColumns = <Item>(columns: readonly ColumnDefinition<Item>[]): ShownColumn<Item>[] =>
  columns.map((definition, index) => ({ id: definition.id, place: index + 1, definition }));
