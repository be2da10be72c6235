/*
 * Puts together the page that lists the customers, with its filters, creation, deletion, import of
 * contacts and merging. CustomersPage provides the table store, and Customers does the work below
 * it. The state of the list comes from useCustomersPage, and its selected items feed both the
 * deletion and the merge dialog.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { TAG_PURPOSE } from "../../../../contracts/customers.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { useTag } from "../../records/useTag.ts";
import { getCustomerCardConfig, getCustomerListConfig } from "../../widgets/columns/customerForms.tsx";
import { DeviceContactsImportDialog } from "../../widgets/contacts/DeviceContactsImportDialog.tsx";
import { CombineCustomersModal } from "./CombineCustomersModal.tsx";
import { CUSTOMER_FILTERS } from "./CUSTOMER_FILTERS.ts";
import { createCustomersTableStore } from "./createCustomersTableStore.ts";
import { useCustomersDeletion } from "./useCustomersDeletion.tsx";
import { useCustomersPage } from "./useCustomersPage.ts";

/**
 * Both configurations are built once when the module loads, so they keep their identity from one
 * render to the next.
 */
const CARDS = getCustomerCardConfig();
const LIST = getCustomerListConfig();

/** All customers of the business. */
export const CustomersPage = () => (
  <CollectionStoreProvider createStore={createCustomersTableStore}>
    <Customers />
  </CollectionStoreProvider>
);

/**
 * Separate from CustomersPage because a hook finds only those providers that stand above the
 * component calling it.
 */
function Customers() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { page, canEdit, canDelete, menuItems, combine, contactsImport } = useCustomersPage();
  // Each option is given the property key "tags" below, which is the key of the tags entry in
  // CUSTOMER_FILTERS.
  const { tagOptions } = useTag(TAG_PURPOSE.CUSTOMERS);
  // Called even for members who may not delete, since hooks have to run in the same order on each
  // render. Further down, canDelete decides whether the result is handed on, as canEdit does for
  // create.
  const deletion = useCustomersDeletion(page.selectedItems);
  const create = {
    label: t("CreateFieldd", { field: t("Customer") }),
    // Navigation may return a promise; void says that nobody waits for it.
    onPress: () => void navigate(ROUTES.CUSTOMER_CREATE),
  };
  return (
    <PageLayout
      href={ROUTES.CUSTOMERS}
      toasts={page.toasts}
      headerSlot={<PageHeader iconName="customers" title={t("Customers")} {...page.headerProps} />}
    >
      <CollectionPage
        page={page}
        iconName="customers"
        names={{ one: t("customer"), many: t("customers") }}
        cardConfig={CARDS}
        listConfig={LIST}
        onItemPress={({ customerId }) => void navigate(buildCustomerDetailsLink(customerId))}
        filteringProperties={CUSTOMER_FILTERS}
        filteringOptions={tagOptions.map((tag) => ({ ...tag, propertyKey: "tags" }))}
        create={canEdit ? create : undefined}
        deletion={canDelete ? deletion : undefined}
        menuItems={menuItems}
      />
      <DeviceContactsImportDialog {...contactsImport} />
      <CombineCustomersModal selectedCustomers={page.selectedItems} combine={combine} />
    </PageLayout>
  );
}
