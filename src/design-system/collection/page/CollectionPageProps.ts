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
// A list that an accessor holds whole is given as `list` itself, with `enableLocalFiltering`. Where dates are the
// request's window, `useListRequest` stands in place of `useListFilters`. BranchList.gallery.tsx shows the rest.
import type { ReactNode } from "react";
import type { FilteringOption, FilteringProperty } from "../../filter/FilteringProperty.ts";
import type { IconName } from "../../icons/ICON_REGISTRY.ts";
import type { MenuItem } from "../../popovers/MenuItem.ts";
import type { CollectionViewProps } from "../table/CollectionView.tsx";
import type { useCollectionPage } from "./useCollectionPage.ts";

export interface CollectionPageProps<Item extends object>
  extends Pick<
    CollectionViewProps<Item>,
    "cardConfig" | "listConfig" | "onItemPress" | "opensRows" | "enableRowSelection"
  > {
  page: ReturnType<typeof useCollectionPage<Item>>;
  /** What one record and several are called within a sentence. */
  names: { one: string; many: string };
  filteringProperties: readonly FilteringProperty[];
  filteringOptions?: readonly FilteringOption[];
  /** Chooses a part of the list: above the toolbar, and on phones at its left. */
  tabs?: ReactNode;
  /** These two are for those who may. */
  create?: Creation | undefined;
  deletion?: Deletion<Item> | undefined;
  /** Between the settings and the deletion. */
  menuItems?: MenuItem[];
  /** After the deletion. */
  lastMenuItems?: MenuItem[];
  /** False leaves "Settings" out of the menu. */
  hasSettings?: boolean;
  /** Shown while there is no record. */
  iconName: IconName;
  /** What a list without any record says, in place of the kit's words. */
  emptyTitle?: string | undefined;
  emptyText?: string | undefined;
}

export interface Creation {
  label: string;
  onPress(): void;
  /** With these the toolbar's button opens a menu, and `onPress` is the empty list's alone. */
  items?: MenuItem[];
  /** On phones, in place of "Create". */
  shortLabel?: string;
  /** Leaves the toolbar without a button. */
  isForEmptyListOnly?: boolean;
  isDisabled?: boolean;
  /** False invites nobody to the first record, where the toolbar offers its button whatever a person may do. */
  isInviting?: boolean;
}

export interface Deletion<Item> {
  /** Fails with the reason. */
  deleteItems(items: Item[]): Promise<unknown>;
  /** Where it depends on the records whether the selection can be deleted. */
  isAllowed?(items: Item[]): boolean;
  /** The names of the selected records, where no `name` says them. */
  selectedNames?: readonly string[];
  /** What else the person is asked. */
  question?: ReactNode;
  onClosed?(): void;
}
