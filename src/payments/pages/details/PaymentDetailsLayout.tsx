import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { Outlet, useParams } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { describeCustomerQuery } from "../../../customers/records/customerQuery.ts";
import { isLegacyRecord } from "../../records/breakdownLines.ts";
import { findPaymentRights } from "../../records/paymentRights.ts";
import { usePaymentQuery } from "../../records/usePaymentQuery.ts";
import { usePaymentViewer } from "../../records/usePaymentViewer.ts";
import { createPaymentDetailsStore } from "./createPaymentDetailsStore.ts";
import type { PaymentDetailsContext } from "./usePaymentDetails.ts";

/** Around the pages of one payment. What was begun for one must not go on with the next. */
export function PaymentDetailsLayout() {
  const { id } = useParams();
  return <OnePayment key={id} paymentId={id} />;
}

function OnePayment({ paymentId }: { paymentId: string | undefined }) {
  const [store] = useState(createPaymentDetailsStore);
  const [isEditing, setIsEditing] = useState(false);
  const viewer = usePaymentViewer();
  const page = useCanUserAccessThisPage({ href: ROUTES.PAYMENTS_DETAILS });
  const { data, error, refetch } = usePaymentQuery(page.canView ? paymentId : undefined);
  const { canView, canEdit, canDelete } = findPaymentRights(viewer, data);
  const payment = (canView && data) || null;
  const customer = useQuery(describeCustomerQuery(useAppContext().business?.businessId, payment?.customerId));

  const context: PaymentDetailsContext = {
    store,
    payment,
    isDeleted: data !== undefined && payment === null,
    error,
    refetch,
    customer,
    isLegacyPayment: payment !== null && isLegacyRecord(payment),
    canEdit,
    canDelete,
    isEditing,
    setIsEditing,
  };
  return <Outlet context={context} />;
}
