// The part of a collection's state that a saved view fixes.
import type { ChangeState } from "../../forms/StoreTools.ts";
import { CARD_GRID_SIZE } from "./CARD_GRID_SIZE.ts";
import { EMPTY_FILTER_QUERY, type FilterQuery } from "./FilterQuery.ts";
import type { ColumnSort } from "./sortItems.ts";
import { VIEW_MODE } from "./VIEW_MODE.ts";

export interface TableViewSnapshot {
  t_columnOrder: string[] | null;
  t_columnVisibility: Record<string, boolean> | null;
  t_sorting: ColumnSort[];
  ec_filterText: string;
  ec_filterQuery: FilterQuery;
  viewMode: VIEW_MODE;
  cardGridSize: CARD_GRID_SIZE;
}

export interface SavedTableView {
  viewId: string;
  name: string;
  snapshot: TableViewSnapshot;
  /** The place in the list, from 0. */
  sortOrder: number;
  /** Unix seconds. */
  createdAt: number;
  updatedAt: number;
}

/** What a collection shows while no view is selected. */
export const DEFAULT_VIEW_SNAPSHOT: TableViewSnapshot = {
  t_columnOrder: null,
  t_columnVisibility: null,
  t_sorting: [],
  ec_filterText: "",
  ec_filterQuery: EMPTY_FILTER_QUERY,
  viewMode: VIEW_MODE.TABLE,
  cardGridSize: CARD_GRID_SIZE.DEFAULT,
};

export const takeViewSnapshot = (state: TableViewSnapshot): TableViewSnapshot => ({
  t_columnOrder: state.t_columnOrder,
  t_columnVisibility: state.t_columnVisibility,
  t_sorting: state.t_sorting,
  ec_filterText: state.ec_filterText,
  ec_filterQuery: copyQuery(state.ec_filterQuery),
  viewMode: state.viewMode,
  cardGridSize: state.cardGridSize,
});

export const applyViewSnapshot = (set: ChangeState<TableViewSnapshot>, snapshot: TableViewSnapshot): void =>
  set((state) => void Object.assign(state, takeViewSnapshot(snapshot)), false, "cv_applyViewSnapshot");

/** The same entries in another order count as a change. */
export const isViewSnapshotChanged = (state: TableViewSnapshot, snapshot: TableViewSnapshot): boolean =>
  JSON.stringify(takeViewSnapshot(state)) !== JSON.stringify(takeViewSnapshot(snapshot));

/** Leaves the caller's list of tokens to the caller. */
export const copyQuery = ({ operation, tokens }: FilterQuery): FilterQuery => ({
  operation,
  tokens: [...tokens],
});
