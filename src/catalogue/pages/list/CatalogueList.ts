// How a kind of the catalogue describes its list to `CatalogueListPage`; CataloguesProductsPage.tsx is a whole one.
import type { TFunction } from "i18next";
import type { ComponentType, ReactNode } from "react";
import type { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { ROUTES } from "../../../core/addresses/ROUTES.ts";
import type { HeldList } from "../../../core/cache/HeldList.ts";
import type { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";
import type { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import type { CardOptions } from "../../../design-system/collection/table/CollectionForm.ts";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";

export interface ListedRecord {
  name?: string;
  reference?: string;
  description?: string;
  status?: string;
  availBranches?: string[];
}

/** What columns and cards are written with. */
export interface ListTools<Item> {
  t: TFunction;
  language: LANGUAGE;
  /** The business's. */
  currency: string | undefined;
  idOf(item: Item): string;
  linkOf(item: Item): string;
}

export interface CatalogueList<Item extends ListedRecord> {
  held: HeldList<Item>;
  /** Says where the list and a record's page are. */
  type: CATALOGUE_TYPE;
  href: ROUTES;
  createHref: ROUTES;
  tableId: string;
  /** Raising it drops what devices have kept of the table; 2 without it. */
  storeVersion?: number;
  iconName: IconName;
  i18nTitle: string;
  /** The title without it. */
  i18nBreadcrumb?: string;
  /** "Service", "services" and the name of the search box. */
  i18nOne: string;
  i18nMany: string;
  i18nSearch: string;
  /** What the empty list calls a record, where that is not `i18nOne`. */
  i18nEmptyField?: string;
  nameCreation(t: TFunction): string;
  buildColumns(tools: ListTools<Item>): ColumnDefinition<Item>[];
  /** Without cards the list is a table alone, and has no settings. */
  renderCard?(item: Item, options: CardOptions, tools: ListTools<Item>): ReactNode;
  /** False where the records carry no tags to filter by. */
  hasTags?: boolean;
  /** Where many records are brought in at once. */
  bulkUploadHref?: string;
  /** What the person has to know before these are deleted. */
  DeletionWarning?: ComponentType<{ items: readonly Item[] }>;
  /** The kind's own entries, in place of "Duplicate". */
  useMenuItems?(page: ReturnType<typeof useCollectionPage<Item>>, canEdit: boolean): MenuItem[];
}
