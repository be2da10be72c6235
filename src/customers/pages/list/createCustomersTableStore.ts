/*
 * Creates the store of the customers table, sorted by name from the start unless initProps, which
 * are spread last, say otherwise.
 */
import type { CollectionStoreProps } from "../../../design-system/collection/store/CollectionState.ts";
import { createCollectionStore } from "../../../design-system/collection/store/createCollectionStore.ts";

export const createCustomersTableStore = (initProps: CollectionStoreProps) =>
  createCollectionStore(
    {
      t_tableId: "tessaro-catalogues-customers",
      t_initColumnSorting: [{ id: "customerName", desc: false }],
      ...initProps,
    },
    { version: 2 },
  );
