import { useRef } from "react";
import type { BookingFormValues } from "../../records/BookingFormValues.ts";
import { buildBookingPayload, type SaveAnswers } from "../../records/bookingPayloads.ts";
import { isSameVisit } from "../../records/bookingWriter.ts";
import type { BookingSaveOutcome } from "../../records/saveBookingEdit.ts";

interface LastTry {
  values: BookingFormValues;
  notifyCustomer: boolean | undefined;
  hasFailed: boolean;
}

/**
 * The answers to the two questions of a save. Whether to notify was asked about one visit: that answer holds for
 * "Proceed" and for another try after a failure, but neither after the warning was closed nor for another time.
 */
export function useSaveAnswers() {
  const next = useRef<SaveAnswers>({});
  const last = useRef<LastTry>(undefined);

  function recall(values: BookingFormValues): SaveAnswers {
    if (!last.current) return {};
    const { notifyCustomer, hasFailed } = last.current;
    const isRepeat = hasFailed && isSameVisit(readVisit(last.current.values), readVisit(values));
    return next.current.bypassWarning || isRepeat ? { notifyCustomer } : {};
  }

  return {
    /** For the next try alone. */
    give(answer: SaveAnswers) {
      next.current = answer;
    },
    forget() {
      last.current = undefined;
    },
    async trySave(
      values: BookingFormValues,
      save: (answers: SaveAnswers) => Promise<BookingSaveOutcome>,
    ): Promise<BookingSaveOutcome> {
      const answers = { ...recall(values), ...next.current };
      next.current = {};
      const outcome = await save(answers);
      const { notifyCustomer } = answers;
      last.current = { values, notifyCustomer, hasFailed: outcome.step === "failed" };
      return outcome;
    },
  };
}

const readVisit = (values: BookingFormValues) => buildBookingPayload(values).data;
