/*
 * Renders the list page that the credit and voucher registers share, driven by the Register object
 * it is given. The active filters go into both the cache key and the request, the answer goes
 * through useCollectionPage, and the resulting page object feeds the header, the toasts, the table
 * and the export menu. Access rights are checked by the register's own address: viewing decides
 * whether anything is read, deleting whether deletion is offered.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { ListAnswer, ListRequest } from "../../../../../contracts/lists.ts";
import type { RedeemablesType } from "../../../../core/addresses/customerLinks.ts";
import type { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { QUERY_KEYS } from "../../../../core/cache/QUERY_KEYS.ts";
import { useCanUserAccessThisPage } from "../../../../core/permissions/useAccess.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { getFilterCacheKey } from "../../../../design-system/collection/logic/listFilters.ts";
import { CollectionPage } from "../../../../design-system/collection/page/CollectionPage.tsx";
import { useCollectionPage } from "../../../../design-system/collection/page/useCollectionPage.ts";
import { useListFilters } from "../../../../design-system/collection/page/useListFilters.ts";
import { useListQuery } from "../../../../design-system/collection/page/useListQuery.ts";
import type { CardConfig } from "../../../../design-system/collection/table/CollectionForm.ts";
import type { ColumnDefinition } from "../../../../design-system/collection/table/ColumnDefinition.ts";
import type { FilteringProperty } from "../../../../design-system/filter/FilteringProperty.ts";
import type { IconName } from "../../../../design-system/icons/ICON_REGISTRY.ts";
import { PageHeader } from "../../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../../shell/header/PageLayout.tsx";
import {
  getRedeemableKey,
  nameRedeemable,
  type Redeemable,
} from "../../../records/redeemables/redeemableFacts.ts";
import { useDeleteRedeemables } from "../../../records/redeemables/useDeleteRedeemables.ts";
import { useShouldHideCustomerContacts } from "../../../records/useShouldHideCustomerContacts.ts";
import { RegisterCard } from "./RegisterCard.tsx";
import type { RegisterColumnTools } from "./registerColumns.tsx";
import { listRegisterFilterOptions } from "./registerFilters.ts";

/**
 * Held ties the rows that readPage returns to the columns that buildColumns makes. The i18n fields
 * are translation keys, not finished texts.
 */
export interface Register<Held> {
  redeemablesType: RedeemablesType;
  href: ROUTES;
  iconName: IconName;
  i18nTitle: string;
  /** What one record and several are called. */
  i18nOne: string;
  i18nMany: string;
  i18nSearch: string;
  i18nEmpty: string;
  /**
   * Read twice: useListFilters takes them to work out the active filters, and CollectionPage takes
   * them as the properties on offer.
   */
  filters: FilteringProperty[];
  readPage: (request: ListRequest) => Promise<ListAnswer<Held>>;
  buildColumns: (tools: RegisterColumnTools) => ColumnDefinition<Held>[];
}

export interface RegisterPageProps<Held> {
  register: Register<Held>;
}

/**
 * One object serves both layouts, so a change here alters the default and the compact card height
 * together.
 */
const HEIGHT = { contentHeight: 110 };
/**
 * Typed for Redeemable rather than for one record kind, so the same config fits both registers and
 * need not be rebuilt on each render.
 */
const CARDS: CardConfig<Redeemable> = {
  renderCard: (held) => <RegisterCard held={held} />,
  gridLayout: { default: HEIGHT, compact: HEIGHT },
};

/** What all customers hold of one kind, inside the store of its table. */
export function RegisterPage<Held extends Redeemable>({ register }: RegisterPageProps<Held>) {
  const { redeemablesType, href, readPage, buildColumns } = register;
  const { t } = useTranslation();
  const { formatTime, timeZone } = useTimeZone();
  // Until a business is present, businessId is "" and currency is undefined; the empty id keeps
  // the query below disabled.
  const { businessId = "", currency } = useAppContext().business ?? {};
  const { canView, canDelete } = useCanUserAccessThisPage({ href });
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  const deleteItems = useDeleteRedeemables();
  const filters = useListFilters(register.filters);
  // Reading needs both a business id and the right to view. The columns are memoised because
  // buildColumns makes new objects on every call, and each tool passed to it is also a dependency:
  // a change of language, time zone, currency or contact hiding rebuilds them. A new tool must be
  // added in both places, or the columns go stale.
  const page = useCollectionPage<Held>({
    list: useListQuery({
      queryKey: QUERY_KEYS.redeemables[redeemablesType].table(businessId, getFilterCacheKey(filters)),
      // The filters sent here are the ones in the query key. If the two drifted apart, rows cached
      // for one filter could appear under another.
      readPage: (pagination) => readPage({ businessId, filters, pagination }),
      enabled: businessId !== "" && canView,
    }),
    columns: useMemo(
      () => buildColumns({ t, formatTime, timeZone, currency, shouldHideContacts }),
      [buildColumns, t, formatTime, timeZone, currency, shouldHideContacts],
    ),
    getItemKey: getRedeemableKey,
    fieldLabelKey: register.i18nOne,
    searchLabel: t(register.i18nSearch),
  });
  // Tells apart equal names held by different customers. A record named "Ten visits" without a
  // customer name gives "Ten visits (-)".
  const selectedNames = page.selectedItems.map(
    (held) => `${nameRedeemable(held, t)} (${held.customerName || "-"})`,
  );
  // Without canDelete the deletion prop is undefined, so the collection receives neither the
  // delete function nor the names. The singular name is lower-cased after translation, while the
  // plural is used as translated.
  return (
    <PageLayout
      href={href}
      toasts={page.toasts}
      headerSlot={
        <PageHeader iconName={register.iconName} title={t(register.i18nTitle)} {...page.headerProps} />
      }
    >
      <CollectionPage
        page={page}
        iconName={register.iconName}
        names={{ one: t(register.i18nOne).toLowerCase(), many: t(register.i18nMany) }}
        emptyText={t(register.i18nEmpty)}
        cardConfig={CARDS}
        filteringProperties={register.filters}
        filteringOptions={listRegisterFilterOptions(t)}
        deletion={canDelete ? { deleteItems, selectedNames } : undefined}
        menuItems={page.exportItems}
      />
    </PageLayout>
  );
}
