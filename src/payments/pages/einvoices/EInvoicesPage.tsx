/*
 * Lists the e-invoices in a searchable collection, from which a row opens its details page. The
 * outer component provides the store that holds the collection's state; the inner one joins the
 * table's description with search, cards, filters and export. What the collection hook returns is
 * spread over the whole page: toasts to the layout, header props to the header and export items to
 * the menu.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildInvoiceDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import type { CollectionStoreProps } from "../../../design-system/collection/store/CollectionState.ts";
import { createCollectionStore } from "../../../design-system/collection/store/createCollectionStore.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { describeNumberCards } from "../../widgets/describeNumberCards.tsx";
import { type EInvoiceRow, nameEInvoice, useEInvoiceTable } from "./useEInvoiceTable.tsx";

/**
 * The issuance date is the one property offered as a filter.
 */
const FILTERS: FilteringProperty[] = [
  { key: "issuanceDate", propertyLabel: "issuanceDate", operators: [":", "!:"], defaultValue: "" },
];

/**
 * The given props are spread last, so a table id among them would win over the one set here. The
 * storage key is this list's own, apart from the table id.
 */
const createTessaroInvoiceStore = (initProps: CollectionStoreProps) =>
  createCollectionStore(
    { t_tableId: "tessaro-invoice", ...initProps },
    { version: 1, storeName: "TessaroInvoiceStore", storageKey: "tessaro-invoice-persistent-store" },
  );

/** The documents that the business has submitted to the tax authority. */
export const EInvoicesPage = () => (
  <CollectionStoreProvider createStore={createTessaroInvoiceStore}>
    <EInvoices />
  </CollectionStoreProvider>
);

/**
 * Separate from the page because a component's hooks cannot read a context that the same component
 * renders. The provider has to stand above it.
 */
function EInvoices() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // The table's description is spread first, so the options written out here win over any of the
  // same name.
  const page = useCollectionPage({
    ...useEInvoiceTable(),
    enableLocalFiltering: true,
    // The same id is used for the link to the details, so a row's key and its address agree.
    getItemKey: ({ documentUid }) => documentUid,
    fieldLabelKey: "E-Invoice",
    searchLabel: t("SearchEInvoice..."),
  });
  // Rebuilt only when the translate function changes, since the names on the cards are translated
  // through it.
  const cards = useMemo(() => describeNumberCards<EInvoiceRow>((row) => nameEInvoice(row, t)), [t]);
  // The delete entry stays in the menu but is disabled, and so has no handler.
  return (
    <PageLayout
      href={ROUTES.INVOICE}
      toasts={page.toasts}
      headerSlot={<PageHeader iconName="invoice" title={t("E-Invoices")} {...page.headerProps} />}
    >
      <CollectionPage
        page={page}
        iconName="invoice"
        names={{ one: t("e-invoice"), many: t("e-invoices") }}
        cardConfig={cards}
        onItemPress={({ documentUid: id }) => void navigate(buildInvoiceDetailsLink({ id }))}
        opensRows
        filteringProperties={FILTERS}
        emptyText={t("EInvoicesComeFromPayments")}
        menuItems={[
          ...page.exportItems,
          // The service deletes no documents.
          { id: "undeletable", i18nLabel: "Delete", iconName: "delete", color: "danger", disabled: true },
        ]}
      />
    </PageLayout>
  );
}
