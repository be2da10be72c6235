import { IdentityFailure } from "./IdentityFailure.ts";

export interface AttemptLimit {
  /** Runs an attempt that throws when it fails; after too many failures none is made for a while. */
  guard(what: string, attempt: () => void): void;
}

const MOST_FAILURES = 5;
const PAUSE = 15 * 60;

export function createAttemptLimit(now: () => number): AttemptLimit {
  const failures = new Map<string, number[]>();
  return {
    guard(what, attempt) {
      const recent = (failures.get(what) ?? []).filter((moment) => moment > now() - PAUSE);
      if (recent.length >= MOST_FAILURES) {
        throw new IdentityFailure(
          "LimitExceededException",
          "Attempt limit exceeded, please try after some time.",
        );
      }
      try {
        attempt();
        failures.delete(what);
      } catch (failure) {
        failures.set(what, [...recent, now()]);
        throw failure;
      }
    },
  };
}
