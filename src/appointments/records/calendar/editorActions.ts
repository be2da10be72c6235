// The ways into the editor, and what is focused. Nothing here writes a booking.
import { parseZonedDateTime, toCalendarDateTime, toTime, type ZonedDateTime } from "@internationalized/date";
import { BOOKING_TYPE, type EVENT_TYPE } from "../../../../contracts/bookings.ts";
import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import type { CustomAttributes } from "../../../../contracts/records/CustomAttributeValue.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import { logger } from "../../../core/logging/logger.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { asZonedDateTime, toTimestamp } from "../../../core/time/timeValues.ts";
import { readAttributeEntry } from "../../../customers/records/attributeValues.ts";
import { type BookingFormValues, type DeviceBooking, NEW_BOOKING_ID } from "../BookingFormValues.ts";
import { listIds } from "../bookingPayloads.ts";
import {
  bookingToCalendarEvent,
  createDefaultBookingEvent,
  getAppointmentFormData,
  mergeBookingStaffs,
} from "../readBookingForm.ts";
import { beginSeriesOn, moveRecurrenceRule } from "../recurrence/moveRecurrenceRule.ts";
import { CALENDAR_MODAL } from "./CALENDAR_MODAL.ts";
import { CALENDAR_VIEW } from "./CALENDAR_VIEW.ts";
import type {
  CalendarState,
  CalendarTools,
  ColumnMember,
  EditEventView,
  GridClick,
} from "./CalendarState.ts";
import { computeDraggedTime, coordinateToTimestamp, dateOf, findHourAround } from "./gridGeometry.ts";

/**
 * Staff columns count only in the day view. Without an event or a date, the drop is ignored.
 */
export interface EventDrop {
  event?: DeviceBooking | undefined;
  view: CALENDAR_VIEW;
  date?: GridClick["date"];
  delta?: { x: number; y: number };
  /** The members of the columns where the drag ended and began; "All" and "Others" have none. */
  staff?: ColumnMember | undefined;
  fromStaff?: ColumnMember | undefined;
}

interface NewEvent {
  type?: EVENT_TYPE | undefined;
  member?: ColumnMember | undefined;
}

type Update<Value> = Value | ((previous: Value) => Value);

/**
 * Cleared as one, so that no popover stays open for an event that has lost its focus.
 */
export const NO_FOCUS = {
  focusedEvent: null,
  focusedMemberId: null,
  focusedEventElement: null,
  isDisplayingEventPopover: false,
} as const;

/**
 * A change replaces `displayedModals` as a whole, so the present flags are copied in first;
 * otherwise the other modals would lose theirs.
 */
export const withModals = (state: CalendarState, flags: Partial<CalendarState["displayedModals"]>) => ({
  displayedModals: { ...state.displayedModals, ...flags },
});

