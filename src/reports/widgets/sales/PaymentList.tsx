/*
 * Shows the payments of a sales report, along with a button that leads to the full payments page
 * and a note on how many are listed. The three parts are separate components that share nothing
 * but the sales record from the context, so they can stand in different places of one card. The
 * table's code is loaded only when it is needed.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { buildPaymentsListLink } from "../../../core/addresses/quickViews.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { OnceInView } from "../../../design-system/charts/OnceInView.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import styles from "./PaymentList.module.css";
import { useSalesData } from "./SalesDataContext.ts";

/**
 * Shared by the placeholder and the frame around it, so both reserve the same height while the
 * table is loading.
 */
const HEIGHT = 160;

const PaymentTable = loadOnDemand(async () => (await import("./PaymentTable.tsx")).PaymentTable, {
  fallback: <Skeleton skeletonMinHeight={HEIGHT} />,
  Failure: PartNotLoaded,
});

export function PaymentList() {
  const { t } = useTranslation();
  const { meta } = useSalesData();
  // Only an explicit false hides the table. A record without meta, or one that does not say, still
  // shows it.
  if (meta?.listsAvailable === false) {
    return (
      <EmptyState variant="table" title={t("PaymentListNotAvailable")}>
        {t("PaymentListNotAvailableDesc")}
      </EmptyState>
    );
  }
  return (
    <OnceInView height={HEIGHT}>
      <PaymentTable />
    </OnceInView>
  );
}

/** Leads to the payments of the same days, if the member may see these. */
export function ViewAllPayments() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { toZonedDateTime } = useTimeZone();
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.PAYMENTS });
  const { fromDateTime, toDateTime } = useSalesData();
  // Stands after the last hook, since the number of hooks must not depend on the right to view.
  if (!canView) return null;
  // The times become calendar days in the time zone of the report, as the day in UTC may be a
  // different one; the first ten characters hold year, month and day. A missing time adds no
  // entry, so the range may hold fewer than two days.
  const days = [fromDateTime, toDateTime].flatMap((time) =>
    time === undefined ? [] : toZonedDateTime(time).toString().slice(0, 10),
  );
  const link = buildPaymentsListLink({ customViewProps: { createdAtDateRange: days.join(",") } });
  return (
    <span className={styles.viewAll}>
      <IconButton iconName="external" aria-label={t("ViewAll")} onPress={() => void navigate(link)} />
    </span>
  );
}

/** The reports service sends no more of them. */
export function LatestPaymentsNote() {
  const { t } = useTranslation();
  // If lists are unavailable or meta is missing, this returns false or undefined, for which React
  // draws nothing.
  return useSalesData().meta?.listsAvailable && t("Latest50Payments");
}
