/*
 * Draws the list page for one kind of the catalogue from the description it is handed. The outer
 * component gives the table its store. The inner one reads the held records, narrows them to the
 * current branch, gathers the tools that columns, cards and links share, and passes the rows and
 * columns to `useCollectionPage`. What that call returns feeds the header, the toasts, the menu
 * and the collection itself. The memoised values hang on one another: new `tools` rebuild the
 * columns and the card configuration, while another branch or new records renew the rows.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { TAG_PURPOSE } from "../../../../contracts/customers.ts";
import { buildCatalogueDetailsLink, buildDuplicateLink } from "../../../core/addresses/catalogueLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useHeldList } from "../../../core/cache/useHeldList.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useTag } from "../../../customers/records/useTag.ts";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import type { CollectionStoreProps } from "../../../design-system/collection/store/CollectionState.ts";
import { createCollectionStore } from "../../../design-system/collection/store/createCollectionStore.ts";
import type { CardConfig } from "../../../design-system/collection/table/CollectionForm.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import {
  getCatalogueFilterProperties,
  getCatalogueListFilterProperties,
  getStatusFilterOptions,
} from "../../records/catalogueFilters.ts";
import { filterByBranchAvailability } from "../../records/filterByBranchAvailability.ts";
import type { CatalogueList, ListedRecord, ListTools } from "./CatalogueList.ts";

export interface CatalogueListPageProps<Item extends ListedRecord> {
  /**
   * Should keep its identity between renders, as a module constant does: it is a dependency of the
   * memo that builds the columns, so a fresh object would rebuild them each time.
   */
  kind: CatalogueList<Item>;
}

/** What the current branch offers of one kind: searched, filtered and sorted on the device. */
export const CatalogueListPage = <Item extends ListedRecord>({ kind }: CatalogueListPageProps<Item>) => (
  <CollectionStoreProvider
    key={kind.tableId}
    createStore={(initProps) =>
      createCataloguesListStore({ ...initProps, t_tableId: kind.tableId }, kind.storeVersion)
    }
  >
    <List kind={kind} />
  </CollectionStoreProvider>
);

/**
 * Sorts by name, ascending, unless `initProps` brings its own `t_initColumnSorting`, because the
 * spread comes after the default. A kind without `storeVersion` passes undefined, which selects 2.
 */
const createCataloguesListStore = (initProps: CollectionStoreProps, version = 2) =>
  createCollectionStore({ t_initColumnSorting: [{ id: "name", desc: false }], ...initProps }, { version });

const FILTERS = getCatalogueFilterProperties();
const FILTERS_WITH_TAGS = getCatalogueListFilterProperties();
const CARD_LAYOUTS = { default: { contentHeight: 180 }, comfortable: { contentHeight: 210 } };