export function editorActions({ get, change }: CalendarTools) {
  /** A failure leaves the editor closed. */
  function openEditor(
    label: string,
    name: string,
    prepare: (state: CalendarState) => Partial<CalendarState>,
  ) {
    // `prepare` runs before `change` is called. If it throws, nothing has been written, and the
    // failure is only logged.
    try {
      const open = withModals(get(), { [CALENDAR_MODAL.EDIT_EVENT]: true });
      // Clears what the last booking left behind. The result of `prepare` is spread after it, so
      // selecting a booking can fill `selectedEvent` and `addEventFormBefore` again, while a new
      // booking or a copy keeps null in both.
      const anew = { selectedEvent: null, addEventFormBefore: null, editEventView: "details" } as const;
      change(label, { ...open, ...anew, ...prepare(get()) });
    } catch (failure) {
      logger.error(name, failure);
    }
  }

  type FindSlot = (state: CalendarState) => { startTime: number; endTime: number };
  // Shared by the three ways to a new booking, which differ in how they find the slot. `findSlot`
  // runs inside `openEditor`, so its errors are caught there too. The staff fields are spread over
  // the defaults and win.
  const create = ({ type, member }: NewEvent, findSlot: FindSlot) =>
    openEditor("onCreateEventClicked/finished", "handleOnCreateEventClicked", (state) => {
      const { branch, business, timeZone, currUser } = state;
      const slot = findSlot(state);
      const addEventFormInitial = {
        ...createDefaultBookingEvent({ type, branch, business, timeZone, member }),
        ...mergeBookingStaffs({ staffs: [member], assignedBy: currUser }),
        dateStr: dateOf(slot.startTime, timeZone).toString(),
        slot,
      };
      return { addEventFormInitial };
    });

  return {
    onCreateEventClicked: (click: GridClick & NewEvent) =>
      create(click, (state) => findHourAround(findClickedTime(state, click), state.timeZone)),

    onCreateEventFromHeaderClicked: (event: NewEvent) =>
      create(event, (state) => findHourAround(findHeaderTime(state), state.timeZone)),

    // The row brings its own start and end, which are used exactly, without the rounding to an
    // hour around a moment.
    onCreateEventFromSlotClicked: (row: NewEvent & { slotStart: ZonedDateTime; slotEnd: ZonedDateTime }) =>
      create(row, () => ({ startTime: toTimestamp(row.slotStart), endTime: toTimestamp(row.slotEnd) })),

    onEventSelected: (booking: DeviceBooking) =>
      openEditor("onEventSelected/initial", "onEventSelected", ({ timeZone }) => {
        // The form's values and the earlier state begin as the same object, so they are equal
        // until one is replaced.
        const values = bookingToCalendarEvent({ booking, timeZone });
        return { selectedEvent: booking, addEventFormInitial: values, addEventFormBefore: values };
      }),

    onEventDragEnd(drop: EventDrop) {
      const { event, view, date } = drop;
      if (!event || !date) return;
      // Runs before the check below, so the selected date is cleared even when the drop is
      // refused.
      change("handleOnEvenDragEnd/init", { selectedDate: null });
      // A booking that lacks a time is refused here in the day view only. In the other views it
      // opens unmoved, as `moveBooking` hands it back.
      if (view === CALENDAR_VIEW.DAY && !(event.startTime && event.endTime)) {
        return logger.error("invalid drag end", { extra: { bookingId: event.bookingId, view } });
      }
      // The unmoved booking goes in as the earlier state and the moved one as the form's values,
      // so the drag is an edit that still has to be saved. Outside the day view, or when
      // `findDroppedStaff` gives undefined, the last spread adds nothing and the staff stays.
      openEditor(`handleOnEventDragEnd/${view.toLowerCase()}`, "handleOnEventDragEnd", (state) => ({
        ...NO_FOCUS,
        addEventFormBefore: getAppointmentFormData({ booking: event, timeZone: state.timeZone }),
        addEventFormInitial: {
          ...getAppointmentFormData({ booking: moveBooking(state, event, drop), timeZone: state.timeZone }),
          ...(view === CALENDAR_VIEW.DAY && findDroppedStaff(state, event, drop)),
        },
      }));
    },

    // A booking that is passed in wins over the focused one; with neither, nothing opens. The copy
    // gets no earlier state, since it is a new booking.
    onEventDuplicate(booking?: DeviceBooking | null) {
      const source = booking ?? get().focusedEvent;
      if (!source) return;
      openEditor("onCalendarEventDuplicated", "onCalendarEventDuplicated", ({ timeZone }) => ({
        ...NO_FOCUS,
        selectedDate: null,
        addEventFormInitial: copyBooking(source, timeZone),
      }));
    },

    // Drops the values in the same change that closes the four modals; others keep their flags.
    // `editEventView` can be left, because the next opening sets it.
    resetEventForm: () =>
      change("resetBookingForm", {
        ...withModals(get(), {
          [CALENDAR_MODAL.PROMPT_NOTIFY_CUSTOMER]: false,
          [CALENDAR_MODAL.EVENT_CREATION_WARNING]: false,
          [CALENDAR_MODAL.EDIT_EVENT]: false,
          [CALENDAR_MODAL.CREATE_CUSTOMER]: false,
        }),
        addEventFormInitial: null,
        addEventFormBefore: null,
        selectedEvent: null,
        selectedService: null,
        showingVariants: false,
      }),

    onEditEventViewChanged: (editEventView: EditEventView) =>
      change("onEditEventViewChanged", { editEventView }),

    // A function gets the value held at the time of the call, so two updates in a row build on
    // each other.
    setShowingVariants: (value: Update<boolean>) =>
      change("setShowingVariants", {
        showingVariants: typeof value === "function" ? value(get().showingVariants) : value,
      }),

    setSelectedService: (value: Update<Service | null>) =>
      change("setSelectedService", {
        selectedService: typeof value === "function" ? value(get().selectedService) : value,
      }),

    // Null takes the focus away and hides the popover in one change. A member or element that is
    // left out becomes null, so none stays from the event before.
    onEventFocused: (event: DeviceBooking | null, memberId?: string | null, element?: HTMLElement | null) =>
      change("onEventFocused", {
        focusedEvent: event,
        focusedMemberId: memberId ?? null,
        focusedEventElement: element ?? null,
        isDisplayingEventPopover: event !== null,
      }),

    setIsDisplayingEventPopover(isDisplayingEventPopover: boolean) {
      // Showing needs a focused event and is ignored without one; hiding works either way.
      if (isDisplayingEventPopover && !get().focusedEvent) return;
      change("setIsDisplayingEventPopover", { isDisplayingEventPopover });
    },

    /** The booking in the editor too: its tile is drawn from that copy. */
    onEventUpdated(booking: DeviceBooking) {
      // Another booking is handed back as it was held. The form's values are not touched here.
      const renew = (held: DeviceBooking | null) => (held?.bookingId === booking.bookingId ? booking : held);
      const { focusedEvent, selectedEvent } = get();
      change("onEventUpdated", { focusedEvent: renew(focusedEvent), selectedEvent: renew(selectedEvent) });
    },

    onCalendarGridClicked: (createEventTypePopoverDetails: GridClick) =>
      change("onCalendarGridClicked", { createEventTypePopoverDetails }),

    onUpdateCreateEventTypePopoverDetails: (createEventTypePopoverDetails: GridClick | null) =>
      change("onUpdateCreateEventTypePopoverDetails", { createEventTypePopoverDetails }),

    onDisplayedModalsChanged: (modal: CALENDAR_MODAL, isOpen: boolean) =>
      change("onDisplayedModalsChanged", withModals(get(), { [modal]: isOpen })),
  };
}

