/*
 * Draws the calendar's booking editor: one overlay that shows either the booking's details or one
 * of three pickers, with the customer and warning dialogs beside it. The store decides which view
 * and dialogs are showing, while one form, made at mounting and shared through FormProvider, holds
 * the values. Pickers write into that form and send the store back to "details". Saving goes
 * through the single submit function, called again with an extra option when a dialog has been
 * answered. Closing steps back out of a picker first, and resets the editor only from the details.
 */
import { useEffect, useRef, useState } from "react";
import { FormProvider } from "react-hook-form";
import { EVENT_TYPE } from "../../../../../contracts/bookings.ts";
import type { Booking } from "../../../../../contracts/records/Booking.ts";
import { useBranchOf } from "../../../../core/session/useBranchOf.ts";
import { createRandomId } from "../../../../core/values/createRandomId.ts";
import { useClonedValuesForm } from "../../../../design-system/forms/useClonedValuesForm.ts";
import { FooterButtonsGroup } from "../../../../design-system/overlays/FooterButtonsGroup.tsx";
import { Overlay } from "../../../../design-system/overlays/Overlay.tsx";
import { OverlayActions } from "../../../../design-system/overlays/OverlayActions.tsx";
import {
  type BookingFormValues,
  EMPTY_EVENT_FORM_VALUES,
  isNewBooking,
} from "../../../records/BookingFormValues.ts";
import { bookingFormResolver } from "../../../records/bookingFormSchema.ts";
import { CALENDAR_MODAL } from "../../../records/calendar/CALENDAR_MODAL.ts";
import type { EditEventView } from "../../../records/calendar/CalendarState.ts";
import { backfillAppointmentCartNames, proposeBlocker } from "../../../records/readBookingForm.ts";
import { useBookingAccess } from "../../../records/useBookingAccess.ts";
import { EventCreationWarningModal } from "../../../widgets/dialogs/EventCreationWarningModal.tsx";
import { NotifyCustomerModal } from "../../../widgets/dialogs/NotifyCustomerModal.tsx";
import { LateCreateCustomerModal } from "../../../widgets/form/LateCreateCustomerModal.ts";
import { useBookingEntries } from "../../../widgets/form/useBookingForm.ts";
import {
  useAppointmentsCalendarContext,
  useCalendarActions,
  useCalendarStore,
} from "../AppointmentsCalendarContext.ts";
import { EventDetailsView } from "./EventDetailsView.tsx";
import { EventEditModalHeader } from "./EventEditModalHeader.tsx";
import { EventPickerView } from "./EventPickerView.tsx";
import { useBookedAnew } from "./useBookedAnew.ts";
import { useEventEditModalActions } from "./useEventEditModalActions.ts";
import { useEventEditMode } from "./useEventEditMode.ts";

const { CREATE_CUSTOMER, PROMPT_NOTIFY_CUSTOMER, EVENT_CREATION_WARNING } = CALENDAR_MODAL;

/** The field that each picker fills. */
const PICKED = {
  "edit-customers": "customers",
  "edit-service": "cart.items",
  "edit-staffs": "staffs",
} as const;

/** Within this time, in ms, whoever has left a list may still be pressing the button that closed it. */
const STEP_PAUSE = 500;

