import type { ClosureNotice } from "../../../../../../contracts/records/LandingPageWidget.ts";

/** What is missing from a notice, as text keys. It can be saved all the same. */
export const findClosureFaults = ({ startDate, endDate, reason }: ClosureNotice) =>
  ({
    startDate: startDate ? undefined : "ClosureStartDateRequired",
    endDate: startDate && endDate && endDate < startDate ? "ClosureEndDateMustBeAfterStart" : undefined,
    reason: reason.trim() ? undefined : "ClosureReasonRequired",
  }) as const;
