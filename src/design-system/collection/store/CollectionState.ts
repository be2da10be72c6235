// What the store of a list page holds beyond its table.
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import type { PageContext, PageContextActions } from "../../forms/createPageStoreBaseSlice.ts";
import type { StoreTools } from "../../forms/StoreTools.ts";
import type { CARD_GRID_SIZE } from "../logic/CARD_GRID_SIZE.ts";
import type { FilterQuery } from "../logic/FilterQuery.ts";
import type { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import type { SavedTableView, TableViewSnapshot } from "../logic/viewSnapshots.ts";
import type { TableState, TableStoreProps } from "./TableState.ts";

export interface SavedViews {
  views: SavedTableView[];
  /** Null stands for the defaults. */
  activeViewId: string | null;
}

export interface CollectionStoreProps extends TableStoreProps {
  viewMode?: VIEW_MODE;
  cardGridSize?: CARD_GRID_SIZE;
  cv_initViews?: SavedViews;
  /** Keeps the views elsewhere than on this device. */
  cv_onViewsPersist?(saved: SavedViews): void;
}

export interface CollectionDisplaySlice {
  notifications: ToastItem[];
  ec_isFilterOpen: boolean;
  ec_filterText: string;
  ec_filterQuery: FilterQuery;
  viewMode: VIEW_MODE;
  cardGridSize: CARD_GRID_SIZE;
  isSettingsOpen: boolean;
  /** A toast takes the place of the one with its id. */
  onNotificationsAdd(toast: ToastItem): void;
  onNotificationsDismissed(toastId: string): void;
  ec_setIsFilterOpen(isOpen: boolean): void;
  ec_onFilterTextChange(text: string): void;
  ec_onFilterQueryChange(query: FilterQuery): void;
  setViewMode(mode: VIEW_MODE): void;
  setCardGridSize(size: CARD_GRID_SIZE): void;
  setIsSettingsOpen(isOpen: boolean): void;
}

export interface SavedViewsSlice {
  cv_views: SavedTableView[];
  cv_activeViewId: string | null;
  cv_hasUnsavedChanges: boolean;
  /** For views that the page kept elsewhere. */
  cv_setViews(views: SavedTableView[], activeViewId: string | null): void;
  cv_selectView(viewId: string | null): void;
  cv_saveAsNewView(name: string): void;
  cv_saveCurrentView(): void;
  cv_renameView(viewId: string, name: string): void;
  /** The table stays as it is. */
  cv_deleteView(viewId: string): void;
  cv_duplicateView(viewId: string): void;
  cv_revertView(): void;
  /** Views that are not named are dropped. */
  cv_reorderViews(viewIds: string[]): void;
}

export type EnhancedCollectionState = TableState &
  CollectionDisplaySlice &
  SavedViewsSlice &
  Pick<CollectionStoreProps, "cv_onViewsPersist">;

export type CollectionState = EnhancedCollectionState & PageContext & PageContextActions;

export interface EnhancedCollectionTools extends StoreTools<EnhancedCollectionState> {
  initProps: CollectionStoreProps;
}

/** The views work on what a snapshot fixes, and on themselves. */
export type SavedViewsTools = StoreTools<
  SavedViewsSlice & TableViewSnapshot & Pick<CollectionStoreProps, "cv_onViewsPersist">
>;
