/*
 * Lays out the overview page: a header, a quick action for creating a customer and three sections
 * in a scrolling container. The sections take no props, as each fetches its own data and keeps its
 * own state. What they share is the style sheet and OverviewCard.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { AllCustomersSection } from "./AllCustomersSection.tsx";
import { CustomerQuickActions } from "./CustomerQuickActions.tsx";
import styles from "./overview.module.css";
import { RecentCustomersSection } from "./RecentCustomersSection.tsx";

/** Where the customers area begins: who was here last, everybody else, and what can be done. */
export function CustomersOverviewPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // `as const` keeps "add" a literal, so that it can be checked against the known icon names. The
  // id has to stay unique among the page's quick actions.
  const create = {
    id: "create-customer",
    iconName: "add",
    label: t("CreateFieldd", { field: t("Customer") }),
    onClick: () => void navigate(ROUTES.CUSTOMER_CREATE),
  } as const;
  // The order of the sections is the order of reading. The recent customers render nothing while
  // there are none, and the first customers then move to the top.
  return (
    <PageLayout
      href={ROUTES.CUSTOMERS}
      pageQuickActions={[create]}
      headerSlot={
        <PageHeader
          iconName="customers"
          title={t("Customers")}
          breadcrumbs={{ items: [{ label: t("Overview"), href: ROUTES.CUSTOMERS }] }}
        />
      }
    >
      <ScrollableContainerWithGap $isMobile={isSmallScreen} className={styles.page}>
        <RecentCustomersSection />
        <AllCustomersSection />
        <CustomerQuickActions />
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}
