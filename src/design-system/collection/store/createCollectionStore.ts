import { produce } from "immer";
import { devtools, persist } from "zustand/middleware";
import { createStore, type StoreApi } from "zustand/vanilla";
import { DEVTOOLS_ENABLED } from "../../../core/configuration/buildFlags.ts";
import { logger } from "../../../core/logging/logger.ts";
import { createPersonalStorage } from "../../../core/storage/personalData.ts";
import { pickChanges } from "../../forms/pickChanges.ts";
import type { CollectionState, CollectionStoreProps } from "./CollectionState.ts";
import { DEFAULT_TABLE_STORE_PROPS } from "./createTableSlice.ts";
import { createTableStorage } from "./createTableStorage.ts";
import { toStorageKey } from "./createTableStore.ts";
import { getDefaultTableEnhancedCollectionStoreState } from "./getDefaultTableEnhancedCollectionStoreState.ts";
import { pickPersistedTableState, readKeptTableState } from "./keptTableState.ts";

export interface TessaroTableStore extends StoreApi<CollectionState> {
  /** What was kept of the last visit comes a little later than the store. */
  persist: {
    hasHydrated(): boolean;
    onFinishHydration(onRestored: () => void): () => void;
  };
}

interface CollectionStoreOptions {
  /** Raising it drops what was kept under the one before. */
  version: number;
  /** For the log. */
  storeName?: string;
  /** In place of the one made of the table's id. It needs a line in personalData.ts. */
  storageKey?: string;
}

/** The store of a list page, made once for the page's life. */
export function createCollectionStore(
  storeProps: CollectionStoreProps,
  { version, storeName = "TessaroTableStore", storageKey }: CollectionStoreOptions,
): TessaroTableStore {
  logger.info(`Initialising a new ${storeName}`, storeProps);
  const initProps = { ...DEFAULT_TABLE_STORE_PROPS, ...storeProps };
  const store: TessaroTableStore = createStore<CollectionState>()(
    devtools(
      persist(
        (set, get) => ({
          ...initProps,
          ...getDefaultTableEnhancedCollectionStoreState({
            set: (recipe, replace, label) => set(produce(recipe), replace, label),
            get,
            initProps,
          }),
        }),
        {
          name: storageKey ?? toStorageKey(initProps),
          storage: createTableStorage(createPersonalStorage(), version),
          version,
          partialize: pickPersistedTableState,
          // What a link or a person has set since the store was made counts before what was kept.
          merge: (stored, state) => ({
            ...state,
            ...readKeptTableState(stored),
            ...pickChanges(store.getInitialState(), state),
          }),
        },
      ),
      { name: `${initProps.t_tableId}-store`, enabled: DEVTOOLS_ENABLED },
    ),
  );
  return store;
}
