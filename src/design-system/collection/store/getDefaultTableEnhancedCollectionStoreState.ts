import { createPageContextActions, PAGE_STORE_BASE_STATE } from "../../forms/createPageStoreBaseSlice.ts";
import type { StoreTools } from "../../forms/StoreTools.ts";
import type { CollectionState, CollectionStoreProps } from "./CollectionState.ts";
import { createEnhancedCollectionSlice } from "./createEnhancedCollectionSlice.ts";

interface CollectionTools extends StoreTools<CollectionState> {
  initProps: CollectionStoreProps;
}

/** The state of a list page's store, for the page to lay its own over. */
export const getDefaultTableEnhancedCollectionStoreState = (tools: CollectionTools): CollectionState => ({
  ...PAGE_STORE_BASE_STATE,
  ...createPageContextActions(tools),
  ...createEnhancedCollectionSlice(tools),
});
