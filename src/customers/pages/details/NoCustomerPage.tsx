/*
 * Stands in for a profile when there is no customer to show, in one of two ways. With a failure it
 * says what went wrong and offers another try; without one it says that the customer does not
 * exist and offers the list instead.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { ScrollableContainer } from "../../../design-system/display/pageBodies/ScrollableContainer.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";

interface NoCustomerPageProps {
  /** Why the customer could not be read. Without one there is no such customer. */
  failure: Error | null;
  /**
   * Used only along with a failure, as reading again would not bring back a customer who does not
   * exist.
   */
  onRetry: () => void;
}

export function NoCustomerPage({ failure, onRetry }: NoCustomerPageProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Shared by the back arrow and the button, so both lead to the list of customers, wherever the
  // person came from.
  const openList = () => void navigate(ROUTES.CUSTOMERS_LIST);
  // The page keeps the address of the profile and its breadcrumbs, with "-" in place of the name
  // that nobody could read.
  return (
    <PageLayout
      href={ROUTES.CUSTOMER_DETAILS}
      headerSlot={
        <PageHeader
          title={t("Customer")}
          breadcrumbs={{
            items: [
              { label: t("Customers"), href: ROUTES.CUSTOMERS },
              { label: "-", href: "#" },
            ],
          }}
          onNavigateBack={openList}
        />
      }
    >
      {failure ? (
        <ScrollableContainer>
          <ReadingFailure failure={failure} onRetry={onRetry} />
        </ScrollableContainer>
      ) : (
        <EmptyState
          variant="full-page"
          title={t("CustomerNotFound")}
          actions={<Button onPress={openList}>{t("ViewAllCustomers")}</Button>}
        >
          {t("CustomerNotFoundDesc")}
        </EmptyState>
      )}
    </PageLayout>
  );
}
