/*
 * A gallery page that puts a toolbar, filters and a collection view over 500 generated customers
 * and one collection store. Customers creates the store and passes it on twice: through the
 * provider, from which Page reads the state, and as a prop, which Page hands to
 * useCollectionActions. Search text, filter query, sorting and view mode live in that store; the
 * toolbar's controls write them, and the view receives the items that are left. On small screens
 * the search box is not rendered, and a modal receives the same filter props as the toolbar.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Badge } from "../../badges/Badge.tsx";
import { Button } from "../../buttons/Button.tsx";
import { IconButton } from "../../buttons/IconButton.tsx";
import { FilterToggleButton } from "../../display/FilterToggleButton.tsx";
import type { FilteringProperty } from "../../filter/FilteringProperty.ts";
import { useSay } from "../../gallery/useSay.ts";
import { Stack } from "../../layout/Stack.tsx";
import { SearchBox } from "../../search/SearchBox.tsx";
import { Text } from "../../typography/Text.tsx";
import { CollectionViewControls } from "../controls/CollectionViewControls.tsx";
import { EMPTY_FILTER_QUERY } from "../logic/FilterQuery.ts";
import { createCollectionStore } from "../store/createCollectionStore.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";
import { useCollectionActions } from "../store/useCollectionActions.ts";
import { CollectionView } from "../table/CollectionView.tsx";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import { makeCustomers, type TrialCustomer } from "../table/makeCustomers.ts";
import { CollectionToolbar } from "./CollectionToolbar.tsx";
import { MobileFilterModal } from "./MobileFilterModal.tsx";

/** A whole list page: toolbar, filters, the records in every form, and the settings. */
export function Customers() {
  // The initialiser runs when the component mounts, so later renders keep the same store. Created
  // directly in the body, a new store would replace the old one at each render, and search,
  // filters and view mode would be lost. The object has the shape of a ref because the provider
  // takes one.
  const [storeRef] = useState(() => ({
    current: createCollectionStore({ t_tableId: "trial-page", viewMode: "card" }, { version: 1 }),
  }));
  return (
    <TableStoreProvider customStoreRef={storeRef}>
      <Page store={storeRef.current} />
    </TableStoreProvider>
  );
}

/**
 * The actions and the view both get this one function, so they agree on which record is which. It
 * stands outside the component, as ALL does, and therefore stays the same value between renders.
 */
const getItemKey = ({ customerId }: TrialCustomer) => customerId;
/**
 * Made once when the module loads, so every render works on the same records.
 */
const ALL = makeCustomers(500);

/**
 * Has to be rendered inside TableStoreProvider, because useCollectionState finds its store through
 * the context. The store prop must be that same store, or the actions would work on other state
 * than the controls.
 */
