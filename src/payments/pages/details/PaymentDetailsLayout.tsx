/*
 * Loads the payment named in the address, works out what the viewer may do with it, and hands both
 * to the child pages through the outlet context. Access to the page decides whether the query gets
 * an id, and the rights found for the answer decide whether the pages or a refusal are drawn. The
 * store and the edit flag live here, so the child pages share them.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Outlet, useParams } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { isForbidden } from "../../../core/services/takeAnswer.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { describeCustomerQuery } from "../../../customers/records/customerQuery.ts";
import { NoAccessPage } from "../../../shell/header/NoAccessPage.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { isLegacyRecord } from "../../records/breakdownLines.ts";
import { findPaymentRights } from "../../records/paymentRights.ts";
import { formatPaymentId } from "../../records/paymentTexts.ts";
import { usePaymentQuery } from "../../records/usePaymentQuery.ts";
import { usePaymentViewer } from "../../records/usePaymentViewer.ts";
import { buildPaymentBreadcrumbs } from "./buildPaymentBreadcrumbs.ts";
import { createPaymentDetailsStore } from "./createPaymentDetailsStore.ts";
import type { PaymentDetailsContext } from "./usePaymentDetails.ts";

/** Around the pages of one payment. What was begun for one must not go on with the next. */
export function PaymentDetailsLayout() {
  const { id = "" } = useParams();
  // The key makes React mount anew when the id changes, which gives a fresh store and ends an
  // edit.
  return <OnePayment key={id} paymentId={id} />;
}

function OnePayment({ paymentId }: { paymentId: string }) {
  // Passed as a function and not called here, so that redraws keep the store.
  const [store] = useState(createPaymentDetailsStore);
  const [isEditing, setIsEditing] = useState(false);
  const viewer = usePaymentViewer();
  const page = useCanUserAccessThisPage({ href: ROUTES.PAYMENTS_DETAILS });
  const { data, error, refetch } = usePaymentQuery(page.canView ? paymentId : undefined);
  const { canView, canEdit, canDelete } = findPaymentRights(viewer, data);
  // Null covers loading, failure, deletion and missing rights alike; the pages need isDeleted and
  // error to tell them apart.
  const payment = (canView && data) || null;
  // This stands above the early return because hooks must run in the same order on every render.
  // Without a payment the customer id is undefined.
  const customer = useQuery(describeCustomerQuery(useAppContext().business?.businessId, payment?.customerId));
  if (isForbidden(error) || (data && !canView)) return <ClosedPayment paymentId={paymentId} />;

  // Only null counts as deleted. Undefined data means that there is no answer yet, or that reading
  // failed.
  const context: PaymentDetailsContext = {
    store,
    payment,
    isDeleted: data === null,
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

/** The payment is there, and not for this member to see. */
function ClosedPayment({ paymentId }: { paymentId: string }) {
  const { t } = useTranslation();
  const breadcrumbs = { items: buildPaymentBreadcrumbs(t, paymentId) };
  return (
    <PageLayout
      href={ROUTES.PAYMENTS_DETAILS}
      headerSlot={<PageHeader title={formatPaymentId(paymentId)} breadcrumbs={breadcrumbs} />}
    >
      <NoAccessPage />
    </PageLayout>
  );
}
