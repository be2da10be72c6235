/*
 * Shows a working collection over 20,000 made-up records that live in React state. The search box
 * writes its text to the store, `useCollectionActions` reads it there and filters, and the view
 * draws what is left. An edited cell goes the other way: the store calls the submit callback,
 * which puts a changed record into the state, and the filters run again.
 */
import { useState } from "react";
import { SearchBox } from "../../search/SearchBox.tsx";
import { LinkCell } from "../cells/LinkCell.tsx";
import { SingleSelectCell } from "../cells/SingleSelectCell.tsx";
import { TagsCell } from "../cells/TagsCell.tsx";
import { TextCell } from "../cells/TextCell.tsx";
import { ToggleCell } from "../cells/ToggleCell.tsx";
import { findEditedItem } from "../logic/itemKeys.ts";
import { createCollectionStore } from "../store/createCollectionStore.ts";
import { getInitialTableColumnState } from "../store/getInitialTableColumnState.ts";
import type { CellDataSubmit } from "../store/TableState.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";
import { useCollectionActions } from "../store/useCollectionActions.ts";
import styles from "./Collection.gallery.module.css";
import { CollectionView } from "./CollectionView.tsx";
import type { ColumnDefinition } from "./ColumnDefinition.ts";
import { makeCustomers, type TrialCustomer } from "./makeCustomers.ts";

const TIERS = [
  { value: "bronze", label: "Bronze" },
  { value: "silver", label: "Silver" },
  { value: "gold", label: "Gold" },
];

/**
 * Covers a link, plain and editable texts, a choice, a switch, tags and a bare value, so that each
 * kind of cell can be tried.
 */
const columns: ColumnDefinition<TrialCustomer>[] = [
  {
    id: "name",
    header: "Name",
    cell: ({ item }) => <LinkCell href={`#${item.customerId}`} label={item.name} />,
    meta: { headerIconName: "customer" },
  },
  { id: "phone", header: "Phone", cell: TextCell, meta: { headerIconName: "phone" } },
  { id: "email", header: "Email", cell: TextCell, size: 220 },
  {
    id: "tier",
    header: "Tier",
    // The cell needs its options besides the context, hence the wrapper.
    cell: (context) => <SingleSelectCell {...context} options={TIERS} />,
    size: 130,
    meta: { isEditable: true },
  },
  {
    id: "visits",
    header: "Visits",
    cell: ({ item }) => item.visits,
    size: 100,
  },
  { id: "note", header: "Notes", cell: TextCell, size: 240, meta: { isEditable: true, headerEmoji: "📝" } },
  { id: "isSubscribed", header: "Newsletter", cell: ToggleCell, size: 140, meta: { isEditable: true } },
  { id: "tags", header: "Tags", cell: TagsCell, enableSorting: false },
];

const getItemKey = ({ customerId }: TrialCustomer) => customerId;

/** In place of a service, the page holds its records itself. */
export function TwentyThousandCustomers() {
  const [customers, setCustomers] = useState(() => makeCustomers(20_000));
  // Made once by the initializer, so redraws keep the same store with its ticks and filters. The
  // `current` wrapper is the shape that the provider takes.
  const [storeRef] = useState(() => ({
    current: createCollectionStore(
      {
        t_tableId: "trial",
        ...getInitialTableColumnState({ columnDef: columns }),
        async t_onCellDataSubmitCallback({ rowKey, columnId, cellData }: CellDataSubmit) {
          // This callback is made in the first render and kept. The updater form gives it the
          // latest records; `customers` from its closure would bring back the first ones and lose
          // earlier edits.
          setCustomers((current) => {
            const customer = findEditedItem(current, getItemKey, rowKey);
            // `with` copies the array and swaps one entry. The new array is what makes the
            // memoized filters run again, and the other records keep their identity.
            return current.with(current.indexOf(customer), { ...customer, [columnId]: cellData });
          });
        },
      },
      { version: 1 },
    ),
  }));
  // The whole list is in memory, so filtering happens here and not in a service.
  const { textFilteredItems } = useCollectionActions({
    store: storeRef.current,
    items: customers,
    getItemKey,
    columnsDef: columns,
    enableLocalFiltering: true,
  });
  return (
    <TableStoreProvider customStoreRef={storeRef}>
      <div className={styles.page}>
        <SearchBox
          variant="table"
          aria-label="Search"
          placeholder="Search..."
          onDebouncedChange={storeRef.current.getState().ec_onFilterTextChange}
        />
        <CollectionView columns={columns} data={textFilteredItems} getItemKey={getItemKey} />
      </div>
    </TableStoreProvider>
  );
}
