import { useRef, useState } from "react";
import { type UseFormReturn, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import type { Booking } from "../../../../../contracts/records/Booking.ts";
import {
  buildAppointmentDetailsLink,
  buildCreateAppointmentLink,
} from "../../../../core/addresses/appointmentLinks.ts";
import { buildReferrerState } from "../../../../core/addresses/referrer.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { stopAtUnfinishedField } from "../../../../design-system/fields/unfinishedFields.ts";
import { type BookingFormValues, NEW_BOOKING_ID } from "../../../records/BookingFormValues.ts";
import { getBypassWarningOption } from "../../../records/runBookingSave.ts";
import { useMaySave } from "../../../widgets/form/useMaySave.ts";
import { useAppointmentsCalendarContext } from "../AppointmentsCalendarContext.ts";

type Answers = Pick<BookingFormValues, "notifyCustomer" | "bypassWarning">;

interface Editor {
  formMethods: UseFormReturn<BookingFormValues>;
  /** The booking as it is stored at this moment, if it is. */
  stored: Booking | undefined;
}

/** "Save" with the answers to its two questions, and "Show more". */
export function useEventEditModalActions({ formMethods, stored }: Editor) {
  const { control, handleSubmit, setValue, formState } = formMethods;
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { pathname } = useLocation();
  const { timeZone } = useTimeZone();
  const { store, backfillBookings } = useAppointmentsCalendarContext();
  const [bookingId, type] = useWatch({ control, name: ["bookingId", "type"] });
  const maySave = useMaySave(control, stored);
  const isSaving = useRef(false);
  const [failure, setFailure] = useState<Error>();
  const { isSubmitted, isSubmitting, errors } = formState;

  const write = handleSubmit(async (values) => {
    setFailure(undefined);
    const outcome = await store.getState().onEventFormSubmitClicked(values, backfillBookings, timeZone);
    if (outcome.step === "failed") setFailure(new Error(outcome.message));
  });

  async function submit(answers: Answers): Promise<void> {
    if (isSaving.current) return;
    isSaving.current = true;
    if ("notifyCustomer" in answers) setValue("notifyCustomer", answers.notifyCustomer);
    if ("bypassWarning" in answers) setValue("bypassWarning", answers.bypassWarning);
    await write().finally(() => {
      isSaving.current = false;
    });
  }

  function save() {
    if (stopAtUnfinishedField()) return;
    void submit({ bypassWarning: getBypassWarningOption(store.getState().branch) === "alwaysProceed" });
  }

  function showMore() {
    const isNew = bookingId === NEW_BOOKING_ID;
    const page = isNew
      ? buildCreateAppointmentLink(type)
      : buildAppointmentDetailsLink({ type, id: bookingId });
    void navigate(page, { state: buildReferrerState(pathname, t("Appointments")) });
  }

  return {
    submit,
    failure,
    maySave,
    doneAction: {
      label: t("Save"),
      onPress: save,
      // A dragged booking has no edited field, and still has to be tried again after a failure.
      isDisabled: !maySave || (isSubmitted && Object.keys(errors).length > 0),
      isLoading: isSubmitting,
    },
    cancelAction: { label: t("ShowMore"), onPress: showMore, isDisabled: isSubmitting },
  };
}
