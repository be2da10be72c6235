import { useRef, useState } from "react";
import type { UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import type { Booking } from "../../../../../contracts/records/Booking.ts";
import {
  buildAppointmentDetailsLink,
  buildCreateAppointmentLink,
} from "../../../../core/addresses/appointmentLinks.ts";
import { buildReferrerState } from "../../../../core/addresses/referrer.ts";
import { useBranchOf } from "../../../../core/session/useBranchOf.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { stopAtUnfinishedField } from "../../../../design-system/fields/unfinishedFields.ts";
import { createEdits } from "../../../../design-system/forms/createEdits.ts";
import {
  type BegunBooking,
  type BookingFormValues,
  isNewBooking,
} from "../../../records/BookingFormValues.ts";
import type { SaveAnswers } from "../../../records/bookingPayloads.ts";
import { useBookingEdits } from "../../../widgets/form/useBookingEdits.ts";
import { useMaySave } from "../../../widgets/form/useMaySave.ts";
import { useSaveAnswers } from "../../../widgets/form/useSaveAnswers.ts";
import { useAppointmentsCalendarContext } from "../AppointmentsCalendarContext.ts";
import { useEventEditMode } from "./useEventEditMode.ts";

interface Editor {
  formMethods: UseFormReturn<BookingFormValues>;
  /** What the form held when the booking was opened or dragged. */
  before: BookingFormValues;
  /** The booking as it is stored at this moment, if it is. */
  stored: Booking | undefined;
}

/** "Save" with the answers to its two questions, and "Show more". */
export function useEventEditModalActions({ formMethods, before, stored }: Editor) {
  const { control, handleSubmit, getValues, formState } = formMethods;
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { pathname } = useLocation();
  const { timeZone } = useTimeZone();
  const branchOf = useBranchOf();
  const { store, backfillBookings } = useAppointmentsCalendarContext();
  const maySave = useMaySave(control, stored);
  const { create } = useEventEditMode();
  const isBusy = useRef(false);
  const answers = useSaveAnswers();
  const [edits] = useState(() => createEdits(before));
  const [failure, setFailure] = useState<Error>();
  const { isSubmitted, isSubmitting, errors } = formState;
  // Whatever was dragged has been edited before the editor opened.
  const { isEdited, statusBefore } = useBookingEdits(formMethods, stored?.status, create);
  const begin = (values: BookingFormValues): BegunBooking => ({
    values,
    before: { ...before, status: statusBefore.current },
  });

  const write = handleSubmit(async (values) => {
    setFailure(undefined);
    const begun = begin(values);
    const { findBefore } = edits.send({ before: begun.before, typed: values });
    const edit = { ...begun, findBefore, branch: branchOf(values) };
    const outcome = await answers.trySave(values, (given) =>
      store.getState().onEventFormSubmitClicked({ ...edit, ...given }, backfillBookings, timeZone),
    );
    if (outcome.step === "ask" || outcome.step === "warn") edits.unsend();
    if (outcome.step === "failed") setFailure(new Error(outcome.message));
  });

  async function submit(answer: SaveAnswers = {}): Promise<void> {
    if (isBusy.current) return;
    isBusy.current = true;
    answers.give(answer);
    await write().finally(() => {
      isBusy.current = false;
    });
  }

  function save() {
    if (!stopAtUnfinishedField()) void submit();
  }

  /** What was typed goes along. */
  function showMore() {
    if (stopAtUnfinishedField()) return;
    const values = getValues();
    const { bookingId: id, type } = values;
    const isNew = isNewBooking(values);
    const page = isNew ? buildCreateAppointmentLink(type) : buildAppointmentDetailsLink({ type, id });
    const params = begin(values);
    void navigate(page, { state: { ...buildReferrerState(pathname, t("Appointments")), params } });
    store.getState().resetEventForm();
  }

  return {
    submit,
    failure,
    isEdited,
    isSaving: isSubmitting,
    maySave,
    doneAction: {
      label: t("Save"),
      onPress: save,
      // A dragged booking has no edited field, and still has to be tried again after a failure.
      isDisabled: !maySave || (isSubmitted && Object.keys(errors).length > 0),
      isLoading: isSubmitting,
    },
    cancelAction: { label: t("ShowMore"), isDisabled: isSubmitting },
    /** Of that action, whose button closes the editor. */
    close: showMore,
  };
}
