import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { buildAppointmentDetailsLink } from "../../../core/addresses/appointmentLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { ScrollableContainer } from "../../../design-system/display/pageBodies/ScrollableContainer.tsx";
import { LoadingBlocks } from "../../../design-system/loader/LoadingBlocks.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { NoAccessPage } from "../../../shell/header/NoAccessPage.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { RecordNotFound } from "../../../shell/record/RecordNotFound.tsx";
import { getAppointmentPageTitle, getDetailsRights } from "../../records/bookingPageRules.ts";
import { useAppointmentDetailsData } from "../../records/useAppointmentDetailsData.ts";
import { useBookingAccess } from "../../records/useBookingAccess.ts";
import { AppointmentDetailsPage } from "./AppointmentDetailsPage.tsx";
import { useBookingBreadcrumbs } from "./useBookingBreadcrumbs.ts";

/** Reads the booking of the address, and says why if it cannot be shown. Its page begins anew for each id. */
export function AppointmentDetailsLayout() {
  const { t } = useTranslation();
  const { id: bookingId } = useParams();
  const businessId = useAppContext().business?.businessId;
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const access = useBookingAccess();
  const href = buildAppointmentDetailsLink({ id: bookingId });
  const reading = useAppointmentDetailsData({ businessId, branchId, bookingId });
  const { booking, isUnknown, isForbidden, error, refetch } = reading;
  const canView = booking && !isUnknown && !isForbidden && getDetailsRights(booking, access).canView;
  const title = canView ? getAppointmentPageTitle(booking, t) : t("AppointmentDetails");
  const breadcrumbs = useBookingBreadcrumbs({ label: title, href });
  const failure = <ReadingFailure failure={error} onRetry={refetch} />;

  const standIn = !canView && (
    <PageLayout
      href={ROUTES.APPOINTMENTS_TABLE}
      headerSlot={<PageHeader variant="form" title={title} breadcrumbs={{ items: breadcrumbs }} />}
    >
      {isUnknown ? (
        <RecordNotFound name={t("Booking")} listHref={ROUTES.APPOINTMENTS_TABLE} />
      ) : booking || isForbidden ? (
        <NoAccessPage />
      ) : (
        <ScrollableContainer>{error ? failure : <LoadingBlocks />}</ScrollableContainer>
      )}
    </PageLayout>
  );
  if (!booking) return standIn;
  return (
    <AppointmentDetailsPage
      key={bookingId}
      booking={booking}
      breadcrumbs={breadcrumbs}
      notice={canView && failure}
      standIn={standIn}
      whyLocked={t(isUnknown ? "RecordNoLongerExists" : "NoAccessToPage")}
    />
  );
}
