/*
 * Shows a card with the first customers and opens a search for the rest. AllCustomersSection owns
 * the search's open state and the way to the creation page, and passes both down as callbacks.
 * FirstCustomers reads its own data and draws one of four things: a failure with a retry, a
 * skeleton, an empty state or the rows. Choosing a customer in the search and pressing a row both
 * lead to that customer's details.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { LinkButton } from "../../../design-system/buttons/LinkButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { WebOrRouterLink } from "../../../design-system/links/WebOrRouterLink.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ButtonsGroup } from "../../../design-system/overlays/ButtonsGroup.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { callListCustomers } from "../../records/customerCalls.ts";
import { CustomerListRow } from "../../widgets/columns/CustomerListRow.tsx";
import { SelectCustomerModal } from "../../widgets/pick/SelectCustomerModal.tsx";
import { OverviewCard } from "./OverviewCard.tsx";
import styles from "./overview.module.css";

/**
 * Both the size of the page that is read and the threshold for the link to the whole list, so the
 * two cannot drift apart.
 */
const OVERVIEW_CUSTOMERS_COUNT = 10;

/** The first customers, and the search for all others. */
export function AllCustomersSection() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const [isSearching, setSearching] = useState(false);
  // Shared by the header, the empty state and the search dialog. `void` marks the navigation's
  // result as deliberately not awaited.
  const openCreate = () => void navigate(ROUTES.CUSTOMER_CREATE);
  return (
    <OverviewCard
      header={t("All")}
      headerAction={<HeaderActions onSearch={() => setSearching(true)} onCreate={openCreate} />}
    >
      <FirstCustomers onCreate={openCreate} />
      <SelectCustomerModal
        isOpen={isSearching}
        setOpen={setSearching}
        onCustomerSelected={({ customerId }) => void navigate(buildCustomerDetailsLink(customerId))}
        onCustomerCreateClicked={() => {
          // The dialog's state is kept by this component, so it is closed here before the creation
          // page is opened.
          setSearching(false);
          openCreate();
        }}
      />
    </OverviewCard>
  );
}

/**
 * FirstCustomers picks onCreate from here, so a change to its signature reaches both components.
 */
interface HeaderActionsProps {
  onSearch: () => void;
  onCreate: () => void;
}

function HeaderActions({ onSearch, onCreate }: HeaderActionsProps) {
  const { t } = useTranslation();
  const { isLargeScreen } = useTessaroScreenBreakpoint();
  // Only large screens have room for both buttons. On the others the header keeps the search
  // alone, and creating is still offered by the page's quick actions.
  if (!isLargeScreen) return <LinkButton onPress={onSearch}>{t("Search")}</LinkButton>;
  return (
    <ButtonsGroup>
      <Button iconName="add" onPress={onCreate}>
        {t("Create")}
      </Button>
      <SolidButton iconName="search" onPress={onSearch}>
        {t("Search")}
      </SolidButton>
    </ButtonsGroup>
  );
}

function FirstCustomers({ onCreate }: Pick<HeaderActionsProps, "onCreate">) {
  const { t } = useTranslation();
  // An empty id keeps the query below disabled, so no customers are asked for without a business.
  const businessId = useAppContext().business?.businessId ?? "";
  // The fixed word "overview-list" takes the place that the list page gives to its filters' cache
  // key. That keeps these ten customers apart from the list's pages, while both keys are built by
  // the same function.
  const { data, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey: QUERY_KEYS.customers.table(businessId, "overview-list"),
    queryFn: () => callListCustomers({ businessId, pagination: { pageSize: OVERVIEW_CUSTOMERS_COUNT } }),
    enabled: businessId !== "",
  });
  // A failure is shown only if there is nothing else to show. When a later read fails, customers
  // that were read before stay on screen.
  if (!data && error) {
    const retry = (
      <Button $size="small" onPress={() => void refetch()}>
        {t("TryAgain")}
      </Button>
    );
    return <FailureBanner failure={error} actions={retry} />;
  }
  // Also reached while the query is disabled, as there is then neither data nor an error.
  if (!data) return <Skeleton skeletonMinHeight={200} />;
  // Has to follow the check for missing data: an empty result is an answer, and only then is it
  // right to say that there are no customers.
  if (data.result.length === 0) {
    return (
      <EmptyState
        title={t("NoFieldYett", { field: t("customers") })}
        actions={
          <SolidButton iconName="add" onPress={onCreate}>
            {t("CreateNewCustomer")}
          </SolidButton>
        }
      />
    );
  }
  // The link appears only if the total exceeds the rows asked for: with 10 customers there is
  // none, with 11 it ends in "(11)".
  return (
    <>
      {data.result.map((customer) => (
        <WebOrRouterLink
          key={customer.customerId}
          href={buildCustomerDetailsLink(customer.customerId)}
          className={styles.row}
        >
          <CustomerListRow customer={customer} noContact="-" />
        </WebOrRouterLink>
      ))}
      {data.totalCount > OVERVIEW_CUSTOMERS_COUNT && (
        <Link href={ROUTES.CUSTOMERS_LIST} className={styles.more}>
          {t("ViewAll")} ({data.totalCount})
        </Link>
      )}
    </>
  );
}
