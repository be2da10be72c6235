/*
 * Draws the landing page of the payments area from one read of this month's payments. The page
 * component asks for the month and hands the same array and loading flag to a card with four sums
 * and to a table with the latest rows. The sums are worked out in the browser from that array, so
 * neither card asks for the month itself. The sums also need the right to see branch figures,
 * while the table does not. When the read fails with nothing at hand, both cards give way to the
 * failure message.
 */
import clsx from "clsx";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { usePaymentsThisMonth } from "../../../checkout/records/usePaymentsThisMonth.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { seesBranchFigures } from "../../../core/permissions/useAccess.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { useMinuteClock } from "../../../core/time/useMinuteClock.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { EmbeddedTable } from "../../../design-system/collection/simple/EmbeddedTable.tsx";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { extractReportData } from "../../records/extractReportData.ts";
import { findListRights } from "../../records/paymentRights.ts";
import { useBusinessCurrency } from "../../records/useBusinessCurrency.ts";
import { usePaymentViewer } from "../../records/usePaymentViewer.ts";
import { usePaymentTableColumns } from "../../widgets/usePaymentTableColumns.ts";
import styles from "./PaymentsOverviewPage.module.css";

/**
 * Limits the rows of the table, not the sums, which still run over the whole array. The array is
 * handed on unsorted by this page.
 */
const RECENT_COUNT = 15;

/** Where the transactions area begins: today's and this month's figures, and the latest payments. */
export function PaymentsOverviewPage() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const seesFigures = useAppStore(seesBranchFigures);
  const month = usePaymentsThisMonth({ isReadAnew: true });
  // During the first load there is no error, so the cards are drawn in their loading state. An
  // error with 0 payments hides both cards; an error with 3 payments at hand keeps them below the
  // message.
  const { paymentsThisMonth: payments, isLoading, error } = month;
  // Zeros and an empty table would pass for a month without sales.
  const isKnown = error === null || payments.length > 0;
  return (
    <PageLayout
      href={ROUTES.PAYMENTS}
      headerSlot={
        <PageHeader
          title={t("TransactionsOverview")}
          description={t("TransactionsOverviewDesc")}
          breadcrumbs={{ items: [{ label: t("Overview"), href: ROUTES.PAYMENTS_OVERVIEW }] }}
        />
      }
    >
      <ScrollableContainerWithGap $isMobile={isSmallScreen} className={styles.page}>
        <ReadingFailure failure={error} onRetry={month.refetchRecentlyUpdatedBookingStatus} />
        {isKnown && seesFigures && <FiguresCard payments={payments} isLoading={isLoading} />}
        {isKnown && <RecentPaymentsCard payments={payments} isLoading={isLoading} />}
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}

/**
 * Both cards get the whole array, not yet cut to a day or to a number of rows. It can be empty,
 * and then the sums run over nothing.
 */
interface MonthProps {
  payments: Payment[];
  isLoading: boolean;
}

function FiguresCard({ payments, isLoading }: MonthProps) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { startOfDay, endOfDay, startOfMonth, endOfMonth } = useTimeZone();
  // The clock moves the windows. A tick within the same day gives the same bounds, so the
  // remembered sums stay; once midnight passes, the bounds change and today's sums are worked out
  // for the new day.
  const now = useMinuteClock();
  // The rights decide here just whether the note about own figures is shown. They do not filter:
  // the sums take whatever payments the page was given.
  const { seesAll } = findListRights(usePaymentViewer());
  const today = useFigures(payments, startOfDay(now), endOfDay(now));
  // The month is narrowed by its bounds too, so a payment in the array from outside the current
  // month adds nothing to these sums.
  const month = useFigures(payments, startOfMonth(now), endOfMonth(now));
  const figures = [
    { label: t("NetSalesToday"), amount: today.grossSales },
    { label: t("TotalCollectionToday"), amount: today.totalCollection },
    { label: t("NetSalesThisMonth"), amount: month.grossSales },
    { label: t("TotalCollectionThisMonth"), amount: month.totalCollection },
  ];
  return (
    <Card>
      <Stack $size="S_200">
        <div className={clsx(styles.figures, isSmallScreen && styles.rows)}>
          {figures.map(({ label, amount }) => (
            <LabelledValue
              key={label}
              // Two large amounts do not fit beside each other on a phone.
              variant={isSmallScreen ? "mobile-row" : "emphasis"}
              label={label}
              isFetching={isLoading}
            >
              {formatMoney(amount, currency)}
            </LabelledValue>
          ))}
        </div>
        {!seesAll && <Text $colorTheme="subtle">{t("OwnFiguresOnly")}</Text>}
      </Stack>
    </Card>
  );
}

/**
 * Both bounds are included and must be in the same unit as createdAt: with 1000 and 1999, payments
 * at 1000 and 1999 count and one at 2000 does not. A payment without createdAt is taken as 0 and
 * so drops out of a window that starts later. The result is kept until the array itself or a bound
 * changes, so a caller that built a new array at each render would lose that.
 */
const useFigures = (payments: Payment[], from: number, to: number) =>
  useMemo(
    () => extractReportData(payments.filter(({ createdAt = 0 }) => createdAt >= from && createdAt <= to)),
    [payments, from, to],
  );

function RecentPaymentsCard({ payments, isLoading }: MonthProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // The two values serve different ends: isSmallScreen moves the button and screenSize pins the
  // total collection column at medium width alone.
  const { isSmallScreen, screenSize } = useTessaroScreenBreakpoint();
  const columns = usePaymentTableColumns();
  // One button for two places: the header takes it on a wide screen, the footer on a small one,
  // where it also fills the width. The place that does not apply gets false, which React draws as
  // nothing.
  const viewAll = (
    <Button
      $size="small"
      $expand={isSmallScreen}
      iconName="external"
      onPress={() => void navigate(ROUTES.PAYMENTS)}
    >
      {t("ViewAll")}
    </Button>
  );
  return (
    <Card
      header={
        <SectionHeader
          $preset="h4"
          description={t("PaymentsThisMonthDesc")}
          actions={!isSmallScreen && viewAll}
        >
          {t("PaymentsThisMonth")}
        </SectionHeader>
      }
      footer={isSmallScreen && viewAll}
    >
      <EmbeddedTable
        tableId="tessaro-recent-payments-table"
        columns={columns}
        pinnedColumnId={screenSize === "medium" ? "totalCollection" : undefined}
        data={payments}
        limit={RECENT_COUNT}
        getItemKey={getPaymentKey}
        isLoading={isLoading}
        enableRowSelection={false}
        disableVerticalScroll
      />
    </Card>
  );
}

/**
 * Standing outside the component, it keeps the same identity between renders. It may be defined
 * below its use because the component runs after the module has loaded.
 */
const getPaymentKey = ({ paymentId }: Payment) => paymentId;
