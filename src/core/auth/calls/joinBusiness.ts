// The way into the business that has invited a person.
import { LOSES_OWN_BUSINESS, type OwnBusiness } from "../../../../contracts/services/AccountActions.ts";
import { ROUTES } from "../../addresses/ROUTES.ts";
import { logger } from "../../logging/logger.ts";
import { callAccountAction } from "../../services/callAccountAction.ts";
import { isUnreachable, ServiceRefusal } from "../../services/takeAnswer.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import { AUTH_FORM_ERROR, type AuthErrorKey } from "../forms/AUTH_FORM_ERROR.ts";
import { dropWaitingStep, type Invitation } from "../forms/waitingStep.ts";
import type { AuthTools } from "../store/AuthTools.ts";
import { followSignUp } from "./followSignUp.ts";

/**
 * Makes the person a member, and opens the dashboard afresh with that business. Rejects if she is not taken in. Whoever
 * would lose a business of her own is led to the invitation's link, which asks her.
 */
export async function enterBusiness(
  { queryClient, openPage }: AuthTools,
  email: string,
  invitation?: Invitation,
  mayLoseOwnBusiness?: boolean,
): Promise<void> {
  try {
    await joinBusiness(email, invitation, mayLoseOwnBusiness);
  } catch (failure) {
    if (readLosses(failure) && invitation?.link) return openPage(invitation.link);
    throw failure;
  }
  await followSignUp((session) => session.clearSignupSession());
  dropWaitingStep();
  // The copy at hand is of the business from before, or says that there is none.
  queryClient.clear();
  openPage(ROUTES.DASHBOARD);
}

/** Why a person was not taken in, by the key of its text. */
export function nameJoinFailure(failure: unknown): AuthErrorKey {
  if (isUnreachable(failure)) return AUTH_FORM_ERROR.NotReached;
  if (readLosses(failure)) return AUTH_FORM_ERROR.OwnBusinessSetUp;
  const isInUse = failure instanceof ServiceRefusal && failure.status === 409;
  return isInUse ? AUTH_FORM_ERROR.OwnBusinessInUse : AUTH_FORM_ERROR.JoinRefused;
}

/** The business of her own that the person would lose, where that is all that keeps her from joining. */
export const readLosses = (failure: unknown): OwnBusiness | undefined =>
  failure instanceof ServiceRefusal && failure.code === LOSES_OWN_BUSINESS
    ? (failure.details as OwnBusiness)
    : undefined;

/** Leaves the screens as they are. */
export async function joinBusiness(
  email: string,
  { invitationCode, businessId, userId }: Invitation = {},
  mayLoseOwnBusiness?: boolean,
): Promise<void> {
  const meant = { invitationCode, businessId, userId, mayLoseOwnBusiness };
  await callAccountAction({ action: "join-with-code", userEmail: normalizeEmail(email), ...meant });
  await renewTokens();
}

/** Those at hand name the business from before. */
async function renewTokens() {
  try {
    const { fetchAuthSession } = await import("../../identity/identityClient.ts");
    await fetchAuthSession({ forceRefresh: true });
  } catch (failure) {
    logger.warn("The tokens could not be renewed after joining a business", failure);
  }
}
