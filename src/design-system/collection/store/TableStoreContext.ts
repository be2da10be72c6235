// The store of the table or collection that a component stands in.
import { createContext, useContext, useSyncExternalStore } from "react";
import { type StoreApi, useStore } from "zustand";
import type { CollectionState } from "./CollectionState.ts";
import type { TessaroTableStore } from "./createCollectionStore.ts";
import type { TableState } from "./TableState.ts";

interface TableStoreValue {
  store: StoreApi<TableState>;
}

export const TableStoreContext = createContext<TableStoreValue | undefined>(undefined);

export function useTableStoreContext(): TableStoreValue {
  const value = useContext(TableStoreContext);
  if (!value) throw new Error("useTableStoreContext must be used within a TableStoreProvider");
  return value;
}

/** Reads one thing of the table's state, or an action, and follows it. */
export const useTableState = <Selected>(select: (state: TableState) => Selected): Selected =>
  useStore(useTableStoreContext().store, select);

/** The same for what only the store of a list page holds. */
export const useCollectionState = <Selected>(select: (state: CollectionState) => Selected): Selected =>
  useStore(useCollectionStore(), select);

export function useCollectionStore(): StoreApi<CollectionState> {
  const { store } = useTableStoreContext();
  if (!isCollectionStore(store)) throw new Error("A collection needs the store of a list page");
  return store;
}

const isCollectionStore = (store: StoreApi<TableState>): store is StoreApi<CollectionState> =>
  "ec_filterQuery" in store.getState();

/** A list page asks its service only then: before, it would ask without the filters that were kept. */
export const useIsTableStateRestored = ({ persist }: TessaroTableStore): boolean =>
  useSyncExternalStore(persist.onFinishHydration, persist.hasHydrated);
