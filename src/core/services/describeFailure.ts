import i18next from "i18next";
import type { ServiceError } from "../../../contracts/Paths.ts";
import { isAnswerLost, NotSent, OutcomeUnknown } from "./lostAnswers.ts";
import { ServiceRefusal } from "./takeAnswer.ts";

/** Why a call did not work, in words for whoever tried. */
export function describeFailure(failure: unknown): string {
  if (failure instanceof OutcomeUnknown) return i18next.t("OutcomeUnknown");
  if (failure instanceof NotSent) return i18next.t("NotSentOffline");
  // What the browser says about a broken connection is for programmers.
  if (isAnswerLost(failure)) return i18next.t("ServicesNotReached");
  if (failure instanceof ServiceRefusal) return failure.words || i18next.t("UNKNOWN_ERROR");
  const { err, message }: ServiceError & { err?: ServiceError | null } = Object(failure);
  return err?.message || message || i18next.t("UNKNOWN_ERROR");
}
