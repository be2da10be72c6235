import { ROUTES } from "../../addresses/ROUTES.ts";
import { logger } from "../../logging/logger.ts";
import { isUnreachable } from "../../services/takeAnswer.ts";
import { followSignUp } from "../calls/followSignUp.ts";
import { joinBusiness } from "../calls/joinBusiness.ts";
import { dropWaitingStep, findWaitingInvitation } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";
import { showToast } from "./showToast.ts";

/**
 * Takes up the invitation that waited for the sign-in; answers whether the dashboard now opens afresh with that
 * business. Comes before the screens learn of the sign-in: they would load the business that this one replaces.
 */
export async function joinWaitingBusiness(tools: AuthTools, email: string): Promise<boolean> {
  const invitationCode = findWaitingInvitation(email);
  if (invitationCode === undefined) return false;
  try {
    await joinBusiness(email, invitationCode);
  } catch (failure) {
    // Without a word from the service the invitation goes on waiting: an own business would take its place for good.
    if (isUnreachable(failure)) throw failure;
    // A person whom no business takes goes on with an own one.
    logger.error("Failed to join the business of an invitation", failure);
    showToast(tools, "joinWaitingBusiness/errorToast", "join-error");
    return false;
  }
  await followSignUp((session) => session.clearSignupSession());
  dropWaitingStep();
  tools.openPage(ROUTES.DASHBOARD);
  return true;
}
