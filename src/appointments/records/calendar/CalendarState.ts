// What the calendar's store holds. Its actions stand in the files beside this one.
import type { CalendarDate, ZonedDateTime } from "@internationalized/date";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { Business } from "../../../../contracts/records/Business.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import type { FilterQuery } from "../../../design-system/collection/logic/FilterQuery.ts";
import type { BookingFormValues, DeviceBooking } from "../BookingFormValues.ts";
import type { NotifyReason } from "../saveBookingEdit.ts";
import type { CALENDAR_MODAL } from "./CALENDAR_MODAL.ts";
import type { CALENDAR_VIEW } from "./CALENDAR_VIEW.ts";
import type { CalculatedCalendarSettings, CalendarSettings } from "./calendarSettings.ts";
import type { EvaluatedVisibleVariables, VisibleDates } from "./visibleDates.ts";

export type EditEventView = "details" | "edit-service" | "edit-customers" | "edit-staffs";

/** The member of a column. A picked one may have left the business since, and is then known by the id alone. */
export type ColumnMember = Pick<Member, "userId" | "userFirstName" | "userLastName">;

/** A press on an empty spot; the coordinates are px from the column's top left corner. */
export interface GridClick {
  date?: CalendarDate | ZonedDateTime | undefined;
  member?: ColumnMember | undefined;
  coorX?: number;
  coorY?: number;
}

export interface CalendarState {
  business: Business | null;
  branch: Branch | null;
  currUser: Member | null;
  timeZone: string;
  weekStartsAt: number;
  isMobile: boolean;
  /** Whatever the last visit has left is there. */
  isRestored: boolean;

  selectedView: CALENDAR_VIEW;
  selectedDate: ZonedDateTime | null;
  visibleDates: VisibleDates;
  evaluatedVisibleVariables: EvaluatedVisibleVariables;
  calendarSettings: CalendarSettings;
  calculatedCalendarSettings: CalculatedCalendarSettings;
  branchSpecificCalendarSettings: Record<string, CalendarSettings>;
  branchSpecificFilters: Record<string, FilterQuery>;
  /** The columns of the day view, in the order in which they were picked. */
  branchSpecificSelectedDayViewMemberIds: Record<string, string[]>;
  isControlSidePanelOpen: boolean;
  isFiltersRowOpen: boolean;
  isCalendarPopupOpen: boolean;
  /** The month that the date pop-up of small screens shows. */
  calendarFocusedDate: ZonedDateTime | null;
  /** Only handed on, from one stored record to the next. */
  selectedEventDialogView: unknown;

  /** What the editor begins with. */
  addEventFormInitial: BookingFormValues | null;
  /** What the booking in the editor held when it was opened or dragged; null for a new one. */
  addEventFormBefore: BookingFormValues | null;
  /** The booking that was opened for editing; null for one that is new, copied or moved. */
  selectedEvent: DeviceBooking | null;
  editEventView: EditEventView;
  warningDialogError: string | null;
  promptNotificationModalContent: NotifyReason | null;
  createEventTypePopoverDetails: GridClick | null;
  showingVariants: boolean;
  selectedService: Service | null;
  /** What the quick view shows and the dialogs act on. */
  focusedEvent: DeviceBooking | null;
  focusedMemberId: string | null;
  focusedEventElement: HTMLElement | null;
  isDisplayingEventPopover: boolean;

  displayedModals: Record<CALENDAR_MODAL, boolean>;
  /** The newest first. */
  notifications: ToastItem[];
}

export interface CalendarTools {
  get(): CalendarState;
  change(label: string, changes: Partial<CalendarState>): void;
}
