// The form of the create and the details page, with the two questions of its save.
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useState } from "react";
import type { FieldPath, UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import type { ZodMiniType } from "zod/mini";
import { EVENT_TYPE } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { useNavigationStateIntent } from "../../../core/addresses/useNavigationStateIntent.ts";
import { findChanges } from "../../../core/services/recordChanges.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useBranchOf } from "../../../core/session/useBranchOf.ts";
import { hasRecurrenceRule } from "../../../core/time/recurrenceTimes.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useRecentCustomerChanges } from "../../../customers/records/useRecentCustomers.ts";
import { useIsShown } from "../../../design-system/behaviour/useIsShown.ts";
import { type FormEdit, useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { useSaveEnd } from "../../../shell/record/useSaveEnd.ts";
import { type BegunBooking, type BookingFormValues, isNewBooking } from "../../records/BookingFormValues.ts";
import { bookingFormSchema } from "../../records/bookingFormSchema.ts";
import type { SaveAnswers } from "../../records/bookingPayloads.ts";
import { getBookingWriter } from "../../records/bookingWriter.ts";
import { layOverBooking } from "../../records/layOverBooking.ts";
import { saveBookingEdit } from "../../records/saveBookingEdit.ts";
import { EventCreationWarningModal } from "../../widgets/dialogs/EventCreationWarningModal.tsx";
import { NotifyCustomerModal } from "../../widgets/dialogs/NotifyCustomerModal.tsx";
import { useBookingEdits } from "../../widgets/form/useBookingEdits.ts";
import { useSaveAnswers } from "../../widgets/form/useSaveAnswers.ts";

interface BookingPageForm {
  record: BookingFormValues;
  isDisabled?: boolean;
  /** What the form shows once the booking is saved. */
  toValues: (saved: Booking) => BookingFormValues;
  /** Not called for those who have left the page meanwhile. */
  onSaved?: (saved: BookingFormValues) => void;
}

/** Text keys for the banner of errors. */
export const BOOKING_FIELD_NAMES = {
  customers: "Customers",
  cart: "Services",
  staffIds: "Staff",
  dateStr: "Date",
  slot: "Time",
};

/**
 * A submit runs save, which ends in one of three ways: it returns the saved values, it returns
 * undefined because a question has opened, or it throws. An answer to a question is kept and the
 * form submitted again, so save starts over with the answers given so far.
 */
export function useBookingPageForm({ record, isDisabled, toValues, onSaved }: BookingPageForm) {
  const { t } = useTranslation();
  const { business } = useAppContext();
  const currBranch = useAppStore((state) => state.currBranch);
  const branchOf = useBranchOf();
  const { timeZone } = useTimeZone();
  const writer = getBookingWriter(useQueryClient());
  const { addToRecentCustomers } = useRecentCustomerChanges();
  const isShown = useIsShown();
  const end = useSaveEnd({
    formName: t(record.type === EVENT_TYPE.Blocker ? "Blocker" : "Appointment"),
    goOn: onSaved,
  });
  const [isAsking, setAsking] = useState(false);
  const [warning, setWarning] = useState<string>();
  const answers = useSaveAnswers();
  const [day, setDay] = useOpenDay(record);
  // Swaps in the open day for a series only. A daily series stored on the 1st and opened on the
  // 5th shows the 5th; without a rule or a day, the values pass unchanged.
  const showDay = (values: BookingFormValues, dateStr = day) =>
    dateStr && hasRecurrenceRule(values.rrule) ? { ...values, dateStr } : values;

  async function save(edit: FormEdit<BookingFormValues>): Promise<BookingFormValues | undefined> {
    // The branch of the values comes first, so that a visit is saved where it belongs even if the
    // session has moved on. The session's branch only fills in when the values lead to none.
    const branch = branchOf(edit.values) ?? currBranch;
    if (!business || !branch) throw new Error(t("UNKNOWN_ERROR"));
    const place = { businessId: business.businessId, branch };
    // The form's own status follows the record.
    const before = { ...edit.before, status: statusBefore.current };
    const outcome = await answers.trySave(edit.values, (given) =>
      saveBookingEdit({ ...edit, before, ...given, ...place, timeZone, writer }),
    );

    if (outcome.step === "saved") {
      // The date may have been edited in the form. It is also passed on directly below, because
      // showDay would otherwise use the day of the render in which this save began.
      setDay(edit.values.dateStr);
      return showDay(toValues(outcome.booking), edit.values.dateStr);
    }
    // A warning needs somebody to answer it. If the page is no longer shown, it is thrown like a
    // failure instead of opening a dialog.
    if (outcome.step === "ask") setAsking(true);
    else if (outcome.step === "failed" || !isShown.current) throw new Error(outcome.message);
    else setWarning(outcome.message);
    // Neither saved nor failed: a question is open, and its answer submits anew.
    return undefined;
  }

  const form = useRecordForm<BookingFormValues>({
    record: showDay(record),
    schema: bookingFormSchema as ZodMiniType<BookingFormValues, BookingFormValues>,
    isDisabled,
    validatesAtOnce: true,
    save,
    onFailed: end.onFailed,
    onCancel: answers.forget,
    onSaved(saved) {
      for (const { customerId, isGuest, name, phoneNo, email } of saved.customers ?? []) {
        // Guests and entries without an id are left out of the recent customers.
        if (!customerId || isGuest) continue;
        addToRecentCustomers({
          customerId,
          customerName: name,
          customerPhoneNo: phoneNo,
          customerEmail: email,
        });
      }
      end.onSaved(saved);
    },
  });

  // save, declared above, reads statusBefore as well. That works because it runs on a submit,
  // after this line has been reached.
  const { isEdited, statusBefore } = useBookingEdits(form.formMethods, record.status);
  // After the line above, whose status it replaces.
  useBegunEdits(form.formMethods, (begun) => {
    // The edit began in the calendar, so the save has to compare with the status shown there, not
    // with the one the record has reached since.
    statusBefore.current = begun.before.status;
  });

  // The answer has to be stored before the submit, as the save that follows reads it from there.
  function submitWith(answer: SaveAnswers): Promise<void> {
    answers.give(answer);
    return form.submit();
  }
  // In the first dialog, any answer but "notify" saves without notice. In the second, any but
  // "proceed" submits nothing, so the booking stays unsaved.
  const questions = (
    <>
      <NotifyCustomerModal
        create={isNewBooking(record)}
        isOpen={isAsking}
        setIsOpen={setAsking}
        onOptionClicked={(answer) => submitWith({ notifyCustomer: answer === "notify" })}
      />
      <EventCreationWarningModal
        error={warning}
        branchId={branchOf(form.formMethods.getValues())?.branchId}
        isOpen={warning !== undefined}
        setIsOpen={() => setWarning(undefined)}
        onOptionClicked={(answer) => answer === "proceed" && submitWith({ bypassWarning: true })}
      />
    </>
  );
  return { form, isEdited, questions };
}

/** Of a series, the one that was open in the calendar. It is stored on another. The address keeps it for a reload. */
function useOpenDay(record: BookingFormValues) {
  const navigate = useNavigate();
  const { pathname, search, state } = useLocation();
  const { params, openDay } = Object(state) as { params?: BegunBooking; openDay?: string };
  // The day from the calendar goes before the one kept in the address. Both are read on the first
  // draw only; after that, saves set the day.
  const [day, setDay] = useState(params?.before.dateStr ?? openDay);
  const isSeries = !isNewBooking(record) && hasRecurrenceRule(record.rrule);
  // An effect event sees the address and state of the latest render without making the effect run
  // whenever they change.
  const keepDay = useEffectEvent((dateStr: string | undefined) => {
    void navigate({ pathname, search }, { replace: true, state: { ...state, openDay: dateStr } });
  });
  // Nothing is written for a booking that does not repeat, or when the address already has the
  // day. While params are present it waits, since spreading the state would write them back after
  // useBegunEdits has cleared them.
  const isKept = !isSeries || params !== undefined || day === openDay;
  useEffect(() => {
    if (!isKept) keepDay(day);
  }, [isKept, day]);
  return [day, setDay] as const;
}

/** Puts in what was typed in the calendar's editor: once, or a reload would bring it back after it was saved. */
function useBegunEdits(
  { getValues, setValue }: UseFormReturn<BookingFormValues>,
  /** Not called if the page shows all of it already. */
  onBegun: (begun: BegunBooking) => void,
) {
  const { timeZone } = useTimeZone();
  const navigate = useNavigate();
  const { pathname, search, state } = useLocation();
  useNavigationStateIntent<BegunBooking>({
    onParams(begun) {
      const { values } = begun;
      const shown = getValues();
      // A new booking has no stored record to be joined with, so its values are taken whole. An
      // existing one is laid over what the form shows now, which may be newer than what the
      // calendar began from.
      const edited = isNewBooking(values) ? values : layOverBooking(shown, begun, timeZone);
      // Only fields that differ are set, and marked as edited. If none do, the former status is
      // left alone as well.
      const changes = Object.entries(findChanges(shown, edited));
      if (changes.length > 0) onBegun(begun);
      for (const [name, value] of changes) {
        setValue(name as FieldPath<BookingFormValues>, value as never, { shouldDirty: true });
      }
      // Clears params alone and keeps the rest of the state, such as openDay. Replacing the entry
      // means that going back does not meet the same edits again.
      void navigate({ pathname, search }, { replace: true, state: { ...state, params: undefined } });
    },
  });
}
