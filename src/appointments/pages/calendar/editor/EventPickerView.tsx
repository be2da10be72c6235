/*
 * Shows the one picker that the editor's view asks for and turns a choice into a change of the
 * shared form. Each picker returns the store's view to "details" once something is chosen, which
 * takes the picker off the screen. Services may need a second step: the store's variant fields
 * then swap the service list for the variants of the chosen one.
 */
import type { CatalogueVariant } from "../../../../../contracts/records/CatalogueItem.ts";
import type { Service } from "../../../../../contracts/records/Service.ts";
import { toCartItem } from "../../../../../rules/visitEntries.ts";
import { CustomerSearchList } from "../../../../customers/widgets/pick/CustomerSearchList.tsx";
import { CALENDAR_MODAL } from "../../../records/calendar/CALENDAR_MODAL.ts";
import type { EditEventView } from "../../../records/calendar/CalendarState.ts";
import { BookingStaffPicker } from "../../../widgets/form/BookingStaffPicker.tsx";
import { useBookingEntries, useBookingForm } from "../../../widgets/form/useBookingForm.ts";
import { ServiceSearchList } from "../../../widgets/pickers/ServiceSearchList.tsx";
import { VariantList } from "../../../widgets/pickers/VariantList.tsx";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import styles from "./editor.module.css";

export interface EventPickerViewProps {
  view: Exclude<EditEventView, "details">;
}

/** A pick goes into the form, and leads back to its details. */
export const EventPickerView = ({ view }: EventPickerViewProps) => (
  <div className={styles.picker}>
    {view === "edit-customers" && <EventCustomerPickerView />}
    {view === "edit-service" && <EventServicePickerView />}
    {view === "edit-staffs" && <EventStaffPickerView />}
  </div>
);

function EventCustomerPickerView() {
  // Asking for a new customer only opens the dialog, which the editor itself draws; the view stays
  // on this picker meanwhile.
  const { onEditEventViewChanged, onDisplayedModalsChanged } = useCalendarActions();
  const { addCustomer } = useBookingEntries(useBookingForm());
  return (
    <CustomerSearchList
      onCustomerSelected={(customer) => {
        onEditEventViewChanged("details");
        addCustomer(customer);
      }}
      onCreateCustomerPressed={() => onDisplayedModalsChanged(CALENDAR_MODAL.CREATE_CUSTOMER, true)}
    />
  );
}

function EventServicePickerView() {
  const { onEditEventViewChanged, setShowingVariants, setSelectedService } = useCalendarActions();
  // Both fields must agree before variants are listed. A selected service alone leaves the search
  // list in place.
  const variantsOf = useCalendarStore((state) => (state.showingVariants ? state.selectedService : null));
  const form = useBookingForm();
  const { addService } = useBookingEntries(form);

  // Keeps the two store fields in step: a service sets both, null clears both.
  function showVariants(service: Service | null) {
    setSelectedService(service);
    setShowingVariants(service !== null);
  }
  function add(service: Service, variant?: CatalogueVariant) {
    // Cleared before leaving, or the next visit to this picker would open on the variants of the
    // service chosen last.
    showVariants(null);
    onEditEventViewChanged("details");
    addService(toCartItem(service, variant));
  }
  if (variantsOf)
    return <VariantList service={variantsOf} onVariantSelected={(variant) => add(variantsOf, variant)} />;
  // A service with variants leads to their list first. With an empty or missing list it is added
  // at once, and add receives no variant.
  return (
    <ServiceSearchList
      branchId={form.getValues("branchId")}
      onServiceSelected={(service) => (service.variants?.length ? showVariants : add)(service)}
    />
  );
}

function EventStaffPickerView() {
  const { onEditEventViewChanged } = useCalendarActions();
  // The picker takes no form and hands nothing back here; onPicked serves only to leave the view.
  return <BookingStaffPicker onPicked={() => onEditEventViewChanged("details")} />;
}