function findClickedTime(state: CalendarState, click: GridClick): number {
  const { selectedView, visibleDates, calendarSettings, calculatedCalendarSettings, timeZone } = state;
  const { calendarHeight, calendarStartTimeHour } = calculatedCalendarSettings;
  // In the day view the shown day counts, whatever date the click carries.
  const date = selectedView === CALENDAR_VIEW.DAY ? parseZonedDateTime(visibleDates.day) : click.date;
  // A month cell has no hour, so the middle of the grid is taken: with all 24 hours shown that is
  // noon, and the proposal runs from 11:30 to 12:30.
  const coorY = selectedView === CALENDAR_VIEW.MONTH ? calendarHeight / 2 : click.coorY;
  // Compared with undefined because 0 is a real position, the top edge.
  if (!date || coorY === undefined) return nowInSeconds();
  return coordinateToTimestamp({ date, coorY, calendarSettings, calendarStartTimeHour, timeZone });
}

/** The day that is shown or selected, at the time that the clock shows. */
function findHeaderTime({ selectedView, selectedDate, visibleDates, timeZone }: CalendarState): number {
  const now = asZonedDateTime(nowInSeconds(), timeZone);
  const isOneDay = selectedView === CALENDAR_VIEW.DAY || selectedView === CALENDAR_VIEW.SLOT;
  // Views of one day ignore `selectedDate`; the others fall back to today when none is selected.
  const day = isOneDay ? parseZonedDateTime(visibleDates.day) : (selectedDate ?? now);
  return toTimestamp(asZonedDateTime(toCalendarDateTime(dateOf(day, timeZone), toTime(now)), timeZone));
}

/** It keeps its length, also past midnight. A whole day has no other hour to move to. */
function moveBooking(state: CalendarState, event: DeviceBooking, { date, delta }: EventDrop): DeviceBooking {
  const { startTime: oldTime, endTime } = event;
  // Without a date or both times there is nothing to count from, and the same object goes back.
  if (!date || !oldTime || !endTime) return event;
  const { calendarSettings, timeZone } = state;
  const deltaY = event.fullDay ? 0 : delta?.y;
  const dragged = computeDraggedTime({ date, oldTime, deltaY, calendarSettings, timeZone });
  // Rounds to the whole minute, in seconds: 36 s past a minute goes up, 20 s past goes down.
  const startTime = Math.round(dragged / 60) * 60;
  // The series moves by the same step as the booking: dragged two days on, a weekly rule on
  // Tuesdays becomes one on Thursdays.
  const rrule = event.rrule && moveRecurrenceRule(event.rrule, oldTime, startTime, timeZone);
  // The new end is the new start plus the old length, so an hour moved from 10:00 to 23:00 ends at
  // midnight. `rrule` is spread only when there is one, so a single booking gains no such key.
  return { ...event, startTime, endTime: startTime + endTime - oldTime, ...(rrule && { rrule }) };
}

