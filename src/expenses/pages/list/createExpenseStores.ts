/*
 * Creates the collection stores for expenses and for recurring ones, each under its own table id
 * and store name. Both go through one helper, which turns a card view mode into the list mode and
 * passes other modes on unchanged.
 */
import { VIEW_MODE } from "../../../design-system/collection/logic/VIEW_MODE.ts";
import type { CollectionStoreProps } from "../../../design-system/collection/store/CollectionState.ts";
import { createCollectionStore } from "../../../design-system/collection/store/createCollectionStore.ts";

type InitProps = Pick<CollectionStoreProps, "viewMode">;

export const createExpensesStore = (initProps: InitProps) =>
  createStore("tessaro-expenses", "TessaroExpensesStore", initProps);

export const createRecurringExpensesStore = (initProps: InitProps) =>
  createStore("tessaro-recurring-expenses", "RecurringExpensesStore", initProps);

/** Phones begin with rows, of which they show three times as many as of cards. */
const createStore = (t_tableId: string, storeName: string, { viewMode }: InitProps) =>
  createCollectionStore(
    { t_tableId, viewMode: viewMode === VIEW_MODE.CARD ? VIEW_MODE.LIST : viewMode },
    { version: 1, storeName },
  );
