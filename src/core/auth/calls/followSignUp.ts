/*
 * Loads the sign-up session module on demand, hands it to a callback and passes on the callback's
 * result. A failed import and a failed callback end alike, logged and answered with undefined. The
 * two note functions drop the promise, so their callers go on at once.
 */
import type { SignupProgressRecord, SignupStep } from "../../../../contracts/records/SignupSession.ts";
import { logger } from "../../logging/logger.ts";

type SignupSession = typeof import("./signupSession.ts");

/** What follows a sign-up's steps comes with the first of them: most people have long signed up. */
export async function followSignUp<Answer>(
  tell: (session: SignupSession) => Answer,
): Promise<Awaited<Answer> | undefined> {
  try {
    // Without the outer await, a rejection from an asynchronous callback would slip past the
    // catch.
    return await tell(await import("./signupSession.ts"));
  } catch (failure) {
    logger.error("A step of the sign-up was not followed", failure);
    return undefined;
  }
}

export const noteSignUpStep = (currentStep: SignupStep, completedSteps: SignupStep[]) =>
  void followSignUp((session) => session.updateSignupSession({ currentStep, completedSteps }));

export const noteSignUpError = (failure: unknown, changes?: Partial<SignupProgressRecord>) =>
  void followSignUp((session) => session.recordSignupSessionError(failure, changes));
