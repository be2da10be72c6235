// A table together with its page's toasts, filters, form of display and saved views.
import { CARD_GRID_SIZE } from "../logic/CARD_GRID_SIZE.ts";
import { EMPTY_FILTER_QUERY } from "../logic/FilterQuery.ts";
import { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import { copyQuery } from "../logic/viewSnapshots.ts";
import type {
  CollectionDisplaySlice,
  EnhancedCollectionState,
  EnhancedCollectionTools,
} from "./CollectionState.ts";
import { createSavedViewsSlice } from "./createSavedViewsSlice.ts";
import { createTableSlice } from "./createTableSlice.ts";

/**
 * Joins the table and the saved views into one flat state. The slices share the same tools, so
 * each action can reach the whole of it.
 */
export function createEnhancedCollectionSlice(tools: EnhancedCollectionTools): EnhancedCollectionState {
  const { set, initProps } = tools;
  // `void` drops what `Object.assign` returns, so the recipe only edits its draft. Keys missing
  // from `changes` keep their values.
  const change = (label: string, changes: Partial<CollectionDisplaySlice>) =>
    set((state) => void Object.assign(state, changes), false, label);

  return {
    ...createTableSlice(tools),
    ...createSavedViewsSlice(tools, initProps.cv_initViews),
    notifications: [],
    ec_isFilterOpen: false,
    ec_filterText: "",
    ec_filterQuery: EMPTY_FILTER_QUERY,
    viewMode: initProps.viewMode ?? VIEW_MODE.TABLE,
    cardGridSize: initProps.cardGridSize ?? CARD_GRID_SIZE.DEFAULT,
    isSettingsOpen: false,

    // A toast with a known id takes the place of the old one, so an export that goes from 40 to 80
    // percent stays a single toast where it was. A new id goes to the end.
    onNotificationsAdd: (toast) =>
      set(
        ({ notifications }) => {
          const place = notifications.findIndex(({ toastId }) => toastId === toast.toastId);
          if (place < 0) notifications.push(toast);
          else notifications[place] = toast;
        },
        false,
        "base/onNotificationsAdd",
      ),
    onNotificationsDismissed: (toastId) =>
      set(
        (state) => {
          // An unknown id removes nothing, so dismissing a toast twice does no harm.
          state.notifications = state.notifications.filter((toast) => toast.toastId !== toastId);
        },
        false,
        "base/onNotificationsDismissed",
      ),
    ec_setIsFilterOpen: (isOpen) => change("ec_setIsFilterOpen", { ec_isFilterOpen: isOpen }),
    // The text and the query are kept apart: changing one leaves the other as it is.
    ec_onFilterTextChange: (text) => change("ec_onFilterTextChange", { ec_filterText: text }),
    ec_onFilterQueryChange: (query) => change("ec_onFilterQueryChange", { ec_filterQuery: copyQuery(query) }),
    setViewMode: (viewMode) => change("setViewMode", { viewMode }),
    setCardGridSize: (cardGridSize) => change("setCardGridSize", { cardGridSize }),
    setIsSettingsOpen: (isOpen) => change("setIsSettingsOpen", { isSettingsOpen: isOpen }),
  };
}