/**
 * From one column to another, one member takes over from another, and the rest stay. "Others" has no member of its own: it
 * stands for those who have no column. A branch blocker stands in every column, and is nobody's.
 */
function findDroppedStaff(
  state: CalendarState,
  { staffs = [], subType }: DeviceBooking,
  { staff, fromStaff }: EventDrop,
): Pick<DeviceBooking, "staffs" | "staffIds"> | undefined {
  // Undefined tells the caller to leave the staff alone. A drop within Others ends here too, as
  // both ids are undefined.
  if (staff?.userId === fromStaff?.userId || subType === BOOKING_TYPE.BranchBlocker) return undefined;
  const { branch, branchSpecificSelectedDayViewMemberIds: picked, currUser } = state;
  const withColumn = picked[branch?.branchId ?? ""] ?? [];
  // From a member's column only that member goes. From Others, everyone without a column goes:
  // with columns for A and B, a booking of A and C keeps A.
  const rest = staffs.filter(({ staffId }) =>
    fromStaff ? staffId !== fromStaff.userId : withColumn.includes(staffId),
  );
  // Keeps a member from being listed twice: dragged from A to C, a booking of A and C is left with
  // C alone. On Others there is no `staff`, and nobody is added.
  const isThere = rest.some(({ staffId }) => staffId === staff?.userId);
  const added = isThere ? [] : mergeBookingStaffs({ staffs: [staff], assignedBy: currUser }).staffs;
  const dropped = [...rest, ...added];
  return { staffs: dropped, staffIds: listIds(dropped, "staffId") };
}

/** What has happened to the booking has not happened to its copy, which nobody but the salon has asked for. */
function copyBooking(booking: DeviceBooking, timeZone: string): BookingFormValues {
  // Naming a field here takes it out of the copy. A new field that records a booking's past has to
  // be named as well, or it is copied along.
  const { payments, status, attendanceStatus, audit, messages, source, requestedStaffIds, ...values } =
    getAppointmentFormData({ booking, timeZone });
  const { createdAt, updatedAt, updatedBy, ...copy } = values;
  // What follows `...copy` wins over it. Staff is cut down to id and name, and the reminder to its
  // period: P1D stays, while the `remindAt` worked out for the source goes.
  return {
    ...copy,
    ...(copy.subType === BOOKING_TYPE.CustomerBooking && { subType: BOOKING_TYPE.AdminBooking }),
    staffs: copy.staffs?.map(({ staffId, name }) => ({ staffId, name })),
    ...(copy.customAttributes && { customAttributes: withoutSignatures(copy.customAttributes) }),
    // Those before its day stay with the source.
    ...(copy.rrule && copy.dateStr && { rrule: beginSeriesOn(copy.rrule, copy.dateStr) }),
    // One that was imported has none of its own, and its copy gets the branch's.
    reminder: copy.reminder?.remindBefore ? { remindBefore: copy.reminder.remindBefore } : undefined,
    bookingId: NEW_BOOKING_ID,
  };
}

/** Whoever signed did so for one visit, and the copy may be somebody else's. Older visits do not name the type. */
const withoutSignatures = (attributes: CustomAttributes): CustomAttributes =>
  Object.fromEntries(
    Object.entries(attributes).filter(([, entry]) => {
      const { fieldType, value } = readAttributeEntry(entry);
      const isSigned =
        fieldType === ATTRIBUTE_FIELD_TYPE.SIGNATURE || fieldType === ATTRIBUTE_FIELD_TYPE.SMART_FORM;
      // Entries without a type are known by their image data. `String` lets numbers and missing
      // values take the same test as text.
      return !isSigned && !String(value).startsWith("data:image/");
    }),
  );
