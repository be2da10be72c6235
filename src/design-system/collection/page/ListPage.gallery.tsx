/*
 * Shows a complete list page over 500 made-up customers, without any service behind it.
 * `Customers` creates the store, and `Page`, drawn inside it, joins the fixed list, the columns
 * and the filters through `useCollectionPage` and passes the result to `CollectionPage`. Search
 * and filters work on the device, since the list is given whole. The page tests render `Customers`
 * too, so its labels and tiers are part of what they check.
 */
import { useMemo } from "react";
import { Badge } from "../../badges/Badge.tsx";
import type { FilteringProperty } from "../../filter/FilteringProperty.ts";
import { useSay } from "../../gallery/useSay.ts";
import { Stack } from "../../layout/Stack.tsx";
import { Text } from "../../typography/Text.tsx";
import { createCollectionStore } from "../store/createCollectionStore.ts";
import type { CardConfig, ListConfig } from "../table/CollectionForm.ts";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import { makeCustomers, type TrialCustomer } from "../table/makeCustomers.ts";
import { CollectionPage } from "./CollectionPage.tsx";
import { CollectionStoreProvider } from "./CollectionStoreProvider.tsx";
import { useCollectionPage } from "./useCollectionPage.ts";

/** A whole list page, whose records the device holds: toolbar, filters, the records in every form, and the settings. */
export const Customers = () => (
  <CollectionStoreProvider
    createStore={(initProps) =>
      createCollectionStore({ t_tableId: "trial-page", ...initProps }, { version: 1 })
    }
  >
    <Page />
  </CollectionStoreProvider>
);

/**
 * Made once for the module, so each render hands over the same array.
 */
const ALL = makeCustomers(500);
/**
 * A `ListSource` without further pages or an export reader. As `allCount` equals the length of
 * `data`, the header's count gets no separate number of loaded records.
 */
const LIST = {
  data: ALL,
  allCount: ALL.length,
  isLoading: false,
  isFetching: false,
  // The toolbar's reload button calls this, and there is nothing to read anew.
  refetch: () => undefined,
};
/**
 * `propertyKey` has to equal the key of a property in `useFilters`, which ties these values to
 * "Membership". For "gold" the entry is { propertyKey: "tier", value: "gold", label: "gold" }, the
 * label being the same in every language.
 */
const TIERS = ["bronze", "silver", "gold"].map((value) => ({ propertyKey: "tier", value, label: value }));

/**
 * Has to be drawn within `CollectionStoreProvider`, because `useCollectionPage` takes its store
 * from the context.
 */
function Page() {
  const say = useSay();
  const names = { one: say("customer", "顾客", "pelanggan"), many: say("customers", "顾客", "pelanggan") };
  const page = useCollectionPage({
    list: LIST,
    enableLocalFiltering: true,
    columns: useColumns(),
    getItemKey: ({ customerId }) => customerId,
    fieldLabelKey: "Customer",
    searchLabel: say("Search customers", "搜索顾客", "Cari pelanggan"),
  });
  return (
    <div style={{ display: "flex", flexDirection: "column", height: 700 }}>
      <CollectionPage
        page={page}
        iconName="customers"
        names={names}
        cardConfig={CARDS}
        listConfig={ROWS}
        onItemPress={() => undefined}
        filteringProperties={useFilters()}
        filteringOptions={TIERS}
        create={{ label: say("Create customer", "新增顾客", "Cipta pelanggan"), onPress: () => undefined }}
        deletion={{ deleteItems: async () => undefined }}
        menuItems={page.exportItems}
      />
    </div>
  );
}

/**
 * The memo keeps the same array until `say` changes, rather than building new definitions at each
 * render.
 */
function useColumns() {
  const say = useSay();
  return useMemo(
    (): ColumnDefinition<TrialCustomer>[] => [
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
    ],
    [say],
  );
}

/**
 * The keys are those of the columns and of the customer's own fields. "tier" is chosen from the
 * values in `TIERS`, while "visits" takes a number and compares it.
 */
function useFilters(): FilteringProperty[] {
  const say = useSay();
  return [
    {
      key: "tier",
      propertyLabel: say("Membership", "会员等级", "Keahlian"),
      inputType: "select",
      operators: ["=", "!="],
    },
    {
      key: "visits",
      propertyLabel: say("Visits", "到访次数", "Lawatan"),
      inputType: "number",
      operators: [">", "<"],
    },
  ];
}

/**
 * A field is left out only when its column's visibility is exactly false, so a column without an
 * entry, or no visibility at all, still shows it. The name has no such check and stays on the
 * card. Compact cards drop the note whatever its column says.
 */
const CARDS: CardConfig<TrialCustomer> = {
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
};

/**
 * Takes no column visibility, so name and phone stay in the row even when their columns are
 * hidden.
 */
const ROWS: ListConfig<TrialCustomer> = {
  renderRow: ({ name, phone }) => (
    <Stack $direction="horizontal" $spaceBetween style={{ padding: 16 }}>
      <Text>{name}</Text>
      <Text $colorTheme="subtle">{phone}</Text>
    </Stack>
  ),
};
