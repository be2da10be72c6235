import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { TAG_PURPOSE } from "../../../../contracts/customers.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildDataMigrationUploadLink } from "../../../core/addresses/recordLinks.ts";
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import { DEFAULT_CURRENCY } from "../../../core/money/currencies.ts";
import { isOrgAdmin, useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import { useCollectionState } from "../../../design-system/collection/store/TableStoreContext.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { OutcomeUnknown } from "../../records/lostAnswers.ts";
import { useCustomerAttributeConfig } from "../../records/useCustomerAttributeConfig.ts";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import { useTag } from "../../records/useTag.ts";
import { getCustomerColumns } from "../../widgets/columns/getCustomerColumns.tsx";
import { useCombineCustomers } from "./useCombineCustomers.ts";
import { useCustomersTableQuery } from "./useCustomersTableQuery.ts";
import { useDeletedCustomerLink } from "./useDeletedCustomerLink.ts";

const MOST_TO_COMBINE = 10;

/** Everything that the customers list shows and does. */
export function useCustomersPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { canEdit, canDelete } = useCanUserAccessThisPage({ href: ROUTES.CUSTOMERS });
  const mayExport = useAppStore(isOrgAdmin);
  const [isDeleting, setDeleting] = useState(false);
  const [isImporting, setImporting] = useState(false);
  const combine = useCombineCustomers();

  const list = useCustomersTableQuery({
    filterQuery: useCollectionState((state) => state.ec_filterQuery),
    filterText: useCollectionState((state) => state.ec_filterText),
  });
  const page = useCollectionPage({
    list,
    columns: useCustomerColumns(),
    getItemKey: ({ customerId }: Customer) => customerId,
    fieldLabelKey: "Customer",
    searchLabel: t("SearchCustomers"),
    describeFailure: (failure) => (failure instanceof OutcomeUnknown ? t("DeletionUnknown") : undefined),
  });
  useDeletedCustomerLink(page.onNotificationsAdd);

  const { isNoItemSelected, selectedItemsCount } = page;
  const moreActions: MenuItem[] = [
    {
      id: "downloadSelected",
      i18nLabel: "DownloadSelected",
      iconName: "download",
      hidden: !mayExport,
      disabled: isNoItemSelected,
      onClick: () => void page.onExportSelectedItems(),
    },
    {
      id: "downloadAll",
      i18nLabel: "DownloadAll",
      iconName: "bulkDownload",
      hidden: !mayExport,
      onClick: () => void page.onExportAllItems(),
    },
    {
      id: "bulkUpload",
      i18nLabel: "BulkUpload",
      iconName: "upload",
      hidden: !canEdit,
      onClick: () => void navigate(buildDataMigrationUploadLink("generic", "customers")),
    },
    {
      id: "importFromContacts",
      i18nLabel: "ImportFromContacts",
      iconName: "contact",
      hidden: !canEdit || !isNativeRuntime(),
      onClick: () => setImporting(true),
    },
    {
      id: "combineRecords",
      i18nLabel: "CombineRecords",
      iconName: "link",
      hidden: !canEdit,
      disabled: selectedItemsCount < 2 || selectedItemsCount > MOST_TO_COMBINE,
      onClick: () => combine.setIsCombineModalOpen(true),
    },
    {
      id: "delete",
      i18nLabel: "Delete",
      iconName: "delete",
      color: "danger",
      hidden: !canDelete,
      disabled: isNoItemSelected,
      onClick: () => setDeleting(true),
    },
  ];

  return {
    page,
    canEdit,
    filteringOptions: useTag(TAG_PURPOSE.CUSTOMERS).tagOptions.map((tag) => ({
      ...tag,
      propertyKey: "tags",
    })),
    moreActions,
    combine,
    contactsImport: { isOpen: isImporting, setOpen: setImporting },
    deletion: { page, isOpen: isDeleting, setOpen: setDeleting },
  };
}

function useCustomerColumns() {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { business } = useAppContext();
  const { attributes } = useCustomerAttributeConfig(business?.businessId);
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  const currency = business?.currency ?? DEFAULT_CURRENCY;
  return useMemo(
    () => getCustomerColumns({ currency, formatTime, t, customerAttributes: attributes, shouldHideContacts }),
    [currency, formatTime, t, attributes, shouldHideContacts],
  );
}
