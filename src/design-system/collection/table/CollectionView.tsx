import { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import { AppTable } from "./AppTable.tsx";
import type { CardConfig, CollectionForm, ListConfig } from "./CollectionForm.ts";
import { ListView } from "./ListView.tsx";

export interface CollectionViewProps<Item> extends Omit<CollectionForm<Item>, "items"> {
  data: readonly Item[];
  /** Needed while cards are enabled. */
  cardConfig?: CardConfig<Item>;
  /** Without it a list is shown as a table. */
  listConfig?: ListConfig<Item>;
  cardViewEnabled?: boolean;
  disableOverscroll?: boolean;
}

/** The records of a list page in the form that the person chose. */
export function CollectionView<Item>(props: CollectionViewProps<Item>) {
  const { data, cardConfig, listConfig, cardViewEnabled = true, disableOverscroll = true, ...form } = props;
  const viewMode = useCollectionState((state) => state.viewMode);
  if (listConfig && viewMode === VIEW_MODE.LIST) {
    return <ListView {...form} items={data} listConfig={listConfig} />;
  }
  return <AppTable {...form} data={data} disableOverscroll={disableOverscroll} />;
}
