import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { BOOKING_BADGE_PRESETS } from "../../../appointments/records/BOOKING_BADGE_PRESETS.ts";
import {
  buildAppointmentDetailsLink,
  buildCreateAppointmentLinkForCustomer,
} from "../../../core/addresses/appointmentLinks.ts";
import { buildAppointmentsTableNavigation } from "../../../core/addresses/quickViews.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import { ReadonlyTextCell } from "../../../design-system/collection/cells/TextCell.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import { useCustomerBookings } from "../../records/useCustomerBookings.ts";
import { useCustomerDetails } from "../details/useCustomerDetails.ts";
import { RecordsOfCustomer } from "./RecordsOfCustomer.tsx";

export function CustomerBookingsTab() {
  const { t } = useTranslation();
  const { timeZone, formatTime } = useTimeZone();
  const navigate = useNavigate();
  const { business, branch, customer } = useCustomerDetails();
  const { customerId, customerName } = customer ?? {};
  const { bookings, ...reading } = useCustomerBookings({
    businessId: business?.businessId,
    branchId: branch?.branchId,
    customerId,
  });
  const columns = useMemo(
    (): ColumnDefinition<Booking>[] => [
      {
        id: "startTime",
        header: t("BookingDate"),
        size: 260,
        cell: ({ item: { startTime: timestamp, bookingId: id, type } }) => (
          <LinkCell
            label={formatTime({ timestamp, format: DATE_FORMAT.FRIENDLY_DATE_TIME })}
            href={buildAppointmentDetailsLink({ id, ...(type && { type }) })}
          />
        ),
      },
      {
        id: "items",
        header: t("Items"),
        size: 220,
        accessorFn: ({ cart }) => cart?.items?.map(({ label }) => label).join(", "),
        cell: ReadonlyTextCell,
      },
      {
        id: "status",
        header: t("Status"),
        cell: ({ item: { status } }) => (status ? <Badge {...BOOKING_BADGE_PRESETS[status]} /> : "-"),
      },
      {
        id: "staffs",
        header: t("Staffs"),
        accessorFn: ({ staffs }) => staffs?.map(({ name }) => name).join(", "),
        cell: ReadonlyTextCell,
      },
    ],
    [t, formatTime],
  );
  return (
    <RecordsOfCustomer
      {...reading}
      tableId="tessaro-appointments-table-small"
      columns={columns}
      data={bookings}
      getItemKey={({ bookingId }) => bookingId}
      field={t("bookings")}
      createLabel={t("CreateNewFieldd", { field: t("Booking") })}
      onCreate={() => void navigate(buildCreateAppointmentLinkForCustomer({ customerId }))}
      onViewAll={() => {
        const { path, state } = buildAppointmentsTableNavigation({ filterProps: { customerName } }, timeZone);
        void navigate(path, { state });
      }}
    />
  );
}
