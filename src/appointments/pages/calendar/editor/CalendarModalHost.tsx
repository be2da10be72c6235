import { useEffect } from "react";
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../../../../design-system/loader/PartNotLoaded.tsx";
import { CALENDAR_MODAL } from "../../../records/calendar/CALENDAR_MODAL.ts";
import { useCalendarStore } from "../AppointmentsCalendarContext.ts";

const load = (fetchCode: Parameters<typeof loadOnDemand>[0]) =>
  loadOnDemand(fetchCode, { Failure: PartNotLoaded });

const { EDIT_EVENT, MOBILE_FILTER, SHARE_BOOKING, DELETE_BOOKING, CONTACT } = CALENDAR_MODAL;
const { CHECKOUT_BOOKING, MERCHANT_APPROVE, MERCHANT_REJECT } = CALENDAR_MODAL;

/** Each is drawn while one of its flags is set. */
const OVERLAYS = [
  { flags: [EDIT_EVENT], Content: load(async () => (await import("./EventEditModal.tsx")).EventEditModal) },
  {
    flags: [SHARE_BOOKING, DELETE_BOOKING, CONTACT, CHECKOUT_BOOKING, MERCHANT_APPROVE, MERCHANT_REJECT],
    Content: load(async () => (await import("./FocusedBookingDialogs.tsx")).FocusedBookingDialogs),
  },
  {
    flags: [MOBILE_FILTER],
    Content: load(async () => (await import("./CalendarMobileFilterModal.tsx")).CalendarMobileFilterModal),
  },
];

/** The calendar's editor and dialogs. Their code is fetched while nobody waits for anything. */
export function CalendarModalHost() {
  const modals = useCalendarStore((state) => state.displayedModals);
  useEffect(() => {
    for (const { Content } of OVERLAYS) Content.prepare();
  }, []);
  return OVERLAYS.map(
    ({ flags, Content }) => flags.some((flag) => modals[flag]) && <Content key={flags[0]} />,
  );
}
