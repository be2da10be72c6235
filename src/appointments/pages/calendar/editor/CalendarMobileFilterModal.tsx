/*
 * Puts the calendar's filters into the shared filter dialog for phones. The filter properties come
 * from a hook, resetting goes straight to the store, and finishing or dismissing the dialog both
 * clear its flag.
 */
import { MobileFilterModal } from "../../../../design-system/collection/toolbar/MobileFilterModal.tsx";
import { CALENDAR_MODAL } from "../../../records/calendar/CALENDAR_MODAL.ts";
import { DEFAULT_CALENDAR_FILTER_QUERY } from "../../../records/calendar/calendarFilters.ts";
import { useCalendarActions } from "../AppointmentsCalendarContext.ts";
import { useCalendarFilterProps } from "../useCalendarFilterProps.ts";

/** Open for as long as it is drawn. */
export function CalendarMobileFilterModal() {
  const { onDisplayedModalsChanged, onFiltersChanged } = useCalendarActions();
  const { filteringProperties } = useCalendarFilterProps();
  // Clears this dialog's flag and nothing else. The host's own close function would also empty the
  // event form. Reset does not call this, but only puts the default query back.
  const close = () => onDisplayedModalsChanged(CALENDAR_MODAL.MOBILE_FILTER, false);
  return (
    <MobileFilterModal
      isOpen
      setOpen={close}
      filterProps={filteringProperties}
      onReset={() => onFiltersChanged(DEFAULT_CALENDAR_FILTER_QUERY)}
      onCompleted={close}
    />
  );
}
