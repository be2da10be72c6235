// The values with which a booking's form begins.
import { BOOKING_TYPE, EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Booking, BookingStaff } from "../../../contracts/records/Booking.ts";
import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Business } from "../../../contracts/records/Business.ts";
import type { CustomAttributes } from "../../../contracts/records/CustomAttributeValue.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import { getMemberName } from "../../../rules/getMemberName.ts";
import { timestampToCalendarDate } from "../../core/time/calendarDates.ts";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { type BookingFormValues, isNewBooking, NEW_BOOKING_ID } from "./BookingFormValues.ts";
import { type BookingAccess, canSaveBooking } from "./bookingAccess.ts";

interface BookingInZone<Given = Booking> {
  booking: Given;
  timeZone?: string;
}

/** For the appointment pages. */
export function getAppointmentFormData(source: BookingInZone): BookingFormValues;
export function getAppointmentFormData(
  source: BookingInZone<Booking | null | undefined>,
): BookingFormValues | undefined;
export function getAppointmentFormData({
  booking,
  timeZone,
}: BookingInZone<Booking | null | undefined>): BookingFormValues | undefined {
  return booking ? toFormValues(booking, timeZone) : undefined;
}

/** For the calendar's editor. */
export function bookingToCalendarEvent({ booking, timeZone }: BookingInZone): BookingFormValues {
  if (!booking.startTime || !booking.endTime) {
    throw new Error("bookingToCalendarEvent: booking.startTime or booking.endTime is missing");
  }
  return { ...toFormValues(booking, timeZone), hydrationState: "hydrated" };
}

interface NewBooking {
  type?: EVENT_TYPE;
  branch?: Branch | null;
  business?: Business | null;
  timeZone?: string;
  /** In whose column it was begun. */
  member?: NamedMember | undefined;
}

/** Without date, slot and staff: those depend on where it was begun. */
export function createDefaultBookingEvent(start: NewBooking): BookingFormValues {
  const { type = EVENT_TYPE.Appointment, branch, business, timeZone, member } = start;
  const blocked = member ? BOOKING_TYPE.PersonalBlocker : BOOKING_TYPE.BranchBlocker;
  const isBlocker = type === EVENT_TYPE.Blocker;
  return {
    bookingId: NEW_BOOKING_ID,
    type,
    subType: isBlocker ? blocked : BOOKING_TYPE.AdminBooking,
    branchId: branch?.branchId,
    businessId: business?.businessId,
    customers: [],
    customerIds: [],
    cart: { items: [], itemIds: [] },
    note: "",
    title: "",
    timeZone: timeZone || DEFAULT_TIME_ZONE,
    stackOrder: 0,
  };
}

/** Who may not close the branch begins with a blocker for themselves, if they may make one. */
export function proposeBlocker(
  values: BookingFormValues,
  access: BookingAccess,
  currUser: NamedMember | null | undefined,
): BookingFormValues {
  const isForBranch = isNewBooking(values) && values.subType === BOOKING_TYPE.BranchBlocker;
  if (!isForBranch || canSaveBooking({ ...access, event: values })) return values;
  const own = {
    ...values,
    subType: BOOKING_TYPE.PersonalBlocker,
    ...mergeBookingStaffs({ staffs: [currUser], assignedBy: currUser }),
  };
  return canSaveBooking({ ...access, event: own }) ? own : values;
}

type NamedMember = Partial<Pick<Member, "userId" | "userFirstName" | "userLastName">>;

export function mergeBookingStaffs(pick: {
  staffs: readonly (NamedMember | null | undefined)[];
  assignedBy?: NamedMember | null | undefined;
}): { staffs: BookingStaff[]; staffIds: string[] } {
  const byId = new Map<string, BookingStaff>();
  for (const member of pick.staffs) {
    if (!member?.userId || byId.has(member.userId)) continue;
    byId.set(member.userId, {
      staffId: member.userId,
      name: getMemberName(member),
      assignedAt: nowInSeconds(),
      assignedBy: pick.assignedBy?.userId,
    });
  }
  return { staffs: [...byId.values()], staffIds: [...byId.keys()] };
}

/** Bookings of the older format take the names, colours and variant prices of their services from the catalogue. */
export function backfillAppointmentCartNames<Listed extends Booking>(source: {
  event: Listed;
  getServiceById: (serviceId: string) => Service | null | undefined;
}): Listed {
  const { event, getServiceById } = source;
  if (event.source !== "old") return event;
  const items = event.cart?.items?.map((item) => {
    const service = getServiceById(item.id);
    const variant = service?.variants?.find(({ id }) => id === item.variantId);
    return {
      ...item,
      label: service?.name ?? item.label,
      colorCode: service?.colorCode ?? item.colorCode,
      price: variant?.price ?? item.price,
    };
  });
  return { ...event, cart: { ...event.cart, items } };
}

function toFormValues(booking: Booking, timeZone: string | undefined): BookingFormValues {
  const copy = structuredClone(booking);
  const zone = timeZone || DEFAULT_TIME_ZONE;
  return {
    ...copy,
    ...(copy.customAttributes && { customAttributes: wrapBareValues(copy.customAttributes) }),
    // The date is read in this zone, so the times have to be put back on it in the same one.
    timeZone: zone,
    dateStr: timestampToCalendarDate({ timestamp: copy.startTime, timeZone: zone }).toString(),
    slot: { startTime: copy.startTime ?? null, endTime: copy.endTime ?? null },
  };
}

const wrapBareValues = (attributes: CustomAttributes): CustomAttributes =>
  Object.fromEntries(
    Object.entries(attributes).map(([id, value]) => [
      id,
      value === undefined || typeof value === "object" ? value : { fieldType: "text", label: "", value },
    ]),
  );
