/*
 * Builds the column definitions for tables of bookings. Small factories (time, badge and links)
 * describe how a field is shown and how it is written for export, and column() joins such a
 * description with an id, header, icon and width. The exported text is kept apart from the cell,
 * so a cell can hold a badge or link while the export gets plain words. Custom attributes of
 * bookings are added as columns at the end.
 */
import type { TFunction } from "i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import { buildAppointmentDetailsLink } from "../../../core/addresses/appointmentLinks.ts";
import { buildCatalogueDetailsLink } from "../../../core/addresses/catalogueLinks.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildReferrerState } from "../../../core/addresses/referrer.ts";
import type { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { formatTimestamp } from "../../../core/time/timeTexts.ts";
import { withKeys } from "../../../core/values/withKeys.ts";
import { getAttributeColumn } from "../../../customers/widgets/columns/getAttributeColumn.tsx";
import { Badge, type BadgeProps } from "../../../design-system/badges/Badge.tsx";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import { ReadonlyTextCell } from "../../../design-system/collection/cells/TextCell.tsx";
import { ReadonlyTimeCell } from "../../../design-system/collection/cells/TimeCell.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { Link } from "../../../design-system/links/Link.tsx";
import { BOOKING_BADGE_PRESETS } from "../../records/BOOKING_BADGE_PRESETS.ts";
import { listNames } from "../../records/bookingPageRules.ts";
import styles from "./columns.module.css";

/**
 * All that the columns need from outside. It is passed in because getAppointmentsTableColumns is a
 * plain function that calls no hooks.
 */
interface ColumnsDescription {
  timeZone: string;
  /** The member's clock: "12" or "24". */
  timeFormat?: string;
  t: TFunction;
  locale?: LANGUAGE;
  bookingAttributes?: readonly CustomAttributeDefinition[];
}

type Column = ColumnDefinition<Booking>;

const { LEGACY_DATE, FRIENDLY_DATE, TWELVE_HOUR, LEGACY_TIME } = DATE_FORMAT;

/** The columns of every table of bookings, with what each of them exports. */
export function getAppointmentsTableColumns(description: ColumnsDescription): Column[] {
  const { timeZone, timeFormat, t, locale, bookingAttributes = [] } = description;
  // Any other value, and a missing one, leads to the 24-hour formats.
  const isTwelveHour = timeFormat === "12";
  // Binds time zone and locale once, so that every date below is written by the same settings.
  const write = (timestamp: number | undefined, format: DATE_FORMAT) =>
    formatTimestamp({ timestamp, timeZone, format, locale });
  // Used for both cell and export, so the two read alike.
  const writeUpdate = ({ updatedAt }: Booking) =>
    write(updatedAt, isTwelveHour ? DATE_FORMAT.FRIENDLY_DATE_TIME_3 : DATE_FORMAT.FRIENDLY_DATE_TIME);
  // The cell gets the raw timestamp through accessorKey and formats it itself; the export needs
  // finished text and therefore picks the format here.
  const time = (field: "startTime" | "endTime"): Looks => ({
    accessorKey: field,
    cell: ReadonlyTimeCell,
    toText: (booking) => write(booking[field], isTwelveHour ? TWELVE_HOUR : LEGACY_TIME),
  });
  // Shared by all booking links, so that the details page can name this table as the place to go
  // back to.
  const linkState = buildReferrerState(ROUTES.APPOINTMENTS_TABLE, t("Appointments"));

  return [
    column("bookingId", t("BookingId"), "profile", 150, {
      accessorKey: "bookingId",
      // The type goes into the address along with the id. A missing id is labelled "-".
      cell: ({ item: { bookingId: id, type } }) => (
        <LinkCell label={id || "-"} href={buildAppointmentDetailsLink({ id, type })} linkState={linkState} />
      ),
      toText: ({ bookingId }) => bookingId,
    }),
    column("customers", t("Customers"), "customers", 240, links(listCustomerLinks)),
    column("bookingDate", t("BookingDate"), "date", 170, {
      accessorKey: "startTime",
      // The date column reads the same startTime as the start time column. Without one the cell
      // stays empty.
      cell: ({ item: { startTime } }) => (startTime ? write(startTime, LEGACY_DATE) : null),
      // The export writes the day in another format than the cell does. A missing time may give an
      // empty text, which column() turns into "-".
      toText: ({ startTime }) => write(startTime, FRIENDLY_DATE),
    }),
    column("bookingStartTime", t("BookingStartTime"), "time", 190, time("startTime")),
    column("bookingEndTime", t("BookingEndTime"), "time", 190, time("endTime")),
    column("updatedAt", t("LastUpdatedAt"), "date", 260, {
      accessorKey: "updatedAt",
      cell: ({ item }) => writeUpdate(item),
      toText: writeUpdate,
    }),
    column("status", t("Status"), "status", 210, badge("status")),
    column("attendanceStatus", t("AttendanceStatus"), "attendance", 200, badge("attendanceStatus")),
    column("cart", t("Items"), "checkout", 260, links(listServiceLinks)),
    column("staffs", t("Staffs"), "member", 200, {
      // There is no single field to point at, so the table's value is made from the staff names.
      accessorFn: ({ staffs }) => listNames(staffs).join(","),
      cell: ReadonlyTextCell,
      // Adds a space after the comma, unlike the value used by the table.
      toText: ({ staffs }) => listNames(staffs).join(", "),
    }),
    column("type", t("Type"), "appointment", 160, badge("type")),
    column("subType", t("BookingSubType"), "tag", 190, badge("subType")),
    ...bookingAttributes.map((attribute) => getAttributeColumn<Booking>(attribute, t)),
  ];
}

/**
 * What differs from column to column. Either accessorKey or accessorFn gives the table its value,
 * and the cell draws it.
 */
interface Looks extends Pick<Column, "accessorKey" | "accessorFn" | "cell"> {
  /** For the export. */
  toText: (booking: Booking) => string | undefined;
}

/**
 * Puts a column together from its fixed facts and its looks. The header text serves the table and
 * the export alike.
 */
function column(id: string, header: string, headerIconName: IconName, size: number, looks: Looks): Column {
  // toText is taken out so that it does not end up in the definition as an unknown property; it
  // lives on inside exportCell.
  const { toText, ...shown } = looks;
  // An empty text is exported as "-", just like a missing one, so no factory has to see to that.
  const exportCell = (booking: Booking) => toText(booking) || "-";
  return { id, header, size, ...shown, meta: { headerIconName, exportHeader: header, exportCell } };
}

/**
 * Widened to any string as key, so that a value without a preset can be looked up and comes back
 * as undefined.
 */
const PRESETS: Partial<Record<string, BadgeProps>> = BOOKING_BADGE_PRESETS;

/**
 * Shows a coded field as a badge and exports the bare code, not the badge's label.
 */
const badge = (field: "status" | "attendanceStatus" | "type" | "subType"): Looks => ({
  accessorKey: field,
  // The computed key reads whichever field the column is for. A value without a preset still gets
  // a badge, labelled with the value itself; an empty one is written as "-".
  cell: ({ item: { [field]: value } }) => (value ? <Badge {...(PRESETS[value] ?? { label: value })} /> : "-"),
  toText: (booking) => booking[field],
});

/**
 * Both parts may be missing: without a name "-" is drawn, and without an href the name stands as
 * plain text.
 */
type NamedLink = { name?: string; href?: string };

/**
 * Makes value, cell and export from one list of links, so the names in all three come from the
 * same source. The function is called anew for each use and should stay cheap.
 */
function links(listLinks: (booking: Booking) => NamedLink[]): Looks {
  const toText = (booking: Booking) => listNames(listLinks(booking)).join(", ");
  return { accessorFn: toText, cell: ({ item }) => <Links entries={listLinks(item)} />, toText };
}

/**
 * A customer without an id passes that empty value on as href, and so gets no link.
 */
const listCustomerLinks = ({ customers = [] }: Booking): NamedLink[] =>
  customers.map(({ name, customerId }) => ({
    name,
    href: customerId && buildCustomerDetailsLink(customerId),
  }));

/**
 * Cart items are linked as services, whatever else they hold. A booking without a cart gives an
 * empty list, so the export shows "-".
 */
const listServiceLinks = ({ cart }: Booking): NamedLink[] =>
  (cart?.items ?? []).map(({ id, label: name }) => ({
    name,
    href: buildCatalogueDetailsLink({ id, type: CATALOGUE_TYPE.SERVICE }),
  }));

/** A guest has no page to lead to. */
const Links = ({ entries }: { entries: NamedLink[] }) => (
  <div className={styles.links}>
    {withKeys(entries, ({ href }) => href).map(([key, { name, href }]) => {
      // Carries the key itself, because for an entry without an href this span is the list element
      // that React compares.
      const text = (
        <span key={key} className={styles.name}>
          {name || "-"}
        </span>
      );
      // Here the link is the outer element, so it needs the key as well; the one on the span
      // inside then has no effect on the list.
      return href ? (
        <Link key={key} variant="with-arrow" href={href}>
          {text}
        </Link>
      ) : (
        text
      );
    })}
  </div>
);
