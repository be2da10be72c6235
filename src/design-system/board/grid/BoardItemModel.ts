// A widget as the board knows it, and how many cells it may take.

export interface BoardItemDefinition {
  minColumnSpan?: number | undefined;
  defaultColumnSpan?: number | undefined;
  minRowSpan?: number | undefined;
  defaultRowSpan?: number | undefined;
}

export interface BoardItemModel<Data = unknown> {
  id: string;
  columnSpan?: number | undefined;
  rowSpan?: number | undefined;
  /** The first column, by the number of columns that the board has. */
  columnOffset?: Record<number, number> | undefined;
  definition?: BoardItemDefinition | undefined;
  data: Data;
}

export const getMinColumnSpan = ({ definition }: BoardItemModel, columns: number) =>
  Math.min(columns, Math.max(1, definition?.minColumnSpan ?? 0));

export const getDefaultColumnSpan = (item: BoardItemModel, columns: number) =>
  Math.min(columns, Math.max(getMinColumnSpan(item, columns), item.definition?.defaultColumnSpan ?? 0));

export const getMinRowSpan = ({ definition }: BoardItemModel) => Math.max(1, definition?.minRowSpan ?? 0);

export const getDefaultRowSpan = (item: BoardItemModel) =>
  Math.max(getMinRowSpan(item), item.definition?.defaultRowSpan ?? 0);
