/*
 * Shares the open calendar with the components below the layout by way of two contexts: one
 * carries bookings, permission levels and lookups, the other the store alone. Readers pick slices
 * of the store with a selector, or take its actions without subscribing to anything. Both contexts
 * start as undefined, and the hooks pass what they find through one check that throws when no
 * provider stands above them.
 */
import { createContext, useContext } from "react";
import { useStore } from "zustand";
import type { useServices } from "../../../catalogue/records/useServices.ts";
import type { useMembers } from "../../../team/records/useMembers.ts";
import type { CalendarState } from "../../records/calendar/CalendarState.ts";
import type {
  AppointmentsCalendarState,
  AppointmentsCalendarStore,
} from "../../records/calendar/createAppointmentsCalendarStore.ts";
import type { useCalendarBookings } from "../../records/calendar/useCalendarBookings.ts";

/** Its `events` are those that the member may see. */
export interface AppointmentsCalendar extends ReturnType<typeof useCalendarBookings> {
  store: AppointmentsCalendarStore;
  allBookingPermissionLevel: number;
  ownBookingPermissionLevel: number;
  isLoadingMembers: boolean;
  getMemberById: ReturnType<typeof useMembers>["getMemberById"];
  getServiceById: ReturnType<typeof useServices>["getServiceById"];
}

export const AppointmentsCalendarContext = createContext<AppointmentsCalendar | undefined>(undefined);

/** The store alone, for what is not to be drawn again by every reload. */
export const CalendarStoreContext = createContext<AppointmentsCalendarStore | undefined>(undefined);

/**
 * The layout builds a new calendar object on every draw, so a caller is drawn again each time.
 */
export const useAppointmentsCalendarContext = () => inLayout(useContext(AppointmentsCalendarContext));

/**
 * Draws the caller again only when the selected value changes. `select` has to return something
 * stable, since an object built inside it counts as new on every call.
 */
export const useCalendarStore = <Selected>(
  select: (state: AppointmentsCalendarState) => Selected,
): Selected => useStore(inLayout(useContext(CalendarStoreContext)), select);

/**
 * What is left of the store once the plain state is taken away, so an action added to the store
 * shows up here by itself.
 */
type CalendarActions = Omit<AppointmentsCalendarState, keyof CalendarState>;

/** The actions stay the same for the store's life. */
export const useCalendarActions = (): CalendarActions =>
  inLayout(useContext(CalendarStoreContext)).getState();

function inLayout<Value>(value: Value | undefined): Value {
  // Undefined is the default of both contexts, so it means that no provider was found.
  if (!value) throw new Error("Missing AppointmentsLayout");
  return value;
}
