/*
 * Lists the payments of the open customer in the open branch, through the table that
 * RecordsOfCustomer lays out. Creating leads to the checkout menu and viewing all to the payments
 * list, both with the customer's id and name in the link.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { buildPaymentsListLink } from "../../../core/addresses/quickViews.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { withQuery } from "../../../core/addresses/withQuery.ts";
import { usePaymentTableColumns } from "../../../payments/widgets/usePaymentTableColumns.ts";
import { useCustomerPayments } from "../../records/useCustomerPayments.ts";
import { useCustomerDetails } from "../details/useCustomerDetails.ts";
import { RecordsOfCustomer } from "./RecordsOfCustomer.tsx";

/** What the customer has paid. */
export function CustomerPaymentsTab() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { business, branch, customer } = useCustomerDetails();
  // The empty object leaves both undefined while there is no customer, where destructuring
  // undefined would throw.
  const { customerId, customerName } = customer ?? {};
  // What remains in reading has to include totalCount, error and refetch, which RecordsOfCustomer
  // requires and gets from nowhere else here.
  const { payments, ...reading } = useCustomerPayments({
    businessId: business?.businessId,
    branchId: branch?.branchId,
    customerId,
  });
  const columns = usePaymentTableColumns();
  return (
    <RecordsOfCustomer
      {...reading}
      tableId="tessaro-customer-details-payments"
      columns={columns}
      data={payments}
      getItemKey={({ paymentId }) => paymentId}
      field={t("payments")}
      createLabel={t("CreateNewFieldd", { field: t("Payment") })}
      onCreate={() => void navigate(withQuery(ROUTES.CHECKOUT_MENU, { customerId, customerName }))}
      onViewAll={() => void navigate(buildPaymentsListLink({ filterProps: { customerId, customerName } }))}
    />
  );
}
