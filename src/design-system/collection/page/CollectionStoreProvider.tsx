import { type ReactNode, useState } from "react";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import type { CollectionStoreProps } from "../store/CollectionState.ts";
import type { TessaroTableStore } from "../store/createCollectionStore.ts";
import { useIsTableStateRestored } from "../store/TableStoreContext.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";

export interface CollectionStoreProviderProps {
  /** Called once. Phones begin with cards. */
  createStore(initProps: Pick<CollectionStoreProps, "viewMode">): TessaroTableStore;
  children: ReactNode;
}

/** Holds the store of a list page, which is drawn as soon as what was kept of the last visit is back. */
export function CollectionStoreProvider({ createStore, children }: CollectionStoreProviderProps) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const [storeRef] = useState(() => ({
    current: createStore({ viewMode: isSmallScreen ? VIEW_MODE.CARD : VIEW_MODE.TABLE }),
  }));
  const isRestored = useIsTableStateRestored(storeRef.current);
  return <TableStoreProvider customStoreRef={storeRef}>{isRestored && children}</TableStoreProvider>;
}
