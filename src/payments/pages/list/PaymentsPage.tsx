/*
 * Draws the payments list and whichever of its dialogs is open. The outer component only provides
 * the collection store, and the inner one reads it through its page hook, which yields the list,
 * the menu items and at most one open dialog. A menu item fills that dialog state, the kind in it
 * picks what to draw, and closing clears it. Removals go through one confirmation dialog that
 * stays mounted, while the others are loaded on demand and mounted only while open.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import type { CollectionStoreProps } from "../../../design-system/collection/store/CollectionState.ts";
import { createCollectionStore } from "../../../design-system/collection/store/createCollectionStore.ts";
import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { ConfirmPaymentRemovalDialog } from "../../widgets/ConfirmPaymentRemovalDialog.tsx";
import { PAYMENT_CARDS } from "./PaymentCard.tsx";
import { PAYMENT_FILTERS, usePaymentFilterOptions } from "./paymentFilters.ts";
import { usePaymentsPage } from "./usePaymentsPage.ts";

/**
 * The keys are the dialog kinds other than void and delete. The lookup by kind in Payments
 * type-checks only while each such kind has an entry here.
 */
const DIALOGS = {
  receipts: loadDialog(async () => (await import("./ExportReceiptsDialog.tsx")).ExportReceiptsDialog),
  buyer: loadDialog(
    async () => (await import("./EInvoiceCustomerDetailsForm.tsx")).EInvoiceCustomerDetailsForm,
  ),
  confirmation: loadDialog(
    async () => (await import("./EInvoiceConfirmationDialog.tsx")).EInvoiceConfirmationDialog,
  ),
};

/**
 * The provider's props are spread after the table id, so a t_tableId among them would win over
 * this one.
 */
const createPaymentStore = (initProps: CollectionStoreProps) =>
  createCollectionStore(
    { t_tableId: "tessaro-payments", ...initProps },
    { version: 1, storeName: "TessaroPaymentStore" },
  );

/** The payments of the current branch. */
export const PaymentsPage = () => (
  <CollectionStoreProvider createStore={createPaymentStore}>
    <Payments />
  </CollectionStoreProvider>
);

/**
 * Kept apart from PaymentsPage because usePaymentsPage looks up the collection store, which has to
 * be provided by a component above the caller.
 */
function Payments() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { page, menuItems, dialog, closeDialog } = usePaymentsPage();
  // The create action leads into the checkout, so the right to view that page decides how inviting
  // it is.
  const worksAtTill = useCanUserAccessThisPage({ href: ROUTES.CHECKOUT }).canView;
  // With no dialog open, kind is undefined and payments an empty list, so the removal dialog still
  // gets valid props.
  const { kind, payments = [] } = dialog ?? {};
  const isRemoval = kind === "void" || kind === "delete";
  // For "void" this stays undefined and the removal dialog gets the operation; for "receipts" the
  // operation is null and the receipts dialog is drawn. The two are never open together.
  const Dialog = kind && !isRemoval ? DIALOGS[kind] : undefined;
  return (
    <PageLayout
      href={ROUTES.PAYMENTS}
      toasts={page.toasts}
      headerSlot={<PageHeader iconName="payments" title={t("Payments")} {...page.headerProps} />}
    >
      <CollectionPage
        page={page}
        iconName="payments"
        names={{ one: t("payment"), many: t("payments") }}
        cardConfig={PAYMENT_CARDS}
        onItemPress={({ paymentId: id }) => void navigate(buildPaymentDetailsLink({ id }))}
        opensRows
        filteringProperties={PAYMENT_FILTERS}
        filteringOptions={usePaymentFilterOptions()}
        menuItems={menuItems}
        emptyTitle={t("NoFieldFoundd", { field: t("payments") })}
        create={{
          label: t("CreateNewFieldd", { field: t("payment") }),
          onPress: () => void navigate(ROUTES.CHECKOUT_MENU),
          isForEmptyListOnly: true,
          isInviting: worksAtTill,
        }}
      />
      <ConfirmPaymentRemovalDialog
        operation={isRemoval ? kind : null}
        payments={payments}
        onClose={closeDialog}
        describeSuccess={(operation) => ({
          title: t(operation === "void" ? "FieldUpdated" : "FieldDeleted", { field: t("Payment") }),
        })}
      />
      {Dialog && <Dialog payments={payments} onClose={closeDialog} />}
    </PageLayout>
  );
}
