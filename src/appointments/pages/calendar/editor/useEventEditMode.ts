import { EVENT_TYPE } from "../../../../../contracts/bookings.ts";
import { useCalendarStore } from "../AppointmentsCalendarContext.ts";

/** Only a booking that was opened is "edited". A dragged or duplicated one looks like a new one. */
export const useEventEditMode = () => ({
  create: useCalendarStore((state) => state.selectedEvent === null),
  eventType: useCalendarStore((state) => state.addEventFormInitial?.type ?? EVENT_TYPE.Appointment),
});
