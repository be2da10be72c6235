import { CardGridView } from "../cards/CardGridView.tsx";
import { CollectionSettingsDrawer } from "../controls/CollectionSettingsDrawer.tsx";
import { listOfferedViewModes, pickViewMode } from "../logic/offeredViewModes.ts";
import { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import { AppTable } from "./AppTable.tsx";
import type { CardConfig, CardGridLayouts, CollectionForm, ListConfig } from "./CollectionForm.ts";
import { CollectionFrame } from "./CollectionFrame.tsx";
import { ListView } from "./ListView.tsx";

export interface CollectionViewProps<Item> extends Omit<CollectionForm<Item>, "items"> {
  data: readonly Item[];
  /** Needed while cards are enabled. */
  cardConfig?: CardConfig<Item>;
  /** Counts before that of the cards. */
  gridLayout?: CardGridLayouts;
  /** Without it a list is shown as a table. */
  listConfig?: ListConfig<Item>;
  cardViewEnabled?: boolean;
  /** Of the table; the other forms always have it. */
  enableRowSelection?: boolean;
  /** A click on a row of the table opens its record, as one on a card does. */
  opensRows?: boolean;
  disableOverscroll?: boolean;
}

/** The records of a list page in the form that the person chose, and the drawer in which they choose it. */
export function CollectionView<Item>(props: CollectionViewProps<Item>) {
  const { cardViewEnabled = true, ...form } = props;
  const offeredModes = listOfferedViewModes(props);
  const viewMode = pickViewMode(
    useCollectionState((state) => state.viewMode),
    offeredModes,
  );
  return (
    <>
      <ChosenForm {...form} viewMode={viewMode} />
      {cardViewEnabled && (
        <CollectionSettingsDrawer columns={props.columns} viewMode={viewMode} offeredModes={offeredModes} />
      )}
    </>
  );
}

type ChosenFormProps<Item> = Omit<CollectionViewProps<Item>, "cardViewEnabled"> & { viewMode: VIEW_MODE };

function ChosenForm<Item>(props: ChosenFormProps<Item>) {
  const { data, viewMode, cardConfig, gridLayout, listConfig, disableOverscroll, opensRows, ...form } = props;
  const cardGridSize = useCollectionState((state) => state.cardGridSize);
  const { columns, hasNextPage } = form;
  const frame = { columns, hasNextPage, loadedCount: data.length };

  if (listConfig && viewMode === VIEW_MODE.LIST) {
    return (
      <CollectionFrame {...frame}>
        <ListView {...form} items={data} listConfig={listConfig} />
      </CollectionFrame>
    );
  }
  if (cardConfig && viewMode === VIEW_MODE.CARD) {
    const cards = { cardConfig, gridLayout, displayMode: cardGridSize };
    return (
      <CollectionFrame {...frame}>
        <CardGridView {...form} {...cards} items={data} />
      </CollectionFrame>
    );
  }
  return (
    <AppTable
      {...form}
      data={data}
      onItemPress={opensRows ? form.onItemPress : undefined}
      disableOverscroll={disableOverscroll ?? true}
    />
  );
}