/** The calendar's editor. It is drawn only while it is open, so each opening begins with the store's values. */
export function EventEditModal() {
  const actions = useCalendarActions();
  const { create, eventType } = useEventEditMode();
  const view = useCalendarStore((state) => state.editEventView);
  const showingVariants = useCalendarStore((state) => state.showingVariants);
  const modals = useCalendarStore((state) => state.displayedModals);
  const warning = useCalendarStore((state) => state.warningDialogError);
  const branchOf = useBranchOf();
  const { formMethods, before } = useEditorForm();
  const stored = useStoredBooking(formMethods.getValues("bookingId"));
  const { addCustomer } = useBookingEntries(formMethods);
  // The four named values are taken out for the details view, so that only what remains reaches
  // the footer's OverlayActions. submit serves both dialogs below: one passes the answer about
  // notifying, the other passes bypassWarning.
  const { submit, failure, maySave, isEdited, isSaving, ...footerActions } = useEventEditModalActions({
    formMethods,
    before,
    stored,
  });
  useReturnFocus(view, formMethods.setFocus);
  useEffect(() => LateCreateCustomerModal.prepare(), []);

  // Takes the modal first and returns a setter for it, which is the shape that the dialogs'
  // setOpen and setIsOpen props expect.
  const setModal = (modal: CALENDAR_MODAL) => (isOpen: boolean) =>
    actions.onDisplayedModalsChanged(modal, isOpen);
  function goBack() {
    // From the variants one step leads to the list of services, not to the details, so the view
    // stays "edit-service" and only the two variant fields are cleared.
    if (!showingVariants) return actions.onEditEventViewChanged("details");
    actions.setShowingVariants(false);
    actions.setSelectedService(null);
  }
  // performance.now() counts from the page's start. Beginning at -500 makes the first difference
  // at least 500, so a first close is accepted however early it comes.
  const steppedBackAt = useRef(-STEP_PAUSE);
  /** Whoever closes a list goes on with the booking, and loses nothing of it. */
  function close() {
    const now = performance.now();
    // A second press of a double click must not close the whole editor. After a step back at 10000
    // ms, a press at 10300 is dropped (300 < 500), and one at 10600 counts again.
    if (now - steppedBackAt.current < STEP_PAUSE) return;
    if (view === "details") return actions.resetEventForm();
    // Set only for a step back. Closing from the details has already returned above.
    steppedBackAt.current = now;
    goBack();
  }
  // In the foot on phones too, or the sheet would have no button that closes it.
  const footer = (
    <FooterButtonsGroup>
      <OverlayActions {...footerActions} />
    </FooterButtonsGroup>
  );
  // Only an existing booking that is no blocker gets the wide layout. The width is capped at 90%
  // of the viewport: 1440 px gives 1296, while 1000 px gives 900 instead of 1296.
  const isWide = !create && eventType !== EVENT_TYPE.Blocker;
  // The details view is hidden during a pick instead of being removed, so it stays mounted under
  // the picker. The dialogs lie outside the overlay but inside FormProvider.
  return (
    <FormProvider {...formMethods}>
      <Overlay
        isOpen
        setOpen={close}
        header={<EventEditModalHeader />}
        actualHeightPercentage={eventType === EVENT_TYPE.Blocker ? undefined : 100}
        containerStyle={{ maxWidth: `min(90dvw, ${isWide ? 1296 : 728}px)` }}
        {...(view === "details" ? { footer } : { onNavigateBack: goBack, disableBodyScroll: true })}
      >
        <EventDetailsView
          isHidden={view !== "details"}
          booking={create ? undefined : stored}
          before={before}
          failure={failure}
          maySave={maySave}
          isEdited={isEdited}
          isSaving={isSaving}
        />
        {view !== "details" && <EventPickerView view={view} />}
      </Overlay>
      {modals[CREATE_CUSTOMER] && (
        <LateCreateCustomerModal
          isOpen
          setOpen={setModal(CREATE_CUSTOMER)}
          onCustomerCreated={(customer) => {
            // The new customer enters the form before the dialog closes. The view must change too,
            // or the customer picker from which the dialog was opened would still be showing.
            addCustomer(customer);
            setModal(CREATE_CUSTOMER)(false);
            actions.onEditEventViewChanged("details");
          }}
        />
      )}
      <NotifyCustomerModal
        create={isNewBooking(before)}
        isOpen={modals[PROMPT_NOTIFY_CUSTOMER]}
        setIsOpen={setModal(PROMPT_NOTIFY_CUSTOMER)}
        onOptionClicked={(answer) => submit({ notifyCustomer: answer === "notify" })}
      />
      <EventCreationWarningModal
        error={warning}
        branchId={branchOf(formMethods.getValues())?.branchId}
        isOpen={modals[EVENT_CREATION_WARNING]}
        setIsOpen={setModal(EVENT_CREATION_WARNING)}
        onOptionClicked={(answer) => answer === "proceed" && submit({ bypassWarning: true })}
      />
    </FormProvider>
  );
}

/**
 * Builds the form's starting values and the values that count as "before", both once per mounting.
 */
function useEditorForm() {
  const { store, getServiceById } = useAppointmentsCalendarContext();
  const access = useBookingAccess();
  // The state initialiser runs once, so the draft id and both sets of values stay the same through
  // every later render. The setter is not taken, because nothing may replace them.
  const [{ defaultValues, before }] = useState(() => {
    const draftId = createRandomId();
    // Read directly instead of by subscription: a later change to these store fields does not
    // disturb a form that is already being filled in.
    const { addEventFormInitial: initial, addEventFormBefore } = store.getState();
    const { currUser } = store.getState();
    // The order of the spreads matters. The three defaults come first, so the event's own values
    // win over them; draftId comes last, so it wins over one that the event brings.
    const toValues = (event: BookingFormValues): BookingFormValues => ({
      // Ids of attributes may be numbers, which a missing record would take for places in a list.
      customAttributes: {},
      // What is typed and deleted again is no edit.
      title: "",
      note: "",
      ...backfillAppointmentCartNames({ event, getServiceById }),
      draftId,
    });
    const defaultValues = toValues(proposeBlocker(initial ?? EMPTY_EVENT_FORM_VALUES, access, currUser));
    // Both sets share one draftId, so it makes no difference between them. Without an earlier
    // version in the store, "before" is the very object used as the defaults.
    return { defaultValues, before: addEventFormBefore ? toValues(addEventFormBefore) : defaultValues };
  });
  // Mode "all" validates on change as well as on blur, so messages can appear before the first
  // attempt to save.
  const formMethods = useClonedValuesForm({ defaultValues, resolver: bookingFormResolver, mode: "all" });
  useBookedAnew(formMethods);
  return { formMethods, before };
}

/** The calendar's copy, which follows every reload; for a booking of another month or branch, the one that was opened. */
function useStoredBooking(bookingId: string): Booking | undefined {
  const { events } = useAppointmentsCalendarContext();
  const opened = useCalendarStore((state) => state.selectedEvent);
  // The fresh copy from the calendar comes first; the opened booking is the fallback. The last
  // step turns the store's null into undefined, as the return type demands.
  return events.find((event) => event.bookingId === bookingId) ?? opened ?? undefined;
}

/** Back from a picker, the keyboard goes on at the section that opened it. */
function useReturnFocus(
  view: EditEventView,
  setFocus: (field: (typeof PICKED)[keyof typeof PICKED]) => void,
) {
  // Starts at the current view, so the first run of the effect sees no change and opening the
  // editor moves no focus.
  const previous = useRef(view);
  useEffect(() => {
    // Only the change from a picker to the details counts. Coming back from "edit-service", for
    // instance, focuses "cart.items".
    if (view === "details" && previous.current !== "details") setFocus(PICKED[previous.current]);
    // Must follow the comparison; set earlier, it would hide the view that was just left.
    previous.current = view;
  }, [view, setFocus]);
}
