// What a tile says of its booking.
import i18next from "i18next";
import { BOOKING_STATUS, EVENT_TYPE } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";
import type { CalendarPreferences } from "../../../core/time/calendarPreferences.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { formatTimestamp } from "../../../core/time/timeTexts.ts";
import { BOOKING_TYPE_TO_EVENT_TYPE } from "../../../core/values/bookingValues.ts";
import { type DeviceBooking, isNewBooking } from "../BookingFormValues.ts";
import { type EventColorContext, getEventColors } from "../getEventColors.ts";
import { backfillAppointmentCartNames } from "../readBookingForm.ts";
import { keyOfBooking } from "./expandRecurringEvent.ts";
import { minutesOfDay } from "./gridGeometry.ts";

/**
 * Turns a booking into the texts, colours and flags that a calendar tile draws.
 * buildEventTileProps has missing cart names filled in first, and derives titles, times and
 * colours from the event that comes back. The titles depend on the kind of booking, found through
 * its subType, and on whether it is new. Clock texts are shared by all calls through one
 * module-wide map, so a week of tiles formats each time of day only once.
 */
export interface EventTileProps {
  key: string;
  event: DeviceBooking;
  isBlocker: boolean;
  disabled: boolean;
  allServicesName: string;
  allServicesColorCode: string[];
  smallTitleName: string;
  bigTitleName: string;
  /** For tiles that have room for little more. */
  startStr: string;
  timeStr: string;
}

interface Clock {
  timeZone: string;
  timeFormat: CalendarPreferences["timeFormat"];
  language: LANGUAGE;
}

interface TileContext extends EventColorContext, Clock {
  getServiceById: (serviceId: string) => Service | null | undefined;
}

export function buildEventTileProps(listed: DeviceBooking, context: TileContext): EventTileProps {
  const event = backfillAppointmentCartNames({ event: listed, getServiceById: context.getServiceById });
  // An item labelled "Cut" with the variant "Long" reads "Cut (Long)"; without a variant only the
  // label stays. An item without a label drops out, and a booking without a cart gives an empty
  // text.
  const allServicesName = (event.cart?.items ?? [])
    .map(({ label, variantName }) => (label && variantName ? `${label} (${variantName})` : label))
    .filter(Boolean)
    .join(", ");
  // Used twice below: whole in `timeStr`, and from its first digit on in `startStr`, where "AM
  // 9:30" becomes "9:30".
  const start = writeTime(event.startTime, context);
  return {
    key: keyOfBooking(event),
    event,
    isBlocker: kindOf(event) === EVENT_TYPE.Blocker,
    disabled: event.status === BOOKING_STATUS.CANCELLED || !event.endTime,
    allServicesName,
    allServicesColorCode: getEventColors({ event, ...context }),
    ...getEventTileTitles({ event, allServicesName }),
    // Where the half of the day comes first, a narrow tile would show nothing else.
    startStr: start.replace(/^\D+/, ""),
    timeStr: `${start} - ${writeTime(event.endTime, context)}`,
  };
}

/**
 * The two titles differ only for a stored appointment without a title of its own: the small one
 * names the customers, the big one the services.
 */
export function getEventTileTitles({ event, allServicesName }: { event: Booking; allServicesName: string }) {
  const smallTitleName = getEventTitle(event);
  const namesCustomers = !event.title && !isNewBooking(event) && kindOf(event) === EVENT_TYPE.Appointment;
  return { smallTitleName, bigTitleName: namesCustomers ? allServicesName : smallTitleName };
}

export function getEventTitle(event: Booking): string {
  const { title, subType } = event;
  // An empty title counts as none, so the text is then derived from the kind of booking.
  if (title || !subType) return title ?? "";
  const isNew = isNewBooking(event);
  // For a stored blocker the subType itself is the translation key.
  if (kindOf(event) === EVENT_TYPE.Blocker) return i18next.t(isNew ? "NewBlocker" : subType);
  if (kindOf(event) !== EVENT_TYPE.Appointment) return "";
  return isNew ? i18next.t("NewBooking") : getCustomerNames(event);
}

export const getCustomerNames = ({ customers }: Booking): string =>
  customers?.map(({ name }) => name).join(", ") ?? i18next.t("UntitledCustomer");

/** For those who cannot see the tile, and for tiles that are too small for their text. */
export const describeTile = ({ timeStr, smallTitleName, allServicesName }: EventTileProps): string =>
  [timeStr, smallTitleName, allServicesName].filter(Boolean).join(", ");

const kindOf = ({ subType }: Booking) => subType && BOOKING_TYPE_TO_EVENT_TYPE[subType];

/** A week has hundreds of tiles, and only some dozen different times. */
const writtenTimes = new Map<string, string>();

/**
 * The zone is not part of the name, since the minute is already that of the zone's clock: 9:30 is
 * "en 12 570" everywhere. So the format may write nothing but hour and minute, or a cached text
 * would be wrong for another day.
 */
export function writeTime(timestamp: number | undefined, { timeZone, timeFormat, language }: Clock): string {
  if (!timestamp) return "";
  const name = `${language} ${timeFormat} ${minutesOfDay(timestamp, timeZone)}`;
  const format = timeFormat === "12" ? DATE_FORMAT.TWELVE_HOUR : DATE_FORMAT.TWENTY_FOUR_HOUR;
  const text = writtenTimes.get(name) ?? formatTimestamp({ timestamp, timeZone, format, locale: language });
  writtenTimes.set(name, text);
  return text;
}
