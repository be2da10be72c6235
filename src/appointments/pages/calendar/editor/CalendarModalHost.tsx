/*
 * Draws the calendar's overlays according to the flags in the store, so any component can open one
 * by setting a flag. Each entry ties one or more flags to a component loaded separately, and one
 * shared function closes them all and clears what they worked on.
 */
import { useEffect } from "react";
import { loadDialog } from "../../../../design-system/overlays/loadDialog.tsx";
import { CALENDAR_MODAL } from "../../../records/calendar/CALENDAR_MODAL.ts";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";

const { EDIT_EVENT, MOBILE_FILTER, SHARE_BOOKING, DELETE_BOOKING, CONTACT } = CALENDAR_MODAL;
const { CHECKOUT_BOOKING, MERCHANT_APPROVE, MERCHANT_REJECT } = CALENDAR_MODAL;

/** Each is drawn while one of its flags is set. */
const OVERLAYS = [
  {
    flags: [EDIT_EVENT],
    Content: loadDialog(async () => (await import("./EventEditModal.tsx")).EventEditModal),
  },
  {
    flags: [SHARE_BOOKING, DELETE_BOOKING, CONTACT, CHECKOUT_BOOKING, MERCHANT_APPROVE, MERCHANT_REJECT],
    Content: loadDialog(async () => (await import("./FocusedBookingDialogs.tsx")).FocusedBookingDialogs),
  },
  {
    flags: [MOBILE_FILTER],
    Content: loadDialog(
      async () => (await import("./CalendarMobileFilterModal.tsx")).CalendarMobileFilterModal,
    ),
  },
];

/** The calendar's editor and dialogs. Their code is fetched while nobody waits for anything. */
export function CalendarModalHost() {
  const { onDisplayedModalsChanged, onEventFocused, resetEventForm } = useCalendarActions();
  const modals = useCalendarStore((state) => state.displayedModals);
  // Requests the code of all overlays once, after the host is first drawn.
  useEffect(() => {
    for (const { Content } of OVERLAYS) Content.prepare();
  }, []);
  // Clears the flags of every overlay, not just the one that was closed, so none is left open with
  // its booking gone. The focused booking and the form go too, and the next overlay starts without
  // them.
  function close() {
    for (const flag of OVERLAYS.flatMap(({ flags }) => flags)) onDisplayedModalsChanged(flag, false);
    onEventFocused(null);
    resetEventForm();
  }
  // The first flag is a usable key because no flag belongs to two entries. It also stays the same
  // while another flag of the entry takes over: going from sharing to deleting keeps the same
  // component mounted.
  return OVERLAYS.map(
    ({ flags, Content }) => flags.some((flag) => modals[flag]) && <Content key={flags[0]} onClose={close} />,
  );
}
