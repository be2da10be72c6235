/*
 * Gathers saved drafts, bookings and recent payments on one page, together with a quick action
 * that starts a new order. The page runs the three queries itself and hands each result to its
 * panel, so that a single reload button can refresh them all and show their common loading state.
 * Bookings and payments depend on what the user may view, and that permission governs both their
 * panel and their reload.
 */
import { useTranslation } from "react-i18next";
import { useBookingsComingThisWeek } from "../../../appointments/records/bookingLists.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { usePaymentsThisMonth } from "../../records/usePaymentsThisMonth.ts";
import { CheckoutSettingsDropdown } from "../CheckoutSettingsDropdown.tsx";
import { useCheckoutActions } from "../store/useCheckoutStore.ts";
import { useDrafts } from "../useDrafts.ts";
import { DraftsPanel } from "./DraftsPanel.tsx";
import styles from "./hub.module.css";
import { RecentTransactionsPanel } from "./RecentTransactionsPanel.tsx";
import { TodaysBookingsPanel } from "./TodaysBookingsPanel.tsx";

/** Where a sale starts: from a saved cart, a booking of today, an earlier sale, or from nothing. */
export function CheckoutHubPage() {
  const { t } = useTranslation();
  const { onCreateNewOrderButtonClicked } = useCheckoutActions();
  // Decides three things below: whether the bookings are fetched, whether they are reloaded and
  // whether their panel is shown.
  const seesBookings = useCanUserAccessThisPage({ href: ROUTES.APPOINTMENTS }).canView;
  const drafts = useDrafts();
  // The hook has to run on each render, even for a user without access, so the query is switched
  // off by its option and not by a condition around the call.
  const bookings = useBookingsComingThisWeek({ enabled: seesBookings });
  const payments = usePaymentsThisMonth();

  // Repeats the access checks so that a reload does not ask for lists the user cannot see. The
  // requests start side by side and are not awaited; void marks their promises as deliberately
  // left alone.
  function reload() {
    void drafts.refetch();
    if (seesBookings) void bookings.refetchBookingsThisWeek();
    if (payments.canViewPayments) void payments.refetchRecentlyUpdatedBookingStatus();
  }

  // The reload button shows as loading while at least one of the three queries is fetching,
  // including a fetch it did not start. As long as drafts.isExpected holds, the drafts panel
  // stands alone, and the other two join it afterwards if the user may see them.
  return (
    <PageLayout
      href={ROUTES.CHECKOUT}
      pageQuickActions={[
        { id: "new-order", iconName: "add", i18nLabel: "NewOrder", onClick: onCreateNewOrderButtonClicked },
      ]}
      headerSlot={
        <PageHeader
          iconName="checkout"
          title={t("Checkout")}
          description={t("CheckoutDescription")}
          controlsSlot={<CheckoutSettingsDropdown />}
          actionsSlot={
            <IconButton
              iconName="reload"
              $color="neutral"
              extraTouchPadding
              buttonName={t("Reload")}
              $isLoading={
                drafts.isFetching ||
                bookings.isBookingsThisWeekFetching ||
                payments.isPaymentsThisMonthFetching
              }
              onPress={reload}
            />
          }
        />
      }
    >
      <div className={styles.hub}>
        <DraftsPanel drafts={drafts} />
        {!drafts.isExpected && (
          <>
            {seesBookings && <TodaysBookingsPanel bookings={bookings} />}
            {payments.canViewPayments && <RecentTransactionsPanel payments={payments} />}
          </>
        )}
      </div>
    </PageLayout>
  );
}
