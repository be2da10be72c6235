import { type ReactNode, type RefObject, useEffect, useMemo, useRef } from "react";
import type { StoreApi } from "zustand";
import { writeTableStates } from "./createTableStorage.ts";
import { createTableStore, type KitTableStoreProps } from "./createTableStore.ts";
import type { TableState } from "./TableState.ts";
import { TableStoreContext } from "./TableStoreContext.ts";

export interface TableStoreProviderProps {
  children: ReactNode;
  /** For a table without a store of its own. Read once. */
  storeInitProps?: KitTableStoreProps;
  /** Where a list page holds the store that it made. */
  customStoreRef?: RefObject<StoreApi<TableState> | null>;
}

export function TableStoreProvider({ children, storeInitProps, customStoreRef }: TableStoreProviderProps) {
  const ownStoreRef = useRef<StoreApi<TableState>>(null);
  const storeRef = customStoreRef ?? ownStoreRef;
  storeRef.current ??= createTableStore({ ...storeInitProps });
  const store = storeRef.current;
  const value = useMemo(() => ({ store }), [store]);
  useEffect(() => writeTableStates, []);
  return <TableStoreContext value={value}>{children}</TableStoreContext>;
}
