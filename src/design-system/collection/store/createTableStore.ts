import { produce } from "immer";
import { persist, type StateStorage } from "zustand/middleware";
import { createStore, type StoreApi } from "zustand/vanilla";
import { saveLocalItem } from "../../../core/storage/localItems.ts";
import { createTableSlice, DEFAULT_TABLE_STORE_PROPS } from "./createTableSlice.ts";
import { createTableStorage } from "./createTableStorage.ts";
import { pickKitTableState, readKeptTableState } from "./keptTableState.ts";
import type { TableState, TableStoreProps } from "./TableState.ts";

export interface KitTableStoreProps extends TableStoreProps {
  /** Another version than the stored one brings the columns back as they are defined. */
  t_cachedStorageVersion?: number;
}

/** The store of a table that belongs to no list page. What was kept of it is there at once. */
export function createTableStore(storeProps: KitTableStoreProps): StoreApi<TableState> {
  const initProps = { ...DEFAULT_TABLE_STORE_PROPS, ...storeProps };
  return createStore<TableState>()(
    persist(
      (set, get) => ({
        ...initProps,
        ...createTableSlice({ set: (recipe) => set(produce(recipe)), get, initProps }),
      }),
      {
        name: toStorageKey(initProps),
        storage: createTableStorage(localItems, initProps.t_cachedStorageVersion ?? 1),
        version: initProps.t_cachedStorageVersion ?? 1,
        partialize: pickKitTableState,
        merge: (stored, state) => ({ ...state, ...readKeptTableState(stored) }),
      },
    ),
  );
}

export const toStorageKey = ({ t_tableId }: TableStoreProps): string =>
  `tessaro-table-${t_tableId || DEFAULT_TABLE_STORE_PROPS.t_tableId}`;

const localItems: StateStorage = {
  getItem(key) {
    try {
      return localStorage.getItem(key);
    } catch {
      return null;
    }
  },
  setItem: saveLocalItem,
  removeItem: (key) => localStorage.removeItem(key),
};