function Page({ store }: { store: ReturnType<typeof createCollectionStore> }) {
  const say = useSay();
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Selects the whole state, so a change to any part of the store renders the page again.
  const state = useCollectionState((current) => current);
  // Built during render because the headers depend on the language. The ids matter beyond the
  // table: renderCard looks up "tier", "phone" and "note" in columnVisibility, so renaming an id
  // here would leave its check in the card without effect.
  const columns: ColumnDefinition<TrialCustomer>[] = [
    {
      id: "name",
      header: say("Name", "姓名", "Nama"),
      cell: ({ item }) => item.name,
      meta: { headerIconName: "customer" },
    },
    {
      id: "phone",
      header: say("Phone", "电话", "Telefon"),
      cell: ({ item }) => item.phone,
      meta: { headerIconName: "phone" },
    },
    { id: "tier", header: say("Membership", "会员等级", "Keahlian"), cell: ({ item }) => item.tier },
    { id: "visits", header: say("Visits", "到访次数", "Lawatan"), cell: ({ item }) => item.visits },
    {
      id: "note",
      header: say("Notes", "备注", "Nota"),
      cell: ({ item }) => item.note,
      meta: { headerEmoji: "📝" },
    },
  ];
  // Takes the full list and filters it here in the browser. The view must be given
  // textFilteredItems rather than ALL, or typing in the search box would not change what is shown.
  // The selection count and the select-all callbacks also come from here.
  const actions = useCollectionActions({
    store,
    items: ALL,
    getItemKey,
    columnsDef: columns,
    enableLocalFiltering: true,
  });
  // A property does not need a column: "birthday" can be filtered although no column shows it.
  // With ">=" and "<" two birthday conditions can describe a whole month, from its first day up to
  // but not including the first day of the next.
  const filteringProperties: FilteringProperty[] = [
    {
      key: "tier",
      propertyLabel: say("Membership", "会员等级", "Keahlian"),
      inputType: "select",
      operators: ["=", "!="],
    },
    {
      key: "birthday",
      propertyLabel: say("Birthday", "生日", "Hari lahir"),
      inputType: "date",
      operators: [">=", "<"],
    },
    {
      key: "visits",
      propertyLabel: say("Visits", "到访次数", "Lawatan"),
      inputType: "number",
      operators: [">", "<"],
    },
  ];
  // Shared by the toolbar and the mobile modal, so both edit the same query in the store. The
  // variant "bar" holds for the toolbar only, since the modal sets its own.
  const filterProps = {
    variant: "bar",
    query: state.ec_filterQuery,
    onChange: state.ec_onFilterQueryChange,
    filteringProperties,
    filteringOptions: ["bronze", "silver", "gold"].map((value) => ({
      propertyKey: "tier",
      value,
      label: value,
    })),
    sortingProps: {
      ...state.t_sorting[0],
      // Empties the whole list of sorts, not only the first one, which is spread above. With no
      // sort, t_sorting[0] is undefined and its spread adds nothing, so sortingProps then holds
      // just the two callbacks.
      onSortingRemoved: () => state.t_onSortingChange([]),
      // Turns every sort around, working from the list current at that moment: one with desc false
      // becomes desc true, and the other way round. New objects are made, so the stored ones are
      // not changed in place.
      onDirectionToggled: () =>
        state.t_onSortingChange((sorts) => sorts.map((sort) => ({ ...sort, desc: !sort.desc }))),
    },
  };
  const setFilterOpen = state.ec_setIsFilterOpen;
  // The toolbar gets filterProps while the filters are open or at least one sort is set, so an
  // active sort can still be reversed or removed after the filters are closed. The total for the
  // selection counts the filtered items, not all 500.
  return (
    <div style={{ display: "flex", flexDirection: "column", height: 700 }}>
      <CollectionToolbar
        variant={isSmallScreen ? "mobile" : "full-size-large"}
        leftSlot={
          !isSmallScreen && (
            <SearchBox
              variant="table"
              aria-label={say("Search customers", "搜索顾客", "Cari pelanggan")}
              placeholder={t("Search...")}
              onDebouncedChange={state.ec_onFilterTextChange}
            />
          )
        }
        actions={
          <>
            <CollectionViewControls
              viewMode={state.viewMode}
              onViewModeChange={state.setViewMode}
              selection={{
                selectedCount: actions.selectedItemsCount,
                totalCount: actions.textFilteredItems.length,
                onSelectAll: actions.onSelectAll,
                onDeselectAll: actions.onDeselectAll,
              }}
            />
            <FilterToggleButton
              variant="collapse"
              label={t("Filters")}
              isOpen={state.ec_isFilterOpen}
              setOpen={setFilterOpen}
              hasFilters={state.ec_filterQuery.tokens.length > 0}
            />
            <IconButton
              iconName="preferences"
              buttonName={t("Settings")}
              onPress={() => state.setIsSettingsOpen(true)}
            />
            <Button $size="small" iconName="plus" iconPlacement="right">
              {t("Create")}
            </Button>
          </>
        }
        filterProps={state.ec_isFilterOpen || state.t_sorting.length > 0 ? filterProps : undefined}
      />
      <CollectionView
        columns={columns}
        data={actions.textFilteredItems}
        getItemKey={getItemKey}
        onItemPress={() => undefined}
        cardConfig={{
          // Comparing with false makes a column visible unless it was switched off: both a missing
          // columnVisibility and an empty one show everything, while { tier: false } removes the
          // badge. The note also goes in compact cards, and the name has no check at all.
          renderCard: ({ name, phone, tier, note }, { columnVisibility, compact }) => (
            <Stack $size="S_100" style={{ padding: 16 }}>
              <Stack $direction="horizontal" $spaceBetween>
                <Text $preset="h5">{name}</Text>
                {columnVisibility?.tier !== false && <Badge size="small" preset="neutral" label={tier} />}
              </Stack>
              {columnVisibility?.phone !== false && <Text>{phone}</Text>}
              {!compact && columnVisibility?.note !== false && <Text $colorTheme="subtle">{note}</Text>}
            </Stack>
          ),
        }}
        listConfig={{
          // Rows show the name and the phone whatever the column visibility says.
          renderRow: ({ name, phone }) => (
            <Stack $direction="horizontal" $spaceBetween style={{ padding: 16 }}>
              <Text>{name}</Text>
              <Text $colorTheme="subtle">{phone}</Text>
            </Stack>
          ),
        }}
      />
      {isSmallScreen && (
        <MobileFilterModal
          isOpen={state.ec_isFilterOpen}
          setOpen={setFilterOpen}
          filterProps={filterProps}
          onReset={() => state.ec_onFilterQueryChange(EMPTY_FILTER_QUERY)}
          onCompleted={() => setFilterOpen(false)}
        />
      )}
    </div>
  );
}
