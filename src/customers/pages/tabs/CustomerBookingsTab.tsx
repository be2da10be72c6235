/*
 * Lists the bookings of the open customer and leads on to creating a booking or to the full
 * appointments table. The details context supplies business, branch and customer,
 * useCustomerBookings reads by their ids, and RecordsOfCustomer does the rendering.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useBookingColumns } from "../../../appointments/widgets/columns/useBookingColumns.ts";
import { buildCreateAppointmentLinkForCustomer } from "../../../core/addresses/appointmentLinks.ts";
import { buildAppointmentsTableNavigation } from "../../../core/addresses/quickViews.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useCustomerBookings } from "../../records/useCustomerBookings.ts";
import { useCustomerDetails } from "../details/useCustomerDetails.ts";
import { RecordsOfCustomer } from "./RecordsOfCustomer.tsx";

export function CustomerBookingsTab() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const navigate = useNavigate();
  const { business, branch, customer } = useCustomerDetails();
  // While no customer is loaded both values are undefined, and the hook below is still called with
  // them.
  const { customerId, customerName } = customer ?? {};
  // reading is everything the hook returns besides the bookings. It is spread first below, so the
  // props written out after it win.
  const { bookings, ...reading } = useCustomerBookings({
    businessId: business?.businessId,
    branchId: branch?.branchId,
    customerId,
  });
  const columns = useBookingColumns();
  return (
    <RecordsOfCustomer
      {...reading}
      tableId="tessaro-appointments-table-small"
      cachedStorageVersion={2}
      columns={columns}
      data={bookings}
      getItemKey={({ bookingId }) => bookingId}
      field={t("bookings")}
      createLabel={t("CreateNewFieldd", { field: t("Booking") })}
      onCreate={() => void navigate(buildCreateAppointmentLinkForCustomer({ customerId }))}
      onViewAll={() => {
        // The target comes as a path plus router state, and both must reach navigate or the part
        // held in state is lost.
        const { path, state } = buildAppointmentsTableNavigation(
          { filterProps: { customerId, customerName } },
          timeZone,
        );
        // void marks the possible promise from navigate as deliberately not awaited.
        void navigate(path, { state });
      }}
    />
  );
}
