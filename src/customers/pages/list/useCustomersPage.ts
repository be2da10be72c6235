/*
 * Puts together the state and actions of the customers list for a view to draw. useCollectionPage
 * receives the query and the columns and gives back the page, whose selection and export items
 * then shape the menu here. Two dialogs, for combining and for importing contacts, are opened by
 * menu items, and their state is returned so that the view can draw them.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildDataMigrationUploadLink } from "../../../core/addresses/recordLinks.ts";
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import { isOrgAdmin, useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { OutcomeUnknown } from "../../../core/services/lostAnswers.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { useCombineCustomers } from "./useCombineCustomers.ts";
import { useCustomerColumns } from "./useCustomerColumns.ts";
import { useCustomersTableQuery } from "./useCustomersTableQuery.ts";
import { useDeletedCustomerLink } from "./useDeletedCustomerLink.ts";

/**
 * Inclusive: ten selected customers can still be combined, eleven cannot.
 */
const MOST_TO_COMBINE = 10;

/** What the customers list shows, and what it does beside what every list does. */
export function useCustomersPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { canEdit, canDelete } = useCanUserAccessThisPage({ href: ROUTES.CUSTOMERS });
  // Exporting hangs on being an organisation's admin, not on the right to edit that governs the
  // other menu items.
  const mayExport = useAppStore(isOrgAdmin);
  const [isImporting, setImporting] = useState(false);
  const combine = useCombineCustomers();
  const page = useCollectionPage({
    list: useCustomersTableQuery(),
    columns: useCustomerColumns(),
    getItemKey: ({ customerId }: Customer) => customerId,
    fieldLabelKey: "Customer",
    searchLabel: t("SearchCustomers"),
    // A lost answer leaves open whether the customers are gone, so it gets words of its own; for
    // other failures undefined is returned and no text is given from here.
    describeFailure: (failure) => (failure instanceof OutcomeUnknown ? t("DeletionUnknown") : undefined),
  });
  // Needs the page's own way of adding notifications, so it has to come after useCollectionPage.
  useDeletedCustomerLink(page.onNotificationsAdd);

  // Items a person may not use are hidden, whereas combining is merely disabled while the
  // selection does not fit: 1 is too few, 2 to 10 will do, 11 is too many.
  const menuItems: MenuItem[] = [
    ...(mayExport ? page.exportItems : []),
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
      disabled: page.selectedItemsCount < 2 || page.selectedItemsCount > MOST_TO_COMBINE,
      onClick: () => combine.setIsCombineModalOpen(true),
    },
  ];
  return {
    page,
    canEdit,
    canDelete,
    menuItems,
    combine,
    contactsImport: { isOpen: isImporting, setOpen: setImporting },
  };
}
