// How a list page describes itself to the kit. It says what its records are; all else comes with them:
//
//   export const ExpensesPage = () => (
//     <CollectionStoreProvider createStore={createExpensesStore}>
//       <Expenses />
//     </CollectionStoreProvider>
//   );
//
//   function Expenses() {
//     const filters = useListFilters(EXPENSE_FILTERS);
//     const list = useListQuery({ queryKey: […, getFilterCacheKey(filters)], readPage, enabled });
//     const page = useCollectionPage({ list, columns, getItemKey, … });
//     return (
//       <PageLayout href={…} toasts={page.toasts} headerSlot={<PageHeader title={…} {...page.headerProps} />}>
//         <CollectionPage page={page} filteringProperties={EXPENSE_FILTERS} … />
//       </PageLayout>
//     );
//   }
//
// A list that an accessor holds whole is given as `list` itself, with `enableLocalFiltering`.
import type { ReactNode } from "react";
import type { FilteringOption, FilteringProperty } from "../../filter/FilteringProperty.ts";
import type { MenuItem } from "../../popovers/MenuItem.ts";
import type { CollectionViewProps } from "../table/CollectionView.tsx";
import type { useCollectionPage } from "./useCollectionPage.ts";

export interface CollectionPageProps<Item extends object>
  extends Pick<CollectionViewProps<Item>, "cardConfig" | "listConfig" | "onItemPress"> {
  page: ReturnType<typeof useCollectionPage<Item>>;
  /** What one record and several are called within a sentence. */
  names: { one: string; many: string };
  /** Says where records come from, while there are none. */
  emptyText?: string;
  filteringProperties: readonly FilteringProperty[];
  filteringOptions?: readonly FilteringOption[];
  /** These two are for those who may. */
  create?: { label: string; onPress(): void } | undefined;
  deletion?: Deletion<Item> | undefined;
  /** Between the settings and the deletion. */
  menuItems?: MenuItem[];
}

export interface Deletion<Item> {
  /** Fails with the reason. */
  deleteItems(items: Item[]): Promise<unknown>;
  /** The names of the selected records, where no `name` says them. */
  selectedNames?: readonly string[];
  /** What else the person is asked. */
  question?: ReactNode;
  onClosed?(): void;
}
