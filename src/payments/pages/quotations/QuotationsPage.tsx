/*
 * Lists quotations in a table with search, filters and export. QuotationsPage sets up the
 * collection store and Quotations works inside it. The two are separate because useQuotationsList
 * reads its search text and filters from the nearest store, which has to be above the component
 * that calls it. List and columns go into useCollectionPage, and its result feeds the toasts, the
 * header and the table. Pressing a row opens the details page, while creating, uploading and
 * deleting are shown but disabled.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Quotation } from "../../../../contracts/records/Quotation.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildQuotationDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import type { CollectionStoreProps } from "../../../design-system/collection/store/CollectionState.ts";
import { createCollectionStore } from "../../../design-system/collection/store/createCollectionStore.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { formatPaymentId } from "../../records/paymentTexts.ts";
import { describeNumberCards } from "../../widgets/describeNumberCards.tsx";
import { useQuotationColumns } from "./useQuotationColumns.tsx";
import { QUOTATION_FILTERS, useQuotationsList } from "./useQuotationsList.ts";

/**
 * Cards are titled with the same formatted number as the details page. Built once for the module,
 * the configuration does not change between renders.
 */
const CARDS = describeNumberCards<Quotation>(({ quotationId }) => formatPaymentId(quotationId));

/** The service only reads quotations. */
const WITHOUT_SERVICE: MenuItem[] = [
  { id: "bulkUpload", i18nLabel: "BulkUpload", iconName: "upload", disabled: true },
  { id: "undeletable", i18nLabel: "Delete", iconName: "delete", color: "danger", disabled: true },
];

/**
 * The given properties are spread last, so a t_tableId among them would replace the one here. The
 * browser test stores filters under a key that ends in this id, with version 1, so a change to
 * either must be made there too.
 */
const createQuotationStore = (initProps: CollectionStoreProps) =>
  createCollectionStore(
    { t_tableId: "tessaro-catalogues-quotations", ...initProps },
    { version: 1, storeName: "TessaroQuotationStore" },
  );

/** The quotations of the current branch. */
export const QuotationsPage = () => (
  <CollectionStoreProvider createStore={createQuotationStore}>
    <Quotations />
  </CollectionStoreProvider>
);

function Quotations() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const names = { one: t("quotation"), many: t("quotations") };
  const page = useCollectionPage({
    list: useQuotationsList(),
    columns: useQuotationColumns(),
    // Rows are told apart by the raw id, which the link to the details also uses, and not by the
    // formatted number.
    getItemKey: ({ quotationId }) => quotationId,
    fieldLabelKey: "Quotation",
    searchLabel: t("SearchFieldd", { field: names.many }),
  });
  return (
    <PageLayout
      href={ROUTES.QUOTATIONS}
      toasts={page.toasts}
      headerSlot={<PageHeader iconName="quotation" title={t("Quotations")} {...page.headerProps} />}
    >
      <CollectionPage
        page={page}
        iconName="quotation"
        names={names}
        cardConfig={CARDS}
        onItemPress={({ quotationId: id }) => void navigate(buildQuotationDetailsLink({ id }))}
        opensRows
        filteringProperties={QUOTATION_FILTERS}
        create={{
          label: t("CreateFieldd", { field: names.one }),
          // The empty handler goes together with isDisabled: enabling the button alone would give
          // one that does nothing.
          onPress: () => undefined,
          isDisabled: true,
        }}
        menuItems={[...page.exportItems, ...WITHOUT_SERVICE]}
      />
    </PageLayout>
  );
}
