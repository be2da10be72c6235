/*
 * Shows one quotation, chosen by the id in the address, as two cards that can be read but not
 * edited. The page checks the right to view before it gives the id to the query, and the state of
 * the answer then decides between cards, a not-found notice, a skeleton and a failure message.
 * Title and breadcrumbs come from the address rather than the record, so they are there before the
 * answer is. QuotationCards is drawn with a found quotation alone and therefore handles no loading
 * or not-found state.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { Quotation } from "../../../../contracts/records/Quotation.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildQuotationDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { MoreMenu } from "../../../design-system/popovers/MoreMenu.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { RecordNotFound } from "../../../shell/record/RecordNotFound.tsx";
import { formatPaymentId, translateName } from "../../records/paymentTexts.ts";
import { useBusinessCurrency } from "../../records/useBusinessCurrency.ts";
import { useQuotationQuery } from "../../records/useQuotationQuery.ts";

export function QuotationDetailsPage() {
  const { t } = useTranslation();
  // The fallback keeps id a string for the title, the breadcrumb and its link, which are built
  // whether or not a record is found.
  const { id = "" } = useParams();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.QUOTATIONS_DETAILS });
  // Without the right to view, the query gets undefined in place of the id. The data has three
  // states that must stay apart: a quotation is drawn as cards, null means that there is no such
  // record, and undefined without an error means that the answer is still awaited. With an error
  // and no data, the message and its retry stand alone; with an error and a quotation at hand,
  // both are shown.
  const { data: quotation, error, refetch } = useQuotationQuery(canView ? id : undefined);
  // The last crumb shows the formatted number, but its link takes the raw id, as the address does.
  const crumbs = [
    { label: t("Quotations"), href: ROUTES.QUOTATIONS },
    { label: formatPaymentId(id), href: buildQuotationDetailsLink({ id }) },
  ];
  // The service only reads quotations.
  const actions: MenuItem[] = [
    { id: "edit", label: t("EditFieldd", { field: t("Quotation") }), iconName: "edit", disabled: true },
    { id: "address", label: t("EditFieldd", { field: t("Address") }), iconName: "address", disabled: true },
    { id: "delete", label: t("DeleteQuotation"), iconName: "delete", color: "danger", disabled: true },
  ];
  // The menu waits for the record, so a quotation that was not found offers no actions, and a
  // small screen leaves the menu out.
  return (
    <PageLayout
      href={ROUTES.QUOTATIONS_DETAILS}
      headerSlot={
        <PageHeader
          title={formatPaymentId(id)}
          breadcrumbs={{ items: crumbs, isMobile: isSmallScreen }}
          actionsSlot={quotation && !isSmallScreen && <MoreMenu items={actions} />}
        />
      }
    >
      <ScrollableContainerWithGap>
        <ReadingFailure failure={error} onRetry={refetch} />
        {quotation && <QuotationCards quotation={quotation} />}
        {quotation === null && <RecordNotFound name={t("Quotation")} listHref={ROUTES.QUOTATIONS} />}
        {quotation === undefined && !error && <Skeleton skeletonMinHeight={200} />}
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}

function QuotationCards({ quotation }: { quotation: Quotation }) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  // The amount is written in the currency of the business; none is read from the quotation.
  const currency = useBusinessCurrency();
  // The default gives the link a text even when the name is absent: a customer id without a name
  // becomes a link that reads "-", and a name without an id stands as plain text.
  const { quotationId, customerId, customerName = "-", status, amount, createdAt } = quotation;
  // For the status, the dash replaces an empty translation as well as an absent one, because || is
  // used and not ??.
  return (
    <ColumnLayout columns={2} minColumnWidth={280}>
      <Card header={t("QuotationDetails")}>
        <LabelledValue label={t("quotationId")} showCopyButton>
          {formatPaymentId(quotationId)}
        </LabelledValue>
      </Card>
      <Card>
        <ColumnLayout columns={2}>
          <LabelledValue label={t("Customer")}>
            {customerId ? (
              <Link href={buildCustomerDetailsLink(customerId)}>{customerName}</Link>
            ) : (
              customerName
            )}
          </LabelledValue>
          <LabelledValue label={t("Status")}>{translateName(t, status) || "-"}</LabelledValue>
          <LabelledValue label={t("Amount")}>{formatMoney(amount, currency)}</LabelledValue>
          <LabelledValue label={t("CreatedAt")}>
            {formatTime({ timestamp: createdAt, format: DATE_FORMAT.FRIENDLY_DATE })}
          </LabelledValue>
        </ColumnLayout>
      </Card>
    </ColumnLayout>
  );
}
