/*
 * Puts the profile together from its header, summary cards, tabs and dialogs. Most of these parts
 * are given no props, as they take the customer from the context that CustomerDetailsLayout
 * provides. The page itself reads only what it needs for the title, the breadcrumbs and a failed
 * reading.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useReferrer } from "../../../core/addresses/referrer.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { buildCustomerBreadcrumbs } from "../../records/customerBreadcrumbs.ts";
import { CustomerDetailsTabs } from "./CustomerDetailsTabs.tsx";
import { CustomerSummaryCards } from "./cards/CustomerSummaryCards.tsx";
import { CustomerDialogs } from "./dialogs/CustomerDialogs.tsx";
import { CustomerDetailsHeader } from "./header/CustomerDetailsHeader.tsx";
import { CustomerMenu } from "./header/CustomerMenu.tsx";
import { useCustomerDetails } from "./useCustomerDetails.ts";

/** A customer's profile: who they are, what they have left, and what happened so far. */
export function CustomerDetailsPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const referrer = useReferrer();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { customer, error, refetch } = useCustomerDetails();
  // Until the customer is read, the empty object leaves all three undefined, and the title falls
  // back to the general word for a customer.
  const { customerId: id, reference, customerName: name } = customer ?? {};
  // The dialogs are drawn only with a customer, so they need not deal with null. A failure shown
  // here concerns a later reading, since the layout shows another page when the first one fails.
  return (
    <PageLayout
      href={ROUTES.CUSTOMER_DETAILS}
      headerSlot={
        <PageHeader
          title={name || t("Customer")}
          breadcrumbs={{ items: buildCustomerBreadcrumbs({ t, id, reference, name }) }}
          {...(isSmallScreen && {
            // Only a small screen gets the way back and the menu in its page header; elsewhere the
            // spread of false adds nothing. Back leads to the page the person came from, or to the
            // customers if none is known.
            onNavigateBack: () => void navigate(referrer?.href ?? ROUTES.CUSTOMERS),
            actionsSlot: <CustomerMenu />,
          })}
        />
      }
    >
      <ScrollableContainerWithGap $isMobile={isSmallScreen}>
        <ReadingFailure failure={error} onRetry={refetch} />
        <CustomerDetailsHeader />
        <CustomerSummaryCards />
        <CustomerDetailsTabs />
      </ScrollableContainerWithGap>
      {customer && <CustomerDialogs customer={customer} />}
    </PageLayout>
  );
}
