/*
 * Works out which tiles the menu shows and whether it is loading, unread or empty. Tab, search and
 * tag come from the checkout store and the records from the catalogue; they are first turned into
 * entries, then filtered.
 */
import { useMemo } from "react";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import {
  filterMenuItems,
  isMenuKind,
  listMenuTags,
  resolveCustomTab,
  sortMenuItemsByName,
  toMenuEntry,
} from "../../records/menuEntries.ts";
import { usePosSettings } from "../../records/usePosSettings.ts";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import { useMenuCatalogue } from "./useMenuCatalogue.ts";

export type Menu = ReturnType<typeof useMenuEntries>;

/** The tiles of the chosen tab, narrowed by the search and the tag. The cart plays no part in it. */
export function useMenuEntries() {
  const catalogue = useMenuCatalogue();
  const isCustom = useCheckoutStore((state) => state.selectedMenuTabVariant === "custom");
  // A stored tab that is no menu kind falls back to services.
  const kind = useCheckoutStore(({ selectedMenuTab: tab }) =>
    isMenuKind(tab) ? tab : CATALOGUE_TYPE.SERVICE,
  );
  const customTabs = useCheckoutStore((state) => state.posSettings?.layout?.tabs);
  const lacksLayout = useCheckoutStore((state) => isCustom && state.posSettings === null);
  const settingsFailure = usePosSettings().error;
  const customTabId = useCheckoutStore((state) => state.selectedCustomMenuTab);
  const searchText = useCheckoutStore((state) => state.searchStates.catalogue.searchText);
  const tagId = useCheckoutStore((state) => state.selectedMenuTag?.tagId);
  // If the chosen tab no longer exists, the first one is shown; without any tabs this stays
  // undefined.
  const customTab = customTabs?.find((tab) => tab.tabId === customTabId) ?? customTabs?.[0];
  const { records } = catalogue[kind];

  // Taken out one by one so that the memo depends on these functions and not on the catalogue
  // object, which is new on each render. Their names must equal the kinds, because `lookUp[type]`
  // finds them by name.
  const Service = catalogue.Service.getById;
  const Product = catalogue.Product.getById;
  const Package = catalogue.Package.getById;
  const Discount = catalogue.Discount.getById;
  const Voucher = catalogue.Voucher.getById;
  const all = useMemo(() => {
    // A standard tab lists what the branch offers, whereas a custom tab looks items up by id and
    // so reaches other branches.
    if (!isCustom) return sortMenuItemsByName(records.map((record) => toMenuEntry(kind, record)));
    const lookUp = { Service, Product, Package, Discount, Voucher };
    return resolveCustomTab(customTab, (type, id) => lookUp[type](id));
  }, [isCustom, kind, records, customTab, Service, Product, Package, Discount, Voucher]);

  // Only lists in use count for loading and failure: a custom tab of services and vouchers is not
  // held up by products. A kind may occur repeatedly, which does not alter the result.
  const neededKinds = isCustom ? (customTab?.items ?? []).map(({ type }) => type).filter(isMenuKind) : [kind];
  const needed = neededKinds.map((type) => catalogue[type]);
  return {
    isCustom,
    kind,
    customTabs,
    customTab,
    entries: useMemo(() => filterMenuItems(all, { searchText, tagId }), [all, searchText, tagId]),
    tags: useMemo(() => listMenuTags(records), [records]),
    hasItems: all.some(({ record }) => record.status !== "inactive"),
    hasActiveFilters: searchText !== "" || tagId !== undefined,
    /** Changes whenever other tiles are asked for. */
    viewKey: JSON.stringify([isCustom ? customTab?.tabId : kind, searchText, tagId]),
    isLoading: needed.some((list) => list.isLoading) || (lacksLayout && !settingsFailure),
    /** What has not been read is not called empty. */
    isUnread: lacksLayout || needed.some((list) => list.error),
    failedList: needed.find((list) => list.error),
  };
}
