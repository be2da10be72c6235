import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { getCustomerCardConfig, getCustomerListConfig } from "../../widgets/columns/customerForms.tsx";
import { DeviceContactsImportDialog } from "../../widgets/contacts/DeviceContactsImportDialog.tsx";
import { CombineCustomersModal } from "./CombineCustomersModal.tsx";
import { CUSTOMER_FILTERS } from "./CUSTOMER_FILTERS.ts";
import { createCustomersTableStore } from "./createCustomersTableStore.ts";
import { DeleteCustomersModal } from "./DeleteCustomersModal.tsx";
import { useCustomersPage } from "./useCustomersPage.ts";

const CARDS = getCustomerCardConfig();
const LIST = getCustomerListConfig();

/** All customers of the business. */
export const CustomersPage = () => (
  <CollectionStoreProvider createStore={createCustomersTableStore}>
    <Customers />
  </CollectionStoreProvider>
);

function Customers() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { page, canEdit, ...customers } = useCustomersPage();
  return (
    <PageLayout
      href={ROUTES.CUSTOMERS}
      toasts={page.toasts}
      headerSlot={<PageHeader iconName="customers" title={t("Customers")} {...page.headerProps} />}
    >
      <CollectionPage
        page={page}
        names={{ one: t("customer"), many: t("customers") }}
        cardConfig={CARDS}
        listConfig={LIST}
        onItemPress={({ customerId }) => void navigate(buildCustomerDetailsLink(customerId))}
        filteringProperties={CUSTOMER_FILTERS}
        filteringOptions={customers.filteringOptions}
        menuItems={customers.moreActions}
        create={
          canEdit
            ? {
                label: t("CreateFieldd", { field: t("Customer") }),
                onPress: () => void navigate(ROUTES.CUSTOMER_CREATE),
              }
            : undefined
        }
      />
      <DeleteCustomersModal {...customers.deletion} />
      <DeviceContactsImportDialog {...customers.contactsImport} />
      <CombineCustomersModal selectedCustomers={page.selectedItems} combine={customers.combine} />
    </PageLayout>
  );
}