function List<Item extends ListedRecord>({ kind }: CatalogueListPageProps<Item>) {
  const { href, createHref, renderCard, bulkUploadHref, DeletionWarning, useMenuItems } = kind;
  const { t } = useTranslation();
  const navigate = useNavigate();
  // `canEdit` governs duplicating, exporting and the invitation to create; deletion hangs on
  // `canDelete` alone.
  const { canEdit, canDelete } = useCanUserAccessThisPage({ href });
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const { items, reading, remove } = useHeldList(kind.held);
  // The fallback for missing `items` is made inside the memo. Made outside, it would be a new
  // array at each render and the memo would never hold.
  const data = useMemo(() => filterByBranchAvailability(items ?? [], branchId), [items, branchId]);
  const { tagOptions } = useTag(TAG_PURPOSE.CATALOGUES);
  const tools = useListTools(kind);

  // `data` stands after the spread, so the rows of the branch win over anything `reading` brings
  // under that name. `allCount` is counted after the branch filter but before search and filters.
  const page = useCollectionPage({
    list: { ...reading, data, allCount: data.length, isLoading: reading.optionStatus === "loading" },
    enableLocalFiltering: true,
    columns: useMemo(() => kind.buildColumns(tools), [kind, tools]),
    getItemKey: tools.idOf,
    fieldLabelKey: kind.i18nOne,
    searchLabel: t(kind.i18nSearch),
    mayExport: canEdit,
    describeFailure,
  });
  // Undefined for a kind without `renderCard`. Further down, that one value also takes away the
  // settings and the press on an item.
  const cardConfig = useMemo(
    (): CardConfig<Item> | undefined =>
      renderCard && {
        renderCard: (item, options) => renderCard(item, options, tools),
        gridLayout: CARD_LAYOUTS,
      },
    [renderCard, tools],
  );

  const [selected] = page.selectedItems;
  const duplicate: MenuItem = {
    id: "duplicate",
    i18nLabel: "Duplicate",
    iconName: "copy",
    disabled: !canEdit || page.selectedItemsCount !== 1,
    // `selected` is the first ticked record, or undefined when none is ticked; the guard then
    // builds no link.
    onClick: () => selected && void navigate(buildDuplicateLink(createHref, tools.idOf(selected))),
  };
  const bulkUpload: MenuItem = {
    id: "bulkUpload",
    i18nLabel: "BulkUpload",
    iconName: "bulkUpload",
    hidden: !bulkUploadHref,
    // The fallback only satisfies the type: without an address the entry is hidden.
    onClick: () => void navigate(bulkUploadHref ?? ""),
  };
  // A kind's own hook replaces "Duplicate" entirely. Since it is a hook, a kind must not gain or
  // lose it while its list is mounted; the provider's key mounts the list anew when the table
  // changes, so two kinds never share one sequence of hooks.
  const ownItems = (useMenuItems ?? (() => [duplicate]))(page, canEdit);

  const question = DeletionWarning && <DeletionWarning items={page.selectedItems} />;
  // Lowered only after translation, as the key has to keep its case to be found.
  const one = t(kind.i18nEmptyField ?? kind.i18nOne).toLowerCase();
  const create = () => void navigate(createHref);
  const breadcrumbs = [
    { label: t("Catalogues"), href: ROUTES.CATALOGUES },
    { label: t(kind.i18nBreadcrumb ?? kind.i18nTitle), href },
  ];
  // Status and tag options share one array, so each carries the `propertyKey` it belongs to.
  // Without the right to delete, `deletion` is undefined.
  return (
    <PageLayout
      href={href}
      toasts={page.toasts}
      headerSlot={
        <PageHeader
          iconName={kind.iconName}
          title={t(kind.i18nTitle)}
          breadcrumbs={{ items: breadcrumbs }}
          {...page.headerProps}
        />
      }
    >
      <CollectionPage
        page={page}
        iconName={kind.iconName}
        names={{ one, many: t(kind.i18nMany) }}
        cardConfig={cardConfig}
        hasSettings={cardConfig !== undefined}
        onItemPress={cardConfig && ((item) => void navigate(tools.linkOf(item)))}
        filteringProperties={kind.hasTags === false ? FILTERS : FILTERS_WITH_TAGS}
        filteringOptions={[
          ...getStatusFilterOptions(t).map((status) => ({ ...status, propertyKey: "status" })),
          ...tagOptions.map((tag) => ({ ...tag, propertyKey: "tags" })),
        ]}
        create={{
          label: kind.nameCreation(t),
          onPress: create,
          isInviting: canEdit,
        }}
        deletion={
          canDelete ? { deleteItems: (records) => remove(records.map(tools.idOf)), question } : undefined
        }
        menuItems={[...ownItems, ...page.exportItems, bulkUpload]}
      />
    </PageLayout>
  );
}

function useListTools<Item extends ListedRecord>({ held, type }: CatalogueList<Item>): ListTools<Item> {
  const { t } = useTranslation();
  const language = useDateLanguage();
  const currency = useAppContext().business?.currency;
  return useMemo(() => {
    // The held list names the field that holds the id. A record without it gets an empty key
    // instead of the text "undefined".
    const idOf = (item: Item) => String(item[held.idField] ?? "");
    return {
      t,
      language,
      currency,
      idOf,
      linkOf: (item) => buildCatalogueDetailsLink({ type, id: idOf(item) }),
    };
  }, [t, language, currency, held, type]);
}
