/*
 * Shows the receipt of the payment whose id is in the address. The payment is read first, its
 * customer's id then leads to the customer, and both go into `useReceiptProps`, whose result feeds
 * the viewer and the header's actions alike. The chosen size and the choice of membership data are
 * held here because the header and the body share them.
 */
import { useQuery } from "@tanstack/react-query";
import type { TFunction } from "i18next";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate, useParams } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { buildPaymentDetailsLink } from "../../core/addresses/recordLinks.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../core/permissions/useAccess.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { describeCustomerQuery } from "../../customers/records/customerQuery.ts";
import { EmptyState } from "../../design-system/display/EmptyState.tsx";
import { ScrollableContainerWithGap } from "../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { Skeleton } from "../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../design-system/toasts/ReadingFailure.tsx";
import { formatPaymentId } from "../../payments/records/paymentTexts.ts";
import { usePaymentQuery } from "../../payments/records/usePaymentQuery.ts";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { usePreferredReceiptSize } from "../records/usePreferredReceiptSize.ts";
import { useReceiptProps } from "../records/useReceiptProps.ts";
import { ReceiptViewer } from "../widgets/ReceiptViewer.tsx";
import { ViewReceiptActions } from "./ViewReceiptActions.tsx";

export function ViewReceiptPage() {
  const { t } = useTranslation();
  const { id = "" } = useParams();
  const navigate = useNavigate();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // The right to the payments page decides here too.
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.PAYMENTS });
  // Without that right no id is passed on, and the header's actions are left out.
  const { data: payment, error, refetch } = usePaymentQuery(canView ? id : undefined);
  // Depends on the payment: the customer's id is undefined until that has been read.
  const customer = useQuery(describeCustomerQuery(useAppContext().business?.businessId, payment?.customerId));
  // False to begin with; the header's actions switch it through `onShowLatest`.
  const [latestMembershipData, setLatestMembershipData] = useState(false);
  const { receiptSize, setReceiptSize } = usePreferredReceiptSize();
  const receipt = useReceiptProps({ payment, customer: customer.data, latestMembershipData });
  // A membership snapshot stored with the payment makes do without the customer, unless the latest
  // data is asked for. A failure to read the customer is therefore shown only when the receipt
  // depends on it.
  const needsCustomer = latestMembershipData || !payment?.customerMembershipSnapshot;
  // `navigate` may return a promise; `void` drops it, as nothing here waits for it.
  const goBack = () => void navigate(buildPaymentDetailsLink({ id }));

  // The body tells null from undefined: null means there is no such payment and shows the empty
  // state, while undefined means it has not been read, which shows the skeleton, or only the
  // failure once there is an error.
  return (
    <PageLayout
      href={ROUTES.PAYMENTS}
      headerSlot={
        <PageHeader
          title={t("ViewReceipt")}
          breadcrumbs={buildViewReceiptBreadcrumbs(t, id, isSmallScreen)}
          onNavigateBack={isSmallScreen ? goBack : undefined}
          actionsSlot={
            canView && (
              <ViewReceiptActions
                receipt={receipt}
                size={receiptSize}
                onBack={goBack}
                onShowLatest={setLatestMembershipData}
              />
            )
          }
        />
      }
    >
      <ScrollableContainerWithGap>
        <ReadingFailure failure={error} onRetry={refetch} />
        <ReadingFailure failure={needsCustomer ? customer.error : null} onRetry={customer.refetch} />
        {payment && <ReceiptViewer receipt={receipt} size={receiptSize} setSize={setReceiptSize} />}
        {payment === null && (
          <EmptyState variant="full-page" title={t("ReceiptNotFound")}>
            {t("ReceiptNotFoundDesc")}
          </EmptyState>
        )}
        {payment === undefined && !error && <Skeleton skeletonMinHeight={480} />}
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}

/**
 * The last item has no `href`, being the page the person is on.
 */
const buildViewReceiptBreadcrumbs = (t: TFunction, id: string, isMobile: boolean) => ({
  isMobile,
  items: [
    { label: t("Payments"), href: ROUTES.PAYMENTS },
    { label: formatPaymentId(id), href: buildPaymentDetailsLink({ id }) },
    { label: t("ViewReceipt") },
  ],
});
