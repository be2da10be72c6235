import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate, useParams } from "react-router";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { buildPaymentDetailsLink } from "../../../../core/addresses/recordLinks.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../../../core/permissions/useAccess.ts";
import { useShouldHideCustomerContacts } from "../../../../customers/records/useShouldHideCustomerContacts.ts";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { ScrollableContainerWithGap } from "../../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../../design-system/toasts/ReadingFailure.tsx";
import { usePreferredReceiptSize } from "../../../../receipts/records/usePreferredReceiptSize.ts";
import { useReceiptProps } from "../../../../receipts/records/useReceiptProps.ts";
import { ReceiptViewer } from "../../../../receipts/widgets/ReceiptViewer.tsx";
import { PageHeader } from "../../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../../shell/header/PageLayout.tsx";
import { buildPaymentBreadcrumbs } from "../buildPaymentBreadcrumbs.ts";
import { usePaymentDetails } from "../usePaymentDetails.ts";
import { ViewReceiptActions } from "./ViewReceiptActions.tsx";

export function ViewReceiptPage() {
  const { t } = useTranslation();
  const { id = "" } = useParams();
  const navigate = useNavigate();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.PAYMENTS });
  const { payment, isDeleted, error, refetch, customer } = usePaymentDetails();
  const [latestMembershipData, setLatestMembershipData] = useState(false);
  const { receiptSize, setReceiptSize } = usePreferredReceiptSize();
  const receipt = useReceiptProps({
    payment,
    customer: customer.data,
    // Coming back to the window reads it again, which holds nobody up.
    isReadingCustomer: customer.isFetching && !customer.isFetchedAfterMount,
    latestMembershipData,
  });
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  const needsCustomer = latestMembershipData || !payment?.customerMembershipSnapshot;
  const goBack = () => void navigate(buildPaymentDetailsLink({ id }));

  return (
    <PageLayout
      href={ROUTES.PAYMENTS}
      headerSlot={
        <PageHeader
          title={t("ViewReceipt")}
          breadcrumbs={{
            isMobile: isSmallScreen,
            items: [...buildPaymentBreadcrumbs(t, id), { label: t("ViewReceipt") }],
          }}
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
        {payment && (
          <ReceiptViewer
            receipt={receipt}
            size={receiptSize}
            setSize={setReceiptSize}
            hidesContacts={shouldHideContacts}
          />
        )}
        {isDeleted && (
          <EmptyState variant="full-page" title={t("ReceiptNotFound")}>
            {t("ReceiptNotFoundDesc")}
          </EmptyState>
        )}
        {!payment && !isDeleted && !error && <Skeleton skeletonMinHeight={480} />}
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}
